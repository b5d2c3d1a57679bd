/*
 * Checks the short texts where their form changes.
 */
import { expect, test } from 'vitest';
import { countText, durationText, fansText } from './texts';

// 15,550 is 15.55 thousands, rounded to 16, hence 1.6万.
test.each([
  [999, '999', '999'],
  [9999, '9,999', '9999'],
  [10_000, '1.0万', '1.0万'],
  [15_550, '1.6万', '1.6万'],
])('%i as a count and as followers', (count, asCount, asFans) => expect([countText(count), fansText(count)]).toEqual([asCount, asFans]));

// 3,723,000 ms are 62 min 3 s; 59,999 ms must not round up to a minute.
test('minutes run past the hour', () => expect([3_723_000, 59_999].map((ms) => durationText(ms))).toEqual(['62:03', '00:59']));
