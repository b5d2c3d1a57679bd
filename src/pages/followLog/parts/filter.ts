/*
 * Holds the values of the follow log's filter and derives its menus and its query. Both pass the
 * days through `inOrder`, so the length that is checked belongs to the same period that is asked
 * for.
 */
import dayjs from 'dayjs';
import { openRange, type FilterMenu, type Range } from '@/composables/filter';
import type { FollowCondition } from '@/services/look/followLogs';
import type { Id } from '@/utils/api';
import { asOptions } from '@/utils/choices';
import { daysOf } from '@/utils/periods';

export interface FollowSearch {
  /** "小区" or "跟进". */
  searchType: string;
  searchValue: string;
}

export interface FollowValues {
  days: Range;
  /**
   * `scopeValue` may be 0, so it must not be tested for truth.
   */
  range?: { scopeName?: string; scopeValue: Id | Id[]; houseRangeType: string };
  logType: string[];
  search?: FollowSearch | null;
}

export const defaultValues = (): FollowValues => ({ days: { ...openRange(), chosen: ['本月'] }, logType: ['跟进'] });

/**
 * The greatest difference in days, not the number of days: 1 January to 2 February is 32 and
 * passes, 3 February gives an error.
 */
const longest = 32;

/**
 * Days written as YYYY-MM-DD sort correctly as text, so a plain comparison finds a period entered
 * backwards.
 */
function inOrder(days: Range) {
  const { begin, end } = daysOf(days);
  return begin > end ? { begin: end, end: begin } : { begin, end };
}

/** The first title is the days for which the list was asked. */
export function menusFor({ days, range, logType }: FollowValues, logTypes: string[], asked = ''): FilterMenu<keyof FollowValues>[] {
  const { begin, end } = inOrder(days);
  return [
    {
      name: '跟进时间',
      heading: asked,
      fields: [{ name: 'days', dates: true, showsDays: true, options: asOptions(['本日', '本周', '本月']) }],
      resetText: '清空条件',
      error: dayjs(end).diff(begin, 'day') > longest ? `时间范围不能超过${longest}天` : undefined,
    },
    { name: '跟进范围', heading: range?.scopeName ?? '', instant: true, fields: [{ name: 'range' }] },
    { name: '跟进方式', heading: logType[0], instant: true, fields: [{ name: 'logType', rows: true, options: asOptions(logTypes) }] },
  ];
}

/**
 * The type of scope picks the one field that holds its value. `firstLevel` is compared with
 * undefined, so a level of 0 is still sent.
 */
export function conditionOf({ days, range, logType: [logType = '跟进'], search }: FollowValues, firstLevel?: Id): FollowCondition {
  const { begin: beginTime, end: endTime } = inOrder(days);
  return {
    beginTime,
    endTime,
    logType,
    searchStr: search?.searchValue,
    searchType: search?.searchType,
    houseRangeType: range?.houseRangeType,
    [range?.houseRangeType === '按管理权限' ? 'houseRangeAuth' : 'houseRangeUser']: range?.scopeValue,
    scope: firstLevel === undefined ? undefined : { value: [firstLevel] },
  };
}
