/*
 * Checks the clock at both ends of a recording. 3725 seconds are 1 h 2 min 5 s, and the third
 * argument pads the hour to "01".
 */
import { expect, test } from 'vitest';
import { clock } from './player';

test.each([
  [59, '00:00', '00:59'],
  [3725, '0:00:00', '01:02:05'],
])('a recording of %s seconds', (seconds, elapsed, total) => {
  expect(clock(0, seconds)).toBe(elapsed);
  expect(clock(seconds, seconds, 2)).toBe(total);
});
