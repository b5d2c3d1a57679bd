/*
 * Checks how found words split a text, with sensitive pieces drawn in square brackets and banned
 * ones in braces. The cases cover repeats, overlaps, literal punctuation, an empty word and an
 * emoji.
 */
import { expect, test } from 'vitest';
import { marked } from './marks';

test.each([
  ['升值，还会升值', { 敏感词: ['升值'] }, '[升值]，还会[升值]'],
  ['全城最好的房', { 敏感词: ['最好的'], 禁用词: ['最好'] }, '全城{最好}[的]房'],
  ['No.1 (Nox1)', { 禁用词: ['No.1', '(', ''] }, '{No.1} {(}Nox1)'],
  ['<b>span</b> 😀', { 敏感词: ['span'], 禁用词: ['color'] }, '<b>[span]</b> 😀'],
])('%s is marked', (text, found, expected) => {
  const drawn = marked(text, found).map(({ text, mark }) => (mark === 'banned' ? `{${text}}` : mark ? `[${text}]` : text));
  expect(drawn.join('')).toBe(expected);
});
