/*
 * Checks the order of the province list and the choice of the first city.
 */
import { expect, test } from 'vitest';
import { firstChoice, provincesOf } from './cities';

const city = (cityId: number, cityName: string, province: string) => ({ cityId, cityName, province });
/**
 * The ids are out of order on purpose, so a result that merely kept the input order would fail.
 */
const cities = [city(330200, '宁波', '浙江省'), city(320100, '南京', '江苏省'), city(330100, '杭州', '浙江省')];

test('provinces and cities stand in the order of their ids', () => {
  expect(provincesOf(cities).map(({ label, children }) => [label, ...children.map((child) => child.label)])).toEqual([
    ['江苏省', '南京'],
    ['浙江省', '杭州', '宁波'],
  ]);
});

// In the second case the id exists but under another province, so the choice falls back to 320100,
// the lowest id.
test.each([
  ['the current city', { province: '浙江省', cityId: 330200 }, 330200],
  ['a city of another province', { province: '江苏省', cityId: 330200 }, 320100],
  ['no current city', undefined, 320100],
])('begins with the first city unless the list has the current one: %s', (_, current, cityId) => {
  expect(firstChoice(cities, current)).toBe(cityId);
});
