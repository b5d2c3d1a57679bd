import type { FoundWords } from '@/services/gain/hotVideos';

export interface Piece {
  text: string;
  mark?: 'sensitive' | 'banned';
}

/** Cuts a text where the found words begin and end; where both kinds meet, the banned word wins. */
export function marked(text: string, { 敏感词: sensitive = [], 禁用词: banned = [] }: FoundWords) {
  const marks = Array<Piece['mark']>(text.length).fill(undefined);
  const markAll = (words: string[], mark: Piece['mark']) => {
    for (const word of words.filter(Boolean)) {
      for (let at = text.indexOf(word); at >= 0; at = text.indexOf(word, at + 1)) marks.fill(mark, at, at + word.length);
    }
  };
  markAll(sensitive, 'sensitive');
  markAll(banned, 'banned');

  const pieces: Piece[] = [];
  marks.forEach((mark, at) => {
    const last = pieces.at(-1);
    if (last && last.mark === mark) last.text += text[at];
    else pieces.push({ text: text[at]!, mark });
  });
  return pieces;
}
