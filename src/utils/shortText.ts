/** The search text, shortened to fit into a sentence. */
export const shortText = (text: string) => (text.length > 3 ? `${text.slice(0, 3)}...` : text);
