/** What was searched for, short enough to be named in a sentence. */
export const shortText = (text: string) => (text.length > 3 ? `${text.slice(0, 3)}...` : text);
