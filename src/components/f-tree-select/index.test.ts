/*
 * Checks the two-column picker, whose value is a list of pairs of parent and child. `picker`
 * passes each emitted value back as a prop, as a parent with `v-model` would, so every tap starts
 * from the result of the one before. Both parents have children of the same names, so only the
 * pair tells them apart.
 */
import { mount } from '@vue/test-utils';
import { expect, test } from 'vitest';
import { nextTick } from 'vue';
import FTreeSelect from './index.vue';

const city = (name: string) => ({ name, value: name });
const parents = [{ name: '不限', value: '' }, city('杭州'), city('宁波')];
const childrens = [city('东'), city('西')];

function picker(props = {}) {
  const view = mount(FTreeSelect, {
    props: { parents, childrens, ...props, 'onUpdate:value': (value: unknown) => void view.setProps({ value } as never) } as never,
  });
  const rows = (column: string) => view.findAll(`.${column} button`);
  return {
    view,
    children: () => rows('children').map((row) => row.text()),
    async tap(column: 'parents' | 'children', name: string) {
      await rows(column)
        .find((row) => row.text() === name)!
        .trigger('click');
      // Lets the value that was passed back reach the columns before the next tap or check.
      await nextTick();
    },
    // Reads the last `change` event and joins each pair to one text, such as "宁波东".
    chosen: () =>
      ((view.emitted('change')?.at(-1)?.[0] ?? []) as [{ name: string }, { name: string }][]).map((pair) =>
        pair.map(({ name }) => name).join(''),
      ),
  };
}

test('"全部" and the single children of a parent replace each other', async () => {
  const { tap, chosen } = picker();
  await tap('parents', '宁波');
  await tap('children', '东');
  await tap('parents', '杭州');
  await tap('children', '东');
  await tap('children', '西');
  expect(chosen()).toEqual(['宁波东', '杭州东', '杭州西']);
  // "全部" replaces only the pairs of the parent in view; "宁波东" stays.
  await tap('children', '全部');
  expect(chosen()).toEqual(['宁波东', '杭州全部']);
  await tap('children', '西');
  expect(chosen()).toEqual(['宁波东', '杭州西']);
});

test('taking back a choice keeps its parent in view, so that its children stay its own', async () => {
  const { view, tap, children } = picker({
    value: [
      [city('宁波'), city('东')],
      [city('杭州'), city('东')],
    ],
  });
  // The last pair decides which parent is in view at the start.
  expect(view.emitted('parentChange')).toEqual([[city('杭州')]]);
  // This leaves only the pair of 宁波. If the view followed it, the next tap on a child would count
  // for 宁波.
  await tap('children', '东');
  expect(view.find('.parents [aria-selected=true]').text()).toBe('杭州');
  await view.setProps({ value: [] });
  expect(children()).toEqual([]);
});

test('"不限" empties the choice', async () => {
  const { tap, chosen, children } = picker({ value: [[city('杭州'), city('东')]] });
  await tap('parents', '不限');
  expect(chosen()).toEqual([]);
  expect(children()).toEqual([]);
});
