import { table } from '../frame/table';
import { houseLogs } from './houseLogs';
import type { Staff } from './staff';

/** A broker has shown homes to a customer. */
export interface Look {
  lookId: number;
  corpId: number;
  userId: number;
  custId: number;
  lookDate: string;
  lookTime: string;
  /** 1 a photo, 2 a video. */
  lookFiles: { type: 1 | 2; url: string }[];
  /** `houseBizType` 1 for a new-house project, 2 for a second-hand listing. */
  lookHouses: { houseId: number; houseBizType: 1 | 2; content: string; accompanyUserId: string }[];
}

export const looks = table<Look>('lookId');

/** The customers to whom somebody has shown a listing, with the last time of each; the latest come first. */
export function lookedCusts({ userId }: Staff, houseId: number) {
  const shown = houseLogs
    .find((log) => log.houseId === houseId && log.userId === userId && log.logType === '带看' && !!log.custId)
    .sort((one, other) => other.lookDate!.localeCompare(one.lookDate!));
  return [...new Set(shown.map(({ custId }) => custId))].map((wanted) => {
    const own = shown.filter(({ custId }) => custId === wanted);
    const { custId, custName, lookDate, lookTime } = own[0]!;
    return { custId, custName, lookCount: own.length, lookDate, lookTime };
  });
}
