/*
 * Taps rows of a list by position and checks the change events, then how the keyword is coloured
 * in a label.
 */
import { mount } from '@vue/test-utils';
import { expect, test } from 'vitest';
import FPageMselect from './index.vue';

const list = ['A', 'B', 'C'].map((value) => ({ value, label: `金色花园花园${value}` }));

async function tap(props: object, ...positions: number[]) {
  // The helper plays the parent: each update of the value goes back in as a prop, so the next tap
  // builds on it.
  const view = mount(FPageMselect, {
    props: { list, ...props, 'onUpdate:value': (value: unknown) => void view.setProps({ value } as never) } as never,
  });
  for (const position of positions) await view.findAll('button')[position]!.trigger('click');
  return { view, changes: view.emitted('change') };
}

test('a choice is told in the order of the list', async () => {
  // C is tapped before A, yet A comes first; the second argument is the value tapped last.
  expect((await tap({}, 2, 0)).changes?.at(-1)).toEqual([['A', 'C'], 'A']);
  expect((await tap({ isAll: true }, 2, 0)).changes?.at(-1)).toEqual([[list[0], list[2]], 'A']);
});

test('a single choice cannot be taken back, only changed', async () => {
  expect((await tap({ value: ['B'], isSingle: true }, 1)).changes).toBeUndefined();
  // The tap on B, already chosen, tells nothing, so C is the only change.
  expect((await tap({ value: ['B'], isSingle: true }, 1, 2)).changes).toEqual([[['C'], 'C']]);
});

test('only the first match is coloured, and typed text stays text', async () => {
  const { view } = await tap({ keyword: '花园' });
  // Each label holds 花园 twice, so colouring every match would give two.
  expect(view.find('button').findAll('.text-accent')).toHaveLength(1);
  await view.setProps({ list: [{ value: 1, label: '<b>花园</b>' }] });
  expect(view.find('button').text()).toBe('<b>花园</b>');
});
