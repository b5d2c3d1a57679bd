/*
 * Checks that a name holding "&", "=" and "#" comes back whole from the parsed link, on Android
 * and iOS.
 */
import { expect, it } from 'vitest';
import { mapLink } from './mapLinks';

it.each([
  ['百度地图', 'title'],
  ['高德地图', 'poiname'],
] as const)('keeps a name with separators whole in a link to %s', (app, key) => {
  for (const isAndroid of [true, false]) {
    expect(new URL(mapLink(app, { name: '云&lat=0#里', lat: 30, lon: 120 }, isAndroid)).searchParams.get(key)).toBe('云&lat=0#里');
  }
});
