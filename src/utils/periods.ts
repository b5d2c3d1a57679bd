import dayjs, { type Dayjs } from 'dayjs';

/** The first and, unless it is today, the last day of each ready-made period. */
const periods: Record<string, (today: Dayjs) => [Dayjs, Dayjs?]> = {
  本日: (today) => [today],
  今天: (today) => [today],
  昨天: (today) => [today.subtract(1, 'day'), today.subtract(1, 'day')],
  过去七天: (today) => [today.subtract(7, 'day')],
  // Weeks begin on Monday.
  本周: (today) => [today.subtract((today.day() + 6) % 7, 'day')],
  本月: (today) => [today.startOf('month')],
  上月: (today) => [today.subtract(1, 'month').startOf('month'), today.date(0)],
  本年: (today) => [today.startOf('year')],
};

export const isPeriod = (name: string) => Object.hasOwn(periods, name);

/**
 * The days of a ready-made period or those that were picked, as "YYYY-MM-DD". A filter keeps the period's name and asks for its days
 * whenever it sends a query: people leave the app open overnight.
 */
export function daysOf({ begin = '', end = '', chosen: [period = ''] }: { begin?: string; end?: string; chosen: string[] }) {
  const today = dayjs();
  const [first, last = today] = periods[period]?.(today) ?? [];
  return first ? { begin: first.format('YYYY-MM-DD'), end: last.format('YYYY-MM-DD') } : { begin, end };
}
