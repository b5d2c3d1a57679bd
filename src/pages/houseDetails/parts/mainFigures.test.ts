/*
 * Checks the figures as one flat list of label and sub in turn, six texts for three figures, so a
 * changed order or a lost column fails as well as a wrong text.
 */
import { expect, test } from 'vitest';
import type { House } from '@/services/house/record';
import { mainFigures } from './mainFigures';

/**
 * Fields not named here count as switched off. That is why the home with a `balcony` of 2 shows no
 * "阳" in its text.
 */
const on = (...fields: string[]) => Object.fromEntries(fields.map((field) => [field, { fieldName: field, enabled: true }]));

// The warehouse cases both give a height of 9, but only the one for sale shows it.
test.each<[string, Partial<House>, string[], string[]]>([
  [
    'a home without hall and price',
    { houseType: '住宅', bizType: 'sell', floor: 5, room: 3, toilet: 0, balcony: 2, price: 0 },
    ['floor', 'totalFloor', 'toilet'],
    ['5层', '暂无朝向', '-㎡', '3室-0卫', '-万', '-元/平'],
  ],
  [
    'a rented warehouse shows its floor',
    { houseType: '仓库', bizType: 'rent', totalFloor: 3, area: 900, height: 9, price: 8000, paymode: '年付' },
    ['totalFloor', 'area', 'height'],
    ['共3层', '暂无朝向', '900㎡', '-m', '8000元/月', '年付'],
  ],
  [
    'a sold one its height',
    { houseType: '仓库', bizType: 'sell', totalFloor: 3, area: 900, height: 9, price: 800, unitPrice: 8888 },
    ['totalFloor', 'area', 'height'],
    ['9m', '3层', '900㎡', '-m', '800万', '8888元/平'],
  ],
  ['a use that nobody knows shows none', { houseType: '自建房', bizType: 'sell' }, [], []],
])('%s', (_, house, fields, texts) => {
  expect(mainFigures(house as House, on(...fields)).flatMap(({ label, sub }) => [label, sub])).toEqual(texts);
});
