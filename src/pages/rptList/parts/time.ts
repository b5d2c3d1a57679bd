/*
 * Converts the chosen time between the form of the filter and the form of the store, and checks
 * its length. The store's form carries a label and is what the request period is made from. The
 * menu takes its heading from the same conversion, so heading and stored label agree.
 */
import dayjs from 'dayjs';
import { useFallback } from '@/composables/fallback';
import type { FilterMenu, Range } from '@/composables/filter';
import type { useRptList } from '@/modules/rptList';
import type { Period } from '@/services/rpt/api';
import { asOptions } from '@/utils/choices';

type TimeData = ReturnType<typeof useRptList>['tempTimeData'];

const presets = asOptions(['今天', '昨天', '过去七天', '本月', '上月']);

/** A single date means only that day. */
export function timeDataOf({ begin, end, chosen: [preset = ''] }: Range): TimeData {
  // The Set merges equal dates, so a span of one day is labelled with one date. The preset is the
  // label only if there is no date.
  const days = [...new Set([begin, end].filter(Boolean))];
  return { begin: begin || end, end: end || begin, label: days.join('~') || preset, value: [preset] };
}

/**
 * Without a preset the store holds an empty string, which becomes an empty list here.
 */
export const rangeOf = ({ begin, end, value }: TimeData): Range => ({ begin, end, chosen: value.filter(Boolean) });

export const periodOf = ({ begin, end, value: [dateString = ''] }: TimeData): Period => ({ dateString, beginDate: begin, endDate: end });

export function spanError({ begin, end }: Pick<Range, 'begin' | 'end'>) {
  if (!begin || !end) return undefined;
  // Dates written as YYYY-MM-DD sort as text in the order of time.
  if (begin > end) return '请选择正确的时间区间';
  // The last day itself is allowed: 2024-01-15 to 2024-04-15 passes, one day more does not.
  return dayjs(begin).add(3, 'month').isBefore(end) ? '时间范围不能超过3个月' : undefined;
}

export const timeMenu = (time: Range, prefix = ''): FilterMenu<'time'> => ({
  name: '时间',
  heading: prefix + timeDataOf(time).label,
  error: spanError(time),
  fields: [{ name: 'time', options: presets, dates: true }],
});

/** Without a preset or a date, it is today. */
export const useToday = (time: () => Range) =>
  useFallback(
    () => time().chosen,
    '今天',
    () => !!(time().begin || time().end),
  );
