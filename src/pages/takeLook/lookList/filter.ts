/*
 * Describes the filter of the viewing list and turns its values into the condition for the
 * service. The values start from `defaultValues`, `menusFor` builds the menus around them for the
 * current tab, and `conditionOf` translates the result. Menu fields are named by the keys of
 * `LookValues`, which ties the three together.
 */
import { openRange, type FilterMenu, type FilterOption, type Range } from '@/composables/filter';
import type { LookCondition } from '@/services/look/api';
import type { Agent } from '@/services/staff/agent';
import type { Id } from '@/utils/api';
import { asOptions } from '@/utils/choices';

export interface LookValues {
  /**
   * An array even for a single choice, as are the next two; only the first element is read, and an
   * empty text stands for 不限.
   */
  stage: string[];
  custBizType: string[];
  status: string[];
  /** A level or one broker; neither until the user chooses. */
  scope: { level?: Id; agent?: Agent };
  createDate: Range;
  lookDate: Range;
  custFrom: string[];
}

/**
 * A function, so that each caller gets arrays and objects of its own and a change cannot leak into
 * the defaults.
 */
export const defaultValues = (): LookValues => ({
  stage: [''],
  custBizType: [''],
  status: [''],
  scope: {},
  createDate: openRange(),
  lookDate: openRange(),
  custFrom: [],
});

type Menu = FilterMenu<keyof LookValues>;

/**
 * The position is the number of the tab, so the order must match the tabs.
 */
const stages = [asOptions(['未带看', '已带看', '已取消']), asOptions(['一看', '二看', '复看'])];
const statuses = asOptions(['未确认', '已确认', '未评价', '已评价']);
const types = [
  { name: '求购', value: 'buy' },
  { name: '求租', value: 'findRent' },
];

/** Tab 0 has the appointments, tab 1 the viewings. */
export function menusFor(values: LookValues, tab: number, sources: string[]): Menu[] {
  // The heading shows the chosen option's name. 不限 is not in `options`, so choosing it leaves the
  // heading empty.
  const choice = (name: string, field: 'stage' | 'custBizType' | 'status', options: FilterOption[]): Menu => ({
    name,
    instant: true,
    heading: options.find(({ value }) => value === values[field][0])?.name ?? '',
    fields: [{ name: field, rows: true, options: [{ name: '不限', value: '' }, ...options] }],
  });
  // Tab 0 gets three menus and tab 1 four, because 状态 is left out for appointments. Inside 更多, the
  // recording date is hidden on tab 0 as well.
  return [
    choice('阶段', 'stage', stages[tab]!),
    choice('类型', 'custBizType', types),
    ...(tab ? [choice('状态', 'status', statuses)] : []),
    {
      name: '更多',
      title: (count) => `${count}项`,
      fields: [
        { name: 'scope' },
        { name: 'createDate', title: '录带看时间', dates: true, hidden: !tab },
        { name: 'lookDate', title: '约带看时间', dates: true },
        { name: 'custFrom', options: asOptions(sources) },
      ],
    },
  ];
}

/**
 * A chosen broker wins over a level and empties the scope value. If neither is chosen, the scope
 * value falls back to `firstLevel`, while `userType` stays empty and `userRange` undefined. The
 * tests for undefined, not for falsiness, keep a level of 0 as a real choice.
 */
export function conditionOf({ scope: { level, agent }, ...values }: LookValues, firstLevel?: Id): LookCondition {
  return {
    stage: values.stage[0],
    custBizType: values.custBizType[0],
    status: values.status[0],
    createDateBegin: values.createDate.begin,
    createDateEnd: values.createDate.end,
    lookDateBegin: values.lookDate.begin,
    lookDateEnd: values.lookDate.end,
    custFrom: values.custFrom,
    scope: { value: [agent ? '' : (level ?? firstLevel ?? '')] },
    ...(agent
      ? { userType: '按经纪人', userId: agent.userId, agentName: agent.userName }
      : { userType: level === undefined ? '' : '按管理权限', userRange: level }),
  };
}
