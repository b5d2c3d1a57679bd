import { expect, test } from 'vitest';
import { areaOf, layoutOf, tagsOf } from './texts';

test('a project shows six tags at most', () => {
  const sellPoint = '一,二,三,四,五,六,七,八';
  expect(tagsOf({ top: 1, dataType: 0, sellPoint }).map(({ text }) => text)).toEqual(['公司置顶', '系统新房', '一', '二', '三', '四']);
  expect(tagsOf({ sellPoint })).toHaveLength(6);
});

test('layouts and areas, as far as they are known', () => {
  expect([layoutOf({ layout: '2,3,4+' }), layoutOf({ layout: '3' }), layoutOf({})]).toEqual(['2室/3室/4室以上', '3室', '-']);
  expect([areaOf({ minArea: 89, maxArea: 143 }), areaOf({ maxArea: 120 }), areaOf({})]).toEqual(['89-143m²', '120m²', '-']);
});
