/*
 * Makes up the clock-ins of the last 62 days for staff who are neither frozen nor gone. Each
 * person's days lose the weekly day off and get a time near opening, and times still ahead are
 * dropped at the end.
 */
import dayjs from 'dayjs';
import { now, timeFormat } from '../../frame/dates';
import { chance } from '../../frame/random';
import { table } from '../../frame/table';
import { departments } from './departments';
import { staff } from './staff';

/** Somebody's start of a working day, as the attendance mini program has recorded it. */
interface ClockIn {
  id: string;
  userId: number;
  time: string;
  place: string;
  isLate: boolean;
}

const opening = 9;
const daysKept = 62;

/** Everybody has one day of the week off. */
export const clockIns = table<ClockIn>('id', () => {
  const luck = chance(202);
  const days = Array.from({ length: daysKept }, (_, ago) => dayjs().startOf('day').subtract(ago, 'day'));
  // Days off fall on Monday to Thursday: userId 6 gives 3, which is Wednesday in dayjs.
  return staff
    .find(({ freeze, leaveOffice }) => !freeze && !leaveOffice)
    .flatMap(({ userId, deptId }) =>
      days
        .filter((day) => day.day() !== (userId % 4) + 1)
        .map((day, index) => {
          const isLate = luck.odds(6);
          // A draw of 10 gives 9:10 for a late start and 8:50 otherwise, so time and isLate agree.
          const time = day.hour(opening).add(luck.int(1, 25) * (isLate ? 1 : -1), 'minute');
          return { id: `${userId} ${index}`, userId, time: time.format(timeFormat), place: departments.get(deptId)!.deptName, isLate };
        }),
    )
    .filter(({ time }) => time <= now());
});
