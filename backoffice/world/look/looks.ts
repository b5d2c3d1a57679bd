import { table } from '../../frame/table';
import { approvals } from '../audit/approvals';
import { custs } from '../cust/custs';
import { houseLogs } from '../house/logs';
import { houseRow } from '../house/rows';
import { houses } from '../house/houses';
import { newHouses } from '../newHouse/newHouses';
import { colleaguesNamed, staff, type Staff } from '../staff/staff';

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

/** Viewings that wait for the word of somebody above are filed under these codes. */
export const lookCodes = { buy: '83', findRent: '86' } as const;

/** 1 in effect, 0 waiting for approval, -1 rejected, -2 withdrawn. */
export const statusOf = ({ lookId }: Look) =>
  approvals.find(({ bizType, bizId }) => bizId === lookId && Object.values<string>(lookCodes).includes(bizType)).at(-1)?.status ?? 1;

export const namesOf = (user: Staff, userIds: string) =>
  colleaguesNamed(user, userIds)
    .map((userId) => staff.get(userId)!.userName)
    .join(',');

/** A viewing, or one that is still to come, as its page and its reviewers read it. */
export function describeLook(user: Staff, { userId, custId, lookDate, lookTime, lookFiles, lookHouses }: Omit<Look, 'lookId'>) {
  const cust = custs.get(custId)!;
  return {
    look: {
      bizType: cust.bizType === 'buy' ? 'sell' : 'rent',
      custName: cust.custName,
      lookDate: lookDate.replaceAll('-', '/'),
      lookTime,
      createUserId: userId,
    },
    cust,
    lookFiles,
    lookHouses: lookHouses.map((shown) => {
      const house = shown.houseBizType === 2 ? houses.get(shown.houseId) : undefined;
      return {
        ...shown,
        ...{ lookDate, lookTime },
        accompanyUserName: namesOf(user, shown.accompanyUserId),
        house: house && houseRow(house),
        houseNew: shown.houseBizType === 1 ? newHouses.get(shown.houseId) : undefined,
      };
    }),
  };
}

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
