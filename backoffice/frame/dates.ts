import dayjs, { type Dayjs } from 'dayjs';
import type { Chance } from './random';

export const timeFormat = 'YYYY-MM-DD HH:mm:ss';

/** Times are texts such as "2026-03-09 14:05:00"; they sort as they stand. */
export const now = () => dayjs().format(timeFormat);

export const minutesAgo = (minutes: number) => dayjs().subtract(minutes, 'minute').format(timeFormat);

export const daysAgo = (days: number) => minutesAgo(days * 24 * 60);

export const dayAfter = (day: string, days: number) => dayjs(day).add(days, 'day').format('YYYY-MM-DD');

const waking = { from: 8.5, hours: 13 };

/** The whole day, pressed into the hours when people are up. */
function byDay(time: Dayjs) {
  const midnight = time.startOf('day');
  return midnight.add(waking.from + waking.hours * time.diff(midnight, 'day', true), 'hour');
}

/** Like `minutesAgo`, at an hour when people are up: what would still be to come fell on the day before. */
export function wakingMinutesAgo(minutes: number) {
  const time = byDay(dayjs().subtract(minutes, 'minute'));
  return (time.isAfter(dayjs()) ? time.subtract(1, 'day') : time).format(timeFormat);
}

/** The time that lies so far between two others, 0 to 1; where they leave room for it, at an hour when people are up. */
export function timeAlong(from: string, to: string, part: number) {
  const time = dayjs(from).add(dayjs(to).diff(from) * part);
  const awake = byDay(time);
  return (awake.isBefore(from) || awake.isAfter(to) ? time : awake).format(timeFormat);
}

export const between = (luck: Chance, from: string, to: string) => timeAlong(from, to, luck.next());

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
