/** The words of a text, each a type of its own: `Words<'sell rent'>` is `'sell' | 'rent'`. */
export type Words<Text, Found = never> = Text extends `${infer Word} ${infer Rest}` ? Words<Rest, Found | Word> : Found | Text;

/** Splits a list of names that is written as one text, so that each name is still checked where it is used. */
export const wordsOf = <Text extends string>(text: Text) => text.split(' ') as Words<Text>[];
