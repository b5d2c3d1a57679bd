/** The words of a text, each a type of its own: `Words<'sell rent'>` is `'sell' | 'rent'`. */
export type Words<Text extends string> = Text extends `${infer Word} ${infer Rest}` ? Word | Words<Rest> : Text;

export const words = <Text extends string>(...texts: Text[]) => texts.flatMap((text) => text.split(' ')) as Words<Text>[];
