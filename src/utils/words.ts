/** The words of a text, each a type of its own: `Words<'sell rent'>` is `'sell' | 'rent'`. */
export type Words<Text, Found = never> = Text extends `${infer Word} ${infer Rest}` ? Words<Rest, Found | Word> : Found | Text;

/** Splits a text with several names. The compiler still knows each name, and checks it where it is used. */
export const wordsOf = <Text extends string>(text: Text) => text.split(' ') as Words<Text>[];
