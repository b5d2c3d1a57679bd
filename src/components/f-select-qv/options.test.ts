/*
 * Checks which value an option reports and when two values count as the same.
 */
import { expect, test } from 'vitest';
import { optionsOf, sameValue } from './options';

test('an option reports its own value, and its position only when it has none', () => {
  const list = [
    { label: '是', value: true },
    { label: '否', value: false },
    { label: '不限', value: 0 },
    { label: '其他', value: '' },
    '文本',
  ];
  expect(optionsOf(list).map(({ value }) => value)).toEqual([true, false, '0', '3', '4']);
});

// Emptiness is checked before the comparison as text; otherwise null would equal the text "null".
test.each([
  [1, '1', true],
  [false, 'false', true],
  [null, 'null', false],
  ['', '', false],
])('%j and %j are the same: %j', (one, other, same) => expect(sameValue(one, other)).toBe(same));
