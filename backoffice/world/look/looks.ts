import { must, type Fields } from '../../frame/endpoints';
import { omit } from '../../frame/omit';
import { textOf } from '../../frame/query';
import { table } from '../../frame/table';
import { approvals } from '../audit/approvals';
import { custs } from '../cust/custs';
import { houseLogs } from '../house/logs';
import { colleaguesNamed, staff, type Staff } from '../staff/staff';
import { homeOf, type Shown } from './homes';
import { seedLooks } from './seed';
import type { LookProof } from './seedProofs';

/** A broker has shown homes to a customer. */
export interface Look extends LookProof {
  lookId: number;
  corpId: number;
  userId: number;
  custId: number;
  createTime: string;
  lookDate: string;
  lookTime: string;
  /** 1 a photo, 2 a video. */
  lookFiles: { type: 1 | 2; url: string }[];
  lookHouses: (Shown & { content: string; accompanyUserId: string })[];
  /** The state of its approval in the seeded data. */
  seededAs?: 0 | -1 | -2;
}

export const looks = table<Look>('lookId', seedLooks);

/** The codes for approvals of viewings. */
export const lookCodes = { buy: '83', findRent: '86' } as const;

/** 1 in effect, 0 waiting for approval, -1 rejected, -2 withdrawn. */
export const statusOf = ({ lookId }: Look) =>
  approvals.find(({ bizType, bizId }) => bizId === lookId && Object.values<string>(lookCodes).includes(bizType)).at(-1)?.status ?? 1;

/** The date and the part of the day in a call. The date may be written with "/" or "-". */
export const whenIn = ({ lookDate, lookTime }: Fields) => ({
  lookDate: must(/^\d{4}[-/]\d\d[-/]\d\d$/.test(textOf(lookDate)) && String(lookDate), '请选择日期').replaceAll('/', '-'),
  lookTime: String(must(lookTime, '请选择时间')),
});

export const namesOf = (user: Staff, userIds: string) =>
  colleaguesNamed(user, userIds)
    .map((userId) => staff.get(userId)!.userName)
    .join(',');

/** A viewing, or one that is still to come, as its page and its reviewers read it. */
export function describeLook(user: Staff, look: Omit<Look, 'lookId' | 'createTime'>) {
  const { userId, custId, lookDate, lookTime, lookFiles, lookHouses, lookConfirm, lookRating } = look;
  const cust = custs.get(custId)!;
  return {
    look: {
      bizType: cust.bizType === 'buy' ? 'sell' : 'rent',
      custName: cust.custName,
      lookDate: lookDate.replaceAll('-', '/'),
      lookTime,
      createUserId: userId,
    },
    cust: omit(cust, 'contacts', 'collectedBy', 'customFields'),
    lookFiles,
    lookHouses: lookHouses.map((shown) => ({
      ...shown,
      lookDate,
      lookTime,
      ...homeOf(user, shown),
      accompanyUserName: namesOf(user, shown.accompanyUserId),
    })),
    lookConfirm: lookConfirm && { ...lookConfirm, createTimeString: lookConfirm.createTime.slice(0, 16) },
    lookRating,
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
