/*
 * Checks that rows go round without end and that the drum rests on a whole row.
 */
import { expect, it } from 'vitest';
import { restOf, rowHeight, valueAt } from './drum';

it('goes on after the last value with the first, and back', () => {
  const hours = ['00', '01', '02'];
  // Row -4 of three values leaves -1, which becomes 2: the last value.
  expect([-4, -1, 0, 3, 5].map((row) => valueAt(hours, row))).toEqual(['02', '02', '00', '00', '02']);
});

it('settles on the nearest row, and rolls as far up as down after a flick', () => {
  expect(restOf(44, 0)).toBe(rowHeight);
  expect(restOf(0, 1)).toBeGreaterThan(3 * rowHeight);
  expect(restOf(0, 1) + restOf(0, -1)).toBe(0);
  expect(restOf(0, 1) % rowHeight).toBe(0);
});
