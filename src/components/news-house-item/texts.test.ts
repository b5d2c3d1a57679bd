/*
 * Checks the texts of a new-house card, including what stands in for missing values.
 */
import { expect, test } from 'vitest';
import { areaOf, layoutOf, tagsOf, totalPriceOf, unitPriceOf, type NewHouse } from './texts';

test('a project shows six tags at most', () => {
  const sellPoint = '一,二,三,四,五,六,七,八';
  // The two marks take two of the six places, so 6 - 1 - 1 = 4 sell points fit.
  expect(tagsOf({ top: 1, dataType: 0, sellPoint }).map(({ text }) => text)).toEqual(['公司置顶', '系统新房', '一', '二', '三', '四']);
  expect(tagsOf({ sellPoint })).toHaveLength(6);
});

test('layouts and areas, as far as they are known', () => {
  expect([layoutOf({ layout: '2,3,4+' }), layoutOf({ layout: '3' }), layoutOf({})]).toEqual(['2室/3室/4室以上', '3室', '-']);
  expect([areaOf({ minArea: 89, maxArea: 143 }), areaOf({ maxArea: 120 }), areaOf({})]).toEqual(['89-143m²', '120m²', '-']);
});

// A unit price that is no number stays unchanged; `price` counts only without a `totalPrice`.
test.each<[NewHouse, string]>([
  [{ unitPrice: 30000, totalPrice: 320 }, '30000元/m² 320万元/套'],
  [{ unitPrice: '30000元/㎡', price: 320, priceUnit: '万/套' }, '30000元/㎡ 320万/套'],
  [{}, '-元/m² -万元/套'],
])('the prices of %o', (project, prices) => expect(`${unitPriceOf(project)} ${totalPriceOf(project)}`).toBe(prices));
