/*
 * Checks the wheel at partial and excess progress.
 */
import { expect, test } from 'vitest';
import { leafOpacities, turnBack } from './leaves';

test('the leaves fill one after the other, and a longer pull winds the wheel back', () => {
  // 0.3 of 8 is 2.4: leaves 4 and 3 are full, leaf 2 gets 0.4.
  expect(leafOpacities(0.3)).toEqual([0, 0, 0.4, 1, 1, 0, 0, 0]);
  expect(leafOpacities(1.2)).toEqual(Array(8).fill(1));
  expect([turnBack(0.5), turnBack(1.2)]).toEqual([0, -60]);
});
