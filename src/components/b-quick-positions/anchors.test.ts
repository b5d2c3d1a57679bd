/*
 * Checks how blocks near the end of a page get anchors that scrolling can reach, and which block
 * is marked.
 */
import { expect, test } from 'vitest';
import { anchorsOf, markedAt } from './anchors';

// In the second case 810 - 10 - 400 leaves 400 for two blocks, hence 600 and 800.
test.each([
  ['all can be reached', [120, 400, 900], 1000, [0, 400, 900]],
  ['two lie beyond the end', [120, 400, 900, 1300], 810, [0, 400, 600, 800]],
  ['one lies at the very end', [120, 400, 810], 810, [0, 400, 800]],
  ['the end comes right after a block', [120, 400, 900], 404, [0, 400, 400]],
  ['the page does not scroll', [120, 400], 0, [0, 400]],
])('anchors when %s', (_, tops, limit, anchors) => expect(anchorsOf(tops, limit)).toEqual(anchors));

test('a block is marked once its anchor is passed', () => {
  expect([-20, 0, 400, 401, 900, 901].map((offset) => markedAt([0, 400, 900], offset))).toEqual([0, 0, 0, 1, 1, 2]);
});
