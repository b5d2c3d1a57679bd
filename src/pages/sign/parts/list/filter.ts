/*
 * Supplies the default values, the menus and the query for the list of signing records. The same
 * values feed both the menus, which show the current choice, and the query, which turns them into
 * request members. A chosen agent takes precedence over a level in the heading and in the type of
 * range. The step is sent as a number, so '3' becomes 3, while 不限 stays an empty string.
 */
import { openRange, type FilterMenu, type FilterOption } from '@/composables/filter';
import type { SignCondition } from '@/services/sign/api';
import type { Agent } from '@/services/staff/agent';
import type { Id } from '@/utils/api';

/**
 * A function, so that each call returns new lists and a new scope object, and changing one set of
 * values leaves the defaults intact.
 */
export const defaultValues = () => ({
  searchStr: '',
  searchType: '',
  bizType: [''],
  step: [''],
  days: openRange(),
  scope: {} as { level?: Id; agent?: Agent },
});

type SignValues = ReturnType<typeof defaultValues>;

/**
 * 不限 is spread in first, so it leads each menu; its empty value matches the defaults.
 */
const optionsOf = (values: Record<string, string>): FilterOption[] =>
  Object.entries({ 不限: '', ...values }).map(([name, value]) => ({ name, value }));

const typeFilter = optionsOf({ 买卖: 'sell', 租赁: 'rent' });
const stepFilter = optionsOf({ 已电签: '3', 电签中: '2', 已撤销: '4', 无电签: '1' });

/**
 * For the default the heading is an empty string and not 不限; with 'sell' chosen it is 买卖.
 */
const oneOf = (name: string, field: 'bizType' | 'step', options: FilterOption[], [chosen]: string[]) => ({
  name,
  instant: true,
  heading: chosen && options.find(({ value }) => value === chosen)?.name,
  fields: [{ name: field, options, rows: true }],
});

/**
 * The levels are passed in because they are not fixed here. A level that is not among them gives
 * no heading.
 */
export const menusFor = (
  { bizType, step, days, scope }: SignValues,
  levels: { name: string; value: Id }[],
): FilterMenu<keyof SignValues>[] => [
  oneOf('类型', 'bizType', typeFilter, bizType),
  oneOf('状态', 'step', stepFilter, step),
  { name: '时间', title: () => `${days.begin} ${days.end}`, fields: [{ name: 'days', title: '制作时间', dates: true }] },
  { name: '范围', heading: scope.agent?.userName ?? levels.find(({ value }) => value === scope.level)?.name, fields: [{ name: 'scope' }] },
];

/** Until the user chooses a scope, the title shows the first level, but the query has none. */
export const conditionOf = ({ searchStr, searchType, bizType, step, days, scope }: SignValues, firstLevel: Id = '不限'): SignCondition => ({
  searchStr,
  searchType,
  bizType: bizType[0],
  step: Number(step[0]) || '',
  beginDate: days.begin,
  endDate: days.end,
  scope: { value: [scope.agent ? '' : (scope.level ?? firstLevel)] },
  agentName: scope.agent?.userName ?? '',
  rangeType: scope.agent ? '按经纪人' : scope.level === undefined ? '' : '按管理权限',
  rangeAuth: scope.level,
  rangeUser: scope.agent?.userId,
});
