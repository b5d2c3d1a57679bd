/*
 * Taps the titles of a bar with three menus, the last one disabled, and checks its events and
 * visible panels. Events pile up on one mounted view, so each expectation covers all taps before
 * it.
 */
import { mount } from '@vue/test-utils';
import { expect, test } from 'vitest';
import { h, nextTick } from 'vue';
import FDropdownItem from '../f-dropdown-item/index.vue';
import FDropdown from './index.vue';

const menus = [{ title: '区域' }, { title: '价格' }, { title: '停用', disabled: true }];

async function bar(props = {}) {
  const view = mount(FDropdown, { props, slots: { default: () => menus.map((menu) => h(FDropdownItem, menu, () => menu.title)) } });
  await nextTick();
  const titles = view.findAll('button');
  return {
    view,
    tap: (position: number) => titles[position]!.trigger('click'),
    // A closed panel is told from an open one by its inline style alone.
    panels: () =>
      view
        .findAll('.panel > div')
        .filter((panel) => panel.attributes('style') !== 'display: none;')
        .map((panel) => panel.text()),
  };
}

test('one menu is open at a time', async () => {
  const { view, tap, panels } = await bar();
  await tap(0);
  await tap(1);
  expect(panels()).toEqual(['价格']);
  await tap(2);
  expect(view.emitted('open')).toEqual([[0], [1]]);
  // Going from menu 0 straight to menu 1 tells no close; only the second tap on the open menu
  // does.
  expect(view.emitted('close')).toBeUndefined();
  await tap(1);
  expect(view.emitted('close')).toEqual([[1]]);
});

test('a menu may stay open when its own title is tapped', async () => {
  const { view, tap } = await bar({ closeOnClickSelf: false });
  await tap(0);
  await tap(0);
  expect(view.emitted('open')).toEqual([[0], [0]]);
});
