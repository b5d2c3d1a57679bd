import dayjs, { type Dayjs } from 'dayjs';
import { must } from '../../frame/endpoints';

/** The first and, unless it is today, the last day of each ready-made period. */
const presets: Record<string, (today: Dayjs) => [Dayjs, Dayjs?]> = {
  今天: (today) => [today],
  昨天: (today) => [today.subtract(1, 'day'), today.subtract(1, 'day')],
  过去七天: (today) => [today.subtract(7, 'day')],
  本月: (today) => [today.startOf('month')],
  上月: (today) => [today.subtract(1, 'month').startOf('month'), today.date(0)],
  本季度: (today) => [today.startOf('month').subtract(today.month() % 3, 'month')],
  本年: (today) => [today.startOf('year')],
};

function daysOf(preset: string) {
  const [first, last = dayjs()] = must(Object.hasOwn(presets, preset) && presets[preset], '时间不正确')(dayjs());
  return [first, last].map((day) => day.format('YYYY-MM-DD'));
}

/** Tests whether a time lies in a ready-made period, or else between two days. Either day may be missing. */
export function within(preset?: string, begin?: string, end?: string) {
  const [first, last] = preset ? daysOf(preset) : [begin, end];
  must(
    [first, last].every((day) => !day || /^\d{4}-\d\d-\d\d$/.test(day)),
    '时间不正确',
  );
  return (time: string) => time >= (first ?? '') && (!last || time.slice(0, 10) <= last);
}
