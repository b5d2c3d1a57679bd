/*
 * Checks the popup for choosing several options: how the exclusive option and the others displace
 * each other, and where the first ticks come from. `open` mounts it already shown and looks up the
 * rows anew for each call, so ticks are read after the last tap.
 */
import { mount } from '@vue/test-utils';
import { expect, test } from 'vitest';
import FSelectMQv from './index.vue';

const list = ['不限', '住宅', '别墅'].map((name) => ({ name, value: name }));

async function open(props: object) {
  const view = mount(FSelectMQv, { props: { list, show: true, exclusive: '不限', ...props } as never });
  const rows = () => view.findAll('[role=option]');
  return {
    ticked: () =>
      rows()
        .filter((row) => row.attributes('aria-selected') === 'true')
        .map((row) => row.text()),
    tap: (position: number) => rows()[position]!.trigger('click'),
    async confirm() {
      await view
        .findAll('button')
        .find((button) => button.text() === '确定')!
        .trigger('click');
      // The arguments of the first `confirm` event, or undefined if there was none.
      return view.emitted('confirm')?.[0];
    },
  };
}

test('the exclusive option stands alone', async () => {
  const popup = await open({});
  expect(popup.ticked()).toEqual(['不限']);
  await popup.tap(2);
  await popup.tap(1);
  expect(popup.ticked()).toEqual(['住宅', '别墅']);
  await popup.tap(0);
  expect(popup.ticked()).toEqual(['不限']);
  // A second tap takes the exclusive option back too, so the confirmed list is empty.
  await popup.tap(0);
  expect(await popup.confirm()).toEqual([[], false]);
});

test('the marks of the list count unless a value is given', async () => {
  // Copies, so that the list shared with the other test gets no marks.
  const marked = list.map((option) => ({ ...option, checked: option.name === '别墅' }));
  expect((await open({ list: marked })).ticked()).toEqual(['别墅']);
  expect((await open({ list: marked, defaultValue: ['住宅'] })).ticked()).toEqual(['住宅']);
});
