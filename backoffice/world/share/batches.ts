/*
 * Keeps the batches of listings that staff put together for customers, finds one for its owner,
 * adds entries and sums a batch up as a row. A batch stores only ids and kinds, and the houses and
 * projects are looked up each time. An entry whose listing is withdrawn therefore stays in the
 * batch but counts as unavailable.
 */
import { daysAgo, now } from '../../frame/dates';
import { must } from '../../frame/endpoints';
import { table } from '../../frame/table';
import { houses, type House } from '../house/houses';
import { newHouses } from '../newHouse/newHouses';
import type { Staff } from '../staff/staff';

/** An entry of a batch: a new-house project (1) or a second-hand listing (2). */
export interface BatchEntry {
  /**
   * Unique only within its batch; every batch starts again from 1.
   */
  id: number;
  houseId: number;
  bizType: 1 | 2;
}

/** A titled set of listings that a member of staff shares as one page. */
interface HouseBatch {
  shareId: number;
  userId: number;
  title: string;
  createTime: string;
  modifyTime: string;
  entries: BatchEntry[];
}

/**
 * A missing house isn't offered either, so callers may pass the result of a lookup directly.
 */
const isOffered = (house?: House) => house?.status === '有效' && !house.seal;

/** Each title with what its listings have in common. */
const seeds: [userId: number, title: string, fits: (house: House) => unknown][] = [
  [3, '地铁旁的三居室', ({ bizType, room, sellPoint }) => bizType === 'sell' && room === 3 && sellPoint?.includes('近地铁')],
  [3, '周末看房精选', ({ bizType, keyStatus }) => bizType === 'sell' && keyStatus === '有'],
  [3, '给周先生的房单', ({ bizType, room }) => bizType === 'rent' && room === 2],
  [2, '学区好房', ({ bizType, sellPoint }) => bizType === 'sell' && sellPoint?.includes('学区房')],
  [1, '改善首选，四居起', ({ bizType, room = 0 }) => bizType === 'sell' && room >= 4],
];

/**
 * Later batches may be longer: the first takes up to 3 houses and the fifth up to 7, or fewer if
 * not enough fit.
 */
export const houseBatches = table<HouseBatch>('shareId', () =>
  seeds.map(([userId, title, fits], index) => ({
    shareId: index + 1,
    userId,
    title,
    createTime: daysAgo(9 - index),
    modifyTime: daysAgo(5 - index),
    entries: houses
      .find((house) => house.corpId === 1 && house.houseType === '住宅' && isOffered(house) && !!house.houseImg && !!fits(house))
      .slice(0, 3 + index)
      .map(({ houseId }, place) => ({ id: place + 1, houseId, bizType: 2 as const })),
  })),
);

/**
 * Somebody else's batch gives the same message as one that doesn't exist.
 */
export const batchOf = (user: Staff, shareId: unknown) =>
  must(
    houseBatches.first((batch) => batch.shareId === Number(shareId) && batch.userId === user.userId),
    '房单不存在或已删除',
  );

/**
 * Serves both the check and its message.
 */
const most = 20;

/** Adds the entries that are missing. Returns whether some of them were there before. */
export function addToBatch(batch: HouseBatch, bizType: BatchEntry['bizType'], houseIds: number[]) {
  // Both the kind and the id must match, because a project and a listing may have the same number.
  const isThere = (wanted: number) => batch.entries.some((entry) => entry.bizType === bizType && entry.houseId === wanted);
  // The set removes repeats within the call, so a house sent twice is added once.
  const missing = [...new Set(houseIds)].filter((houseId) => !isThere(houseId));
  // The limit is checked for the whole call before anything is stored. With 18 entries, 2 new ones
  // fit, while 3 are refused together.
  must(batch.entries.length + missing.length <= most, `一个房单最多${most}套房源`);
  // Counts on from the highest id and not from the length, so a gap can't cause a duplicate: after
  // 1 and 4 comes 5. The 0 covers an empty batch, whose first id is 1.
  const lastId = Math.max(0, ...batch.entries.map(({ id }) => id));
  const added = missing.map((houseId, place) => ({ id: lastId + place + 1, houseId, bizType }));
  houseBatches.update(batch.shareId, { entries: [...batch.entries, ...added], modifyTime: now() });
  return missing.length < houseIds.length;
}

/**
 * A project only has to exist, whereas a listing must also be valid and unsealed.
 */
export const isShowable = ({ bizType, houseId }: BatchEntry) => (bizType === 1 ? !!newHouses.get(houseId) : isOffered(houses.get(houseId)));

export function batchRow({ entries, createTime, modifyTime, ...batch }: HouseBatch) {
  // The cover and the available count use only these entries. With 5 entries of which 2 are
  // withdrawn, the row says 3 and 2.
  const showable = entries.filter(isShowable);
  // The first picture found wins, so an entry without one is passed over.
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
