import { daysAgo, now } from '../../frame/dates';
import { must } from '../../frame/endpoints';
import { table } from '../../frame/table';
import { houses } from '../house/houses';
import { newHouses } from '../newHouse/newHouses';
import type { Staff } from '../staff/staff';

/** What stands in a batch: a new-house project (1) or a second-hand listing (2). */
export interface BatchEntry {
  id: number;
  houseId: number;
  bizType: 1 | 2;
}

/** A titled set of listings that a member of staff shares as one page. */
export interface HouseBatch {
  shareId: number;
  userId: number;
  title: string;
  createTime: string;
  modifyTime: string;
  entries: BatchEntry[];
}

const seeds = ['地铁旁的三居室', '周末看房精选', '给周先生的房单'];

export const houseBatches = table<HouseBatch>('shareId', () =>
  seeds.map((title, index) => ({
    shareId: index + 1,
    userId: 3,
    title,
    createTime: daysAgo(9 - index),
    modifyTime: daysAgo(3 - index),
    entries: [50, 76, 93].slice(index).map((houseId, place) => ({ id: place + 1, houseId, bizType: 2 as const })),
  })),
);

export const batchOf = (user: Staff, shareId: unknown) =>
  must(
    houseBatches.first((batch) => batch.shareId === Number(shareId) && batch.userId === user.userId),
    '房单不存在或已删除',
  );

const most = 20;

/** Adds what is missing; answers whether something was there before. */
export function addToBatch(batch: HouseBatch, bizType: BatchEntry['bizType'], houseIds: number[]) {
  const isThere = (wanted: number) => batch.entries.some((entry) => entry.bizType === bizType && entry.houseId === wanted);
  const missing = [...new Set(houseIds)].filter((houseId) => !isThere(houseId));
  must(batch.entries.length + missing.length <= most, `一个房单最多${most}套房源`);
  const lastId = Math.max(0, ...batch.entries.map(({ id }) => id));
  const added = missing.map((houseId, place) => ({ id: lastId + place + 1, houseId, bizType }));
  houseBatches.update(batch.shareId, { entries: [...batch.entries, ...added], modifyTime: now() });
  return missing.length < houseIds.length;
}

export const isShowable = ({ bizType, houseId }: BatchEntry) =>
  bizType === 1 ? !!newHouses.get(houseId) : houses.get(houseId)?.status === '有效';

export function batchRow({ entries, createTime, modifyTime, ...batch }: HouseBatch) {
  const showable = entries.filter(isShowable);
  const cover = showable
    .map(({ bizType, houseId }) => (bizType === 2 ? houses.get(houseId)?.houseImg : newHouses.get(houseId)?.img))
    .find(Boolean);
  return {
    ...batch,
    coverImg: cover ?? '',
    houseAvailableNum: showable.length,
    houseUnavailableNum: entries.length - showable.length,
    createTimeString: createTime.slice(0, 10),
    modifyTimeString: modifyTime.slice(0, 10),
  };
}
