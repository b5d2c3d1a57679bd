/*
 * Checks where a wait turns from minutes to days, and its cap of 3.
 */
import { expect, test } from 'vitest';
import { waitText } from './waitText';

test.each([
  ['30.7', '30分钟后'],
  [1440, '1440分钟后'],
  [1441, '1天后'],
  [2881, '2天后'],
  [4319, '2天后'],
  [4320, '4320分钟后'],
  [9000, '3天后'],
])('%s minutes', (minutes, expected) => expect(waitText(minutes)).toBe(expected));
