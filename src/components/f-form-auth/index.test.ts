/*
 * Wraps a plain button in the guard and checks for each status whether a click gets through and
 * whether the tip appears as a toast.
 */
import { mount } from '@vue/test-utils';
import { beforeEach, expect, test, vi } from 'vitest';
import { h } from 'vue';
import { toast } from '@/app/toast';
import FFormAuth from './index.vue';

// The toast is shared module state, so without this a message would carry over into the next case.
beforeEach(() => {
  toast.value = undefined;
});

/** The label of a row clicks its control even where fingers cannot reach it. */
test.each([
  { status: 'edit', reached: 1 },
  { status: 'disable', reached: 0 },
  { status: 'display', reached: 0, told: '不可修改' },
] as const)('a control under "$status" is reached $reached times', async ({ status, reached, told }) => {
  const onClick = vi.fn();
  const guard = mount(FFormAuth, { props: { status, tip: '不可修改' }, slots: { default: () => h('button', { onClick }) } });
  await guard.find('button').trigger('click');
  expect(onClick).toHaveBeenCalledTimes(reached);
  expect(toast.value?.title).toBe(told);
});
