import dayjs from 'dayjs';
import type { Chance } from './random';

export const timeFormat = 'YYYY-MM-DD HH:mm:ss';

/** Times are texts such as "2026-03-09 14:05:00"; they sort as they stand. */
export const now = () => dayjs().format(timeFormat);

export const minutesAgo = (minutes: number) => dayjs().subtract(minutes, 'minute').format(timeFormat);

export const daysAgo = (days: number) => minutesAgo(days * 24 * 60);

export const dayAfter = (day: string, days: number) => dayjs(day).add(days, 'day').format('YYYY-MM-DD');

const waking = { from: 8.5, hours: 13 };

/** Some time between two times; where they leave room for it, at an hour when people are up. */
export function between(luck: Chance, from: string, to: string) {
  const time = dayjs(from).add(dayjs(to).diff(from) * luck.next());
  const midnight = time.startOf('day');
  const byDay = midnight.add(waking.from + waking.hours * time.diff(midnight, 'day', true), 'hour');
  return (byDay.isBefore(from) || byDay.isAfter(to) ? time : byDay).format(timeFormat);
}

/**
 * Like `minutesAgo`, but all that happened within the last `days` fell on today, in the same order: a world that has
 * just started has a day to show. Once the working day is an hour old, it all fell within that.
 */
export function lately(minutes: number, days: number) {
  const span = days * 24 * 60;
  if (minutes > span) return minutesAgo(minutes);
  const midnight = dayjs().startOf('day');
  const morning = midnight.add(waking.from, 'hour');
  const first = dayjs().diff(morning, 'hour') >= 1 ? morning : midnight;
  return first.add(dayjs().diff(first) * (1 - minutes / span)).format(timeFormat);
}
