import type { Words } from '../poster';
import { lineHeight, type Lettering } from './pieces';

/** The size of the texts beside a figure, relative to the figure. */
export const markScale = 0.46;
/** If a text had to be smaller than this share of its size, it goes on two lines. */
const leastScale = 0.52;

/** In units of the font size. The value for Latin letters is a little too large, so that the text fits with the font of every phone. */
export const widthOf = (text: string) =>
  [...text].reduce((sum, char) => sum + (/[ ,.:|/]/.test(char) ? 0.36 : char < 'ÿ' ? 0.66 : 1.01), 0);

/** The renderer cannot draw "…" itself, so long texts are cut here. */
function cut(text: string, room: number) {
  const flowing = text.replace(/\s+/g, ' ');
  if (widthOf(flowing) <= room) return flowing;
  let used = 1;
  return `${[...flowing].filter((char) => (used += widthOf(char)) <= room).join('')}…`;
}

/** Fits words into their box: a long name or price is made smaller, never cut. */
export function typeset(words: Words, width: number, { size, cutAfter }: Lettering) {
  const [before, main, after] = typeof words === 'string' ? ['', words, ''] : words;
  const set = { before, main, after, size, lines: cutAfter ?? 1, leading: size * lineHeight };
  if (cutAfter) return { ...set, main: cut(main, (Math.floor(width / size) - 0.5) * cutAfter) };
  const fitting = width / (widthOf(main) + widthOf(before + after) * markScale);
  if (fitting >= size * leastScale || before || after) return { ...set, size: Math.min(size, fitting) };
  return { ...set, size: Math.min(size * leastScale, fitting * 1.8), lines: 2, leading: set.leading / 2 };
}
