/*
 * Checks the chip list of a search page: how many chips show before "更多..", what a tap emits and
 * which chips are marked. The counts agree with `fitting` for two rows, or one with `expanded: 1`,
 * where the last row keeps a cell free for "更多..".
 */
import { mount } from '@vue/test-utils';
import { expect, test } from 'vitest';
import FSearchListTab from './index.vue';

const single = (count: number) => Array.from({ length: count }, (_, value) => ({ name: `选项${value + 1}`, value: value + 1 }));
const view = (props: object) => mount(FSearchListTab, { props: props as never });
const names = (chips: ReturnType<typeof view>) => chips.findAll('button').map((chip) => chip.text());

test.each([
  { list: single(8), shown: 8 },
  { list: single(9), shown: 7, more: true },
  { list: single(5), expanded: 1, shown: 3, more: true },
  { list: single(9), hasMore: false, shown: 9 },
  { list: [...single(3), { name: '商住两用公寓', value: 9 }, ...single(5)], shown: 5, more: true },
  { list: [], shown: 0 },
])('folds a long list: $shown chips', async ({ shown, more, ...props }) => {
  const chips = view(props);
  expect(names(chips)).toEqual([...props.list.slice(0, shown).map(({ name }) => name), ...(more ? ['更多..'] : [])]);
  if (more) await chips.findAll('button').at(-1)!.trigger('click');
  expect(names(chips)).toHaveLength(props.list.length);
});

const list = [
  { name: '不限', value: null },
  { name: '我的', value: 'own' },
  { name: '本店', value: 'shop' },
  { name: ' 搜索经纪人 ', value: 'agent', type: 'cust' },
];

// "不限" and the chip of type `cust` replace the whole choice, while the others toggle. With `isAll`
// the event carries the records instead of their values.
test.each([
  { value: ['shop'], tap: 1, choice: ['own', 'shop'] },
  { value: ['shop'], tap: 2, choice: [] },
  { value: ['own', 'shop'], tap: 0, choice: [] },
  { value: ['shop'], tap: 3, choice: ['agent'] },
  { value: ['shop'], tap: 1, isSingle: true, choice: ['own'] },
  { value: ['shop'], tap: 2, isSingle: true, choice: [] },
  { value: ['shop'], tap: 1, isAll: true, choice: [list[1], list[2]] },
])('a tap on chip $tap with $value chosen gives $choice', async ({ tap, choice, ...props }) => {
  const chips = view({ list, ...props });
  await chips.findAll('button')[tap]!.trigger('click');
  expect(chips.emitted('change')).toEqual([[choice]]);
});

// An empty array marks the chip whose value is null, but a null choice marks nothing.
test.each([
  [[], ['不限']],
  [['own'], ['我的']],
  [null, []],
])('with %j chosen, %j is marked', (value, marked) => {
  expect(
    view({ list, value })
      .findAll('[aria-selected=true]')
      .map((chip) => chip.text()),
  ).toEqual(marked);
});
