/*
 * Mounts a form over a fixed record, with rows given by each test, and drives it through the
 * methods it exposes. The cases check that only rows on the form take part and that their order
 * decides which message is told. Silent, failing and slow checks follow, and last a form whose
 * rows change after mounting.
 */
import { mount } from '@vue/test-utils';
import { expect, test, vi } from 'vitest';
import { h, nextTick } from 'vue';
import { toast } from '@/app/toast';
import { matches, required, type SlowRule } from '@/composables/form';
import FFormItem from '../f-form-item/index.vue';
import FForm from './index.vue';

type Rules = Record<string, SlowRule<object>[]>;
/**
 * By the rules below, section, price and note all fail, while cell has no rule and passes.
 */
const model = { section: '', cell: '1', price: 'x', note: '' };
const rules: Rules = {
  section: [required('请输入小区')],
  price: [matches(/^\d+$/, '请输入正确售价格式')],
  note: [required('请输入备注')],
};

interface Row {
  prop?: string;
  validate?: boolean;
}

async function form(rows: Row[], own: Rules = rules) {
  toast.value = undefined;
  // The slot reads the rows anew at each render, so a test can change its array and force an
  // update.
  const view = mount(FForm, {
    props: { model, rules: own } as never,
    slots: { default: () => rows.map((row) => h(FFormItem, { key: row.prop, ...row })) },
  });
  await nextTick();
  return {
    view,
    api: view.vm as unknown as {
      validate(): Promise<boolean>;
      validateFields(options?: object): Promise<boolean>;
      getFieldsValue(): object;
    },
  };
}

// In the first case both rows fail, and price is told because it stands above section, although
// the rules name section first.
test.each([
  { rows: [{ prop: 'price' }, { prop: 'section' }], valid: false, told: '请输入正确售价格式' },
  { rows: [{ prop: 'cell' }, { prop: 'section', validate: false }], valid: true },
  { rows: [{ prop: 'cell' }, {}], valid: true },
  { rows: [], valid: true },
])('checks what stands on the form, in its order: $rows', async ({ rows, valid, told }) => {
  const { api } = await form(rows);
  expect(await api.validate()).toBe(valid);
  expect(toast.value?.title).toBe(told);
});

test('a few fields can be checked silently', async () => {
  const { api } = await form([{ prop: 'section' }, { prop: 'cell' }, { prop: 'price' }]);
  expect(await api.validateFields({ props: ['cell'], errorType: 'none' })).toBe(true);
  expect(await api.validateFields({ props: ['section', 'cell'], errorType: 'none' })).toBe(false);
  expect(toast.value).toBeUndefined();
});

test('a check that breaks has failed, and slow ones are waited for', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const answered: string[] = [];
  const slow = async () => {
    await new Promise((resolve) => setTimeout(resolve, 20));
    answered.push('slow');
    return undefined;
  };
  const broken = () => {
    throw new Error('broken');
  };
  const { api } = await form([{ prop: 'section' }, { prop: 'cell' }], { section: [broken], cell: [slow] });
  expect(await api.validate()).toBe(false);
  // The broken check throws at once and the slow one answers after 20 ms, so this fails if
  // validate settles at the first failure.
  expect(answered).toEqual(['slow']);
  expect(toast.value?.title).toBeTruthy();
});

test('collects the rows that are there now, in the order of the screen', async () => {
  const rows: Row[] = [{ prop: 'price' }, { prop: 'note', validate: false }];
  const { view, api } = await form(rows);
  // The rows go from price, note to price, cell, note and then to cell, note.
  rows.splice(1, 0, { prop: 'cell' });
  rows.splice(0, 1);
  view.vm.$forceUpdate();
  await nextTick();
  // Compared as entries, because toEqual on two objects would ignore the order of their keys.
  expect(Object.entries(api.getFieldsValue())).toEqual([
    ['cell', '1'],
    ['note', ''],
  ]);
});
