/*
 * Checks the signed difference and the unsigned percentage for falls, a rise, a drop to 0 and
 * prices with hundredths.
 */
import { expect, test } from 'vitest';
import { priceChange } from './priceChange';

test.each([
  [300, 287, -13, 4.33],
  [3000, 3200, 200, 6.67],
  [300, 0, -300, 100],
  [4.35, 4.1, -0.25, 5.75],
  [1.1, 1.2, 0.1, 9.09],
])('from %d to %d: %d, %d percent', (former, next, difference, percent) =>
  expect(priceChange(former, next)).toEqual({ difference, percent }),
);
