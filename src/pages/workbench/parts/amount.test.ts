/*
 * Checks that separators and the unit are dropped, and unreadable text counts as 0.
 */
import { expect, it } from 'vitest';
import { amountOf } from './amount';

it.each([
  ['12,345元', 12345],
  ['980.5元', 980.5],
  [7200, 7200],
  [null, 0],
  ['保密', 0],
])('%s is %d', (sent, amount) => expect(amountOf(sent)).toBe(amount));
