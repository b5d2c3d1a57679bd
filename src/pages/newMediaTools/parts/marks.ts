import type { FoundWords } from '@/services/gain/hotVideos';

export interface Piece {
  text: string;
  mark?: 'sensitive' | 'banned';
}

/** Splits a text at the found words. If a sensitive and a banned word overlap, the overlap counts as banned. */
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
