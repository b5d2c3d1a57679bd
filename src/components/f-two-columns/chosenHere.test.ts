/*
 * Checks that `useChosenHere` calls `moveTo` for the first value and for one from outside, but not
 * for a choice made through the function it returns.
 */
import { mount } from '@vue/test-utils';
import { expect, test } from 'vitest';
import { defineComponent, h, nextTick, shallowRef, useModel } from 'vue';
import { useChosenHere } from './chosenHere';

test('the columns follow a value from outside, not what the user chooses in them', async () => {
  const moves: unknown[] = [];
  const Columns = defineComponent({
    props: { value: { type: Array<string>, required: true } },
    emits: ['update:value'],
    setup(props, { expose }) {
      expose({ choose: useChosenHere(useModel(props, 'value'), (last) => moves.push(last)) });
      return () => null;
    },
  });
  const value = shallowRef(['南山', '福田']);
  // The parent must write the value back: `useModel` keeps the old one until the prop changes.
  const view = mount(() => h(Columns, { value: value.value, 'onUpdate:value': (list: string[]) => (value.value = list) }));
  const columns = view.findComponent(Columns).vm as unknown as { choose(list: string[]): void };
  await nextTick();

  columns.choose(['南山']);
  // After this tick the choice has passed the watcher and the flag is reset, so the next change
  // counts as one from outside.
  await nextTick();
  expect(moves).toEqual(['福田']);
  value.value = ['罗湖'];
  await nextTick();
  expect(moves).toEqual(['福田', '罗湖']);
});
