import dayjs, { type Dayjs } from 'dayjs';
import type { Chance } from './random';

export const timeFormat = 'YYYY-MM-DD HH:mm:ss';

/** Times are texts such as "2026-03-09 14:05:00", so they can be compared and sorted as texts. */
export const now = () => dayjs().format(timeFormat);

export const minutesAgo = (minutes: number) => dayjs().subtract(minutes, 'minute').format(timeFormat);

export const daysAgo = (days: number) => minutesAgo(days * 24 * 60);

export const dayAfter = (day: string, days: number) => dayjs(day).add(days, 'day').format('YYYY-MM-DD');

const waking = { from: 8.5, hours: 13 };

/** Moves a time into the hours when people are awake. The order of the times stays the same. */
function byDay(time: Dayjs) {
  const midnight = time.startOf('day');
  return midnight.add(waking.from + waking.hours * time.diff(midnight, 'day', true), 'hour');
}

/** Like `minutesAgo`, but at an hour when people are awake. A time in the future moves to the day before. */
export function wakingMinutesAgo(minutes: number) {
  const time = byDay(dayjs().subtract(minutes, 'minute'));
  return (time.isAfter(dayjs()) ? time.subtract(1, 'day') : time).format(timeFormat);
}

/** The time at `part` (0 to 1) of the way between two others. If possible, it is at an hour when people are awake. */
export function timeAlong(from: string, to: string, part: number) {
  const time = dayjs(from).add(dayjs(to).diff(from) * part);
  const awake = byDay(time);
  return (awake.isBefore(from) || awake.isAfter(to) ? time : awake).format(timeFormat);
}

export const between = (luck: Chance, from: string, to: string) => timeAlong(from, to, luck.next());

/**
 * Like `wakingMinutesAgo`, but everything from the last `days` moves to today, in the same order, so that a new world has data
 * for today. Only in the early morning may some of it lie in the night.
 */
export function lately(minutes: number, days: number) {
  const span = days * 24 * 60;
  if (minutes > span) return wakingMinutesAgo(minutes);
  const midnight = dayjs().startOf('day');
  const morning = midnight.add(waking.from, 'hour');
  const first = dayjs().diff(morning, 'hour') >= 1 ? morning : midnight;
  return first.add(dayjs().diff(first) * (1 - minutes / span)).format(timeFormat);
}
