/*
 * Checks which rows are drawn for a view and how much room is left for the others.
 */
import { expect, test } from 'vitest';
import { windowOf } from './window';

test('only rows that reach into the view are drawn; the others leave their room', () => {
  const heights = Array.from({ length: 100 }, () => 50);
  expect(windowOf(100, heights, 1000, 1500)).toEqual({ start: 20, end: 30, before: 1000, after: 3500 });
  // Row 20 ends at 1050 and still reaches in; row 30 begins at 1500, just before the view ends at
  // 1501.
  expect(windowOf(100, heights, 1001, 1501)).toEqual({ start: 20, end: 31, before: 1000, after: 3450 });
});

test('rows that may not stand yet leave their room', () => {
  // The average is 50, so the six rows that must wait leave 300.
  expect(windowOf(10, [40, 60], -Infinity, Infinity, 4)).toEqual({ start: 0, end: 4, before: 0, after: 300 });
  expect(windowOf(3000, [50], 100_000, 102_000, 4)).toEqual({ start: 2000, end: 2004, before: 100_000, after: 49_800 });
});

test('rows never shown count as high as the others on average', () => {
  expect(windowOf(10, [40, 60], 0, 100)).toEqual({ start: 0, end: 2, before: 0, after: 400 });
  const heights = [40, 60];
  heights[5] = 80;
  // The average is (40 + 60 + 80) / 3 = 60. Rows 1 and 5 count with their own heights, rows 2 to 4
  // and 6 to 9 with the average.
  expect(windowOf(10, heights, 0, 1)).toMatchObject({ end: 1, after: 60 + 3 * 60 + 80 + 4 * 60 });
});

test('a view beyond the end of a shortened list draws its end', () => {
  expect(windowOf(3, [50, 50, 50], 5000, 6000)).toEqual({ start: 3, end: 3, before: 150, after: 0 });
});
