/*
 * Makes the starting rows of the viewings table from two sources. Log entries of listings that
 * share a `lookId` are gathered into one viewing each, and up to three more are made for the
 * approval flow. The logged ones must be ready first, because the ids of the others continue after
 * the highest of theirs.
 */
import { daysAgo, wakingMinutesAgo } from '../../frame/dates';
import { custs } from '../cust/custs';
import { houses } from '../house/houses';
import { houseLogs } from '../house/logs';
import type { Look } from './looks';

/** The viewings that are in the logs of listings. */
function logged() {
  const found = new Map<number, Look>();
  for (const log of houseLogs.find(({ lookId }) => !!lookId)) {
    const { houseId, content, createTime, lookConfirm, lookRating } = log;
    // The first log entry of a viewing sets its date, photo and proof; later entries with the same
    // `lookId` only add their home.
    const look: Look = found.get(log.lookId!) ?? {
      lookId: log.lookId!,
      corpId: houses.get(houseId)!.corpId,
      userId: log.userId!,
      custId: log.custId!,
      createTime,
      lookDate: log.lookDate!,
      lookTime: log.lookTime!,
      lookConfirm,
      lookRating,
      lookFiles: log.lookImg ? [{ type: 1, url: log.lookImg }] : [],
      lookHouses: [],
    };
    look.lookHouses.push({ houseId, houseBizType: 2, content, accompanyUserId: '' });
    found.set(look.lookId, look);
  }
  return [...found.values()];
}

const demoBroker = 3;

/** Tenants' viewings need approval here: one waits, one was rejected, one withdrawn. They are in no log. */
function filed(firstId: number): Look[] {
  const createTime = wakingMinutesAgo(24 * 60);
  // The viewing is dated two days back, so the customer and the home must both be older than that.
  const tenants = custs.find(
    (cust) =>
      cust.corpId === 1 &&
      cust.bizType === 'findRent' &&
      cust.status === '有效' &&
      cust.createTime < daysAgo(2) &&
      (cust.serviceUserId === demoBroker || cust.openType === '公客'),
  );
  const homes = houses.find(
    (house) => house.corpId === 1 && house.bizType === 'rent' && house.status === '有效' && !house.seal && house.hangTime < daysAgo(2),
  );
  const visits = tenants.flatMap(({ custId, custType }, position) => {
    // The second tenant takes the second home of the wanted type, so two tenants with the same
    // wish don't share a home. A tenant without a home at that position is left out.
    const home = homes.filter(({ houseType, houseImg }) => houseType === custType && houseImg)[position];
    return home ? { custId, home } : [];
  });
  return visits.slice(0, 3).map(({ custId, home }, position) => ({
    lookId: firstId + position,
    corpId: 1,
    userId: demoBroker,
    custId,
    createTime,
    lookDate: daysAgo(2).slice(0, 10),
    lookTime: '下午',
    seededAs: ([0, -1, -2] as const)[position],
    lookFiles: [{ type: 1, url: home.houseImg! }],
    lookHouses: [{ houseId: home.houseId, houseBizType: 2, content: '客户觉得采光不错，想再谈谈租金。', accompanyUserId: '4' }],
  }));
}

export function seedLooks() {
  const inEffect = logged();
  // The 0 covers an empty log, where ids start at 1. If the highest logged id is 7, these get 8 to
  // 10.
  return [...inEffect, ...filed(Math.max(0, ...inEffect.map(({ lookId }) => lookId)) + 1)];
}
