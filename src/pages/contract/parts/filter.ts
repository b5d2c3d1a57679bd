/*
 * Describes the filter of a contract list and turns its values into request conditions. A form
 * starts from `defaultValues`; `menusFor` builds the menus and headings from the current values,
 * and `conditionOf` maps the same values to what the list request takes. Both treat 不限 as no
 * choice.
 */
import { openRange, type FilterMenu } from '@/composables/filter';
import type { ContractCondition, ContractRules } from '@/services/contract/listApi';
import type { ContractType } from '@/services/contract/record';
import { asOptions } from '@/utils/choices';

/** A person or a store. */
export interface Picked {
  id?: number;
  name?: string;
}

export const anything = '不限';

/**
 * A function, so that each call gives fresh nested objects and resetting one form can't touch the
 * `door` or `progress` of another.
 */
export const defaultValues = () => ({
  bizStatus: anything,
  assignStatus: anything,
  door: { blockNo: '', unitNo: '', cell: '' },
  agent: {} as Picked,
  relevantUser: {} as Picked,
  store: {} as Picked,
  createTime: openRange(),
  finishTime: openRange(),
  progress: [] as string[],
});

export type FilterValues = ReturnType<typeof defaultValues>;

const optionsOf = (...names: string[]) => asOptions([anything, ...names]);
const unlessAny = (choice: string) => (choice === anything ? '' : choice);

/**
 * A cell is shown alone: cell 302 in block 5 gives "302 号", while block 5 and unit 2 without a
 * cell give "5 栋2 单元". Empty, zero or non-numeric text adds nothing.
 */
function doorTitle({ blockNo, unitNo, cell }: FilterValues['door']) {
  const part = (number: string, word: string) => (Number(number) > 0 ? `${number} ${word}` : '');
  return part(cell, '号') || part(blockNo, '栋') + part(unitNo, '单元');
}

export const menusFor = (values: FilterValues, type: ContractType, rules: ContractRules): FilterMenu<keyof FilterValues>[] => [
  {
    name: '状态',
    instant: true,
    heading: unlessAny(values.bizStatus),
    fields: [{ name: 'bizStatus', options: optionsOf('已收齐', '未收齐', '已结单', '未结单') }],
  },
  {
    name: '业绩',
    instant: true,
    heading: unlessAny(values.assignStatus),
    fields: [{ name: 'assignStatus', options: optionsOf('未分配', '分配中', '已分配') }],
  },
  { name: '门牌号', heading: doorTitle(values.door), fields: [{ name: 'door' }] },
  {
    name: '更多',
    title: (count) => `${count} 项`,
    fields: [
      { name: 'agent', title: '经纪人', hidden: !rules.visitOtherUserContract },
      { name: 'relevantUser', title: '交易负责人', hidden: type !== 'sell' },
      { name: 'store', title: '签约门店' },
      { name: 'createTime', title: '签约时间', dates: true, bounds: ['开始时间', '结束时间'] },
      { name: 'finishTime', title: '结单时间', dates: true, bounds: ['开始时间', '结束时间'] },
      { name: 'progress', title: '交易进度', single: true, options: optionsOf('未启动', '交易中', '已完成'), hidden: type !== 'sell' },
    ],
  },
];

/**
 * An empty day stays empty, so an open end of a range doesn't become a bare time.
 */
const from = (day: string) => day && `${day} 00:00:00`;
const until = (day: string) => day && `${day} 23:59:59`;

/**
 * Without a choice, `bizStatus` is undefined but `assignStatus` is an empty string.
 */
export const conditionOf = (values: FilterValues): ContractCondition => ({
  size: 10,
  bizStatus: unlessAny(values.bizStatus) || undefined,
  assignStatus: unlessAny(values.assignStatus),
  ...values.door,
  userId: values.agent.id,
  relevantUserId: values.relevantUser.id,
  deptId: values.store.id,
  begin: from(values.createTime.begin),
  end: until(values.createTime.end),
  finishBegin: from(values.finishTime.begin),
  finishEnd: until(values.finishTime.end),
  progressStatus: values.progress[0] ?? '',
});
