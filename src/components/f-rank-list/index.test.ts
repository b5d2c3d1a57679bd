/*
 * Checks that bar widths are relative to the largest value, and that a list of zeros gives 0
 * instead of dividing by zero.
 */
import { mount } from '@vue/test-utils';
import { expect, test } from 'vitest';
import RankList from './index.vue';

test.each([
  [
    [5, 10, 0],
    [100, 50, 0],
  ],
  [
    [0, 0],
    [0, 0],
  ],
])('the bars of %j', (values, widths) => {
  const list = mount(RankList, { props: { isRank: true, content: values.map((value) => ({ name: '杏庐', value })) } });
  expect(list.findAll('i').map(({ element }) => parseFloat(element.style.width))).toEqual(widths);
});
