/*
 * Pins how phone numbers are masked, with separators, several numbers or none.
 */
import { expect, test } from 'vitest';
import { protectTel } from './protectTel';

// Eight digits make a third of 2.67, so two leading and three trailing digits stay.
test.each([
  ['13800000003', '138****0003'],
  ['138-0000-0003', '138****0003'],
  ['0571-88886666|13800000003', '057****6666|138****0003'],
  ['13800000003 13900000004', '138****0003|139****0004'],
  ['88886666', '88****666'],
  ['', ''],
  [null, ''],
])('%j is shown as %j', (tel, shown) => expect(protectTel(tel)).toBe(shown));
