/*
 * Checks both sides of the limit of nine tiles.
 */
import { expect, test } from 'vitest';
import type { BatchEntry } from '@/services/share/houseBatchShare';
import { tilesOf } from './tiles';

test.each([
  [9, 9, 0],
  [10, 8, 2],
])('%i listings and a deleted one give %i tiles and %i more', (length, shown, more) => {
  const entries = Array.from({ length }, (_, id): BatchEntry => ({ id, houseId: id, bizType: 2, house: { houseId: id } }));
  // The entry without a `house` comes first, where it would use up a tile or raise `more` if it
  // were counted.
  const poster = tilesOf([{ id: 99, houseId: 99, bizType: 2 }, ...entries]);
  expect([poster.tiles.length, poster.more]).toEqual([shown, more]);
});
