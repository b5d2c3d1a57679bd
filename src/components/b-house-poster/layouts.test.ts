/*
 * Collects the words of a layout's text pieces for a given listing and checks how they tell prices
 * and missing values.
 */
import { expect, test } from 'vitest';
import { layouts } from './layouts';
import type { Poster } from './poster';

/**
 * Pictures are skipped, and the given fields go over a rent without photos.
 */
const textsOf = (type: string, poster: Partial<Poster>) =>
  layouts[type]!.flatMap((piece) => ('text' in piece ? piece.text({ tempImages: [], bizType: 'rent', ...poster }) : []));

test('each layout tells a guide price and a missing unit its own way', () => {
  expect(textsOf('010', { price: 5500, guide: true })).toContain('参考价:5500元/平');
  expect(textsOf('020', { price: 5500, guide: true })).toEqual(expect.arrayContaining(['参考价', '5500元/月']));
  // A sale ignores the layout's own rent unit.
  expect(textsOf('030', { price: 500, bizType: 'sell' })).toContain('500万元');
});

test('what is missing stands as a dash before its unit', () => {
  // An area of 0 counts as missing.
  expect(textsOf('010', { area: 0 })).toEqual(expect.arrayContaining(['-平', '-元/平', '经纪人：-·-']));
});
