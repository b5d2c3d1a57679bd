/*
 * Invents the past of each listing and derives from it the fields that must agree with it, such as
 * the last follow-up and the number of viewings. `addHistory` picks from a weighted list of
 * happenings, sorts what comes out by time and keeps it in a map under the listing object.
 * `seedHouseLogs` later reads that map and numbers the entries, so it must be given the same
 * objects and not copies.
 */
import dayjs from 'dayjs';
import { between, daysAgo, lately, now, timeFormat } from '../../frame/dates';
import { chance, type Chance } from '../../frame/random';
import { sampleCall } from '../call/sampleCall';
import { custs } from '../cust/custs';
import { nameOf } from '../staff/staff';
import type { House } from './houses';
import type { HouseLog } from './logs';

type Entry = Omit<HouseLog, 'id' | 'houseId' | 'userId' | 'userName'>;

/** Makes a log entry for something that may have happened to a listing. Returns nothing if it is not possible. */
type Happening = (luck: Chance, house: House) => Entry | undefined;

/** A time in the last `days`, but after the listing was put up. */
function since(luck: Chance, { hangTime }: House, days = 20) {
  // Times are compared as text, which works because the format runs from year to second. A time
  // before the listing went up is replaced by one between then and now.
  const time = lately(luck.int(0, days * 24 * 60), days / 10);
  return time > hangTime ? time : between(luck, hangTime, now());
}

const followUp: Happening = (luck, house) => ({
  logType: '跟进',
  createTime: since(luck, house),
  content: luck.pick([
    house.priceCuts ? '和业主沟通了价格，诚心的客户可以再谈。' : '和业主沟通了价格，暂时不降。',
    house.keyStatus === '有' ? '钥匙已收，空置可直接带看。' : '业主出差，下周回来再约看房。',
    house.situation === '自住' ? '业主在家，随时可以看房。' : '已带业主了解附近的近期成交，愿意再谈。',
  ]),
});

/**
 * A call that was not answered has no recording and lasts 0 seconds. `days` narrows the period for
 * the recent call that `addHistory` adds; otherwise the default of `since` applies.
 */
function call(luck: Chance, house: House, days?: number): Entry {
  const told = luck.odds(75)
    ? { result: '已接通', duration: `${luck.int(1, 5)}分${luck.int(1, 59)}秒`, url: sampleCall(), urlStatus: 1 }
    : { result: '未接通', duration: '0秒', url: '', urlStatus: 4 };
  const content = JSON.stringify({ title: '隐号拨打业主', encrypt: false, ...told });
  return { logType: '跟进-隐号拨打', createTime: since(luck, house, days), content };
}

/** A visit falls in the daytime, and is written down afterwards. */
function visit(luck: Chance, house: House) {
  const start = dayjs(since(luck, house)).hour(luck.int(10, 18)).minute(30).second(0);
  const began = start.format(timeFormat);
  const createTime = start.add(luck.int(40, 120), 'minute').format(timeFormat);
  // Moving the visit to a fixed hour can push it before the listing went up or its record past the
  // present. Such a visit is dropped, and the callers pass the `undefined` on.
  if (began < house.hangTime || createTime > now()) return undefined;
  return { createTime, lookDate: began.slice(0, 10), lookTime: start.hour() < 12 ? '上午' : '下午', lookImg: house.houseImg };
}

/** The customer was already looking for such a listing then, at about its price. */
const viewing: Happening = (luck, house) => {
  const visited = visit(luck, house);
  if (!visited) return undefined;
  const wanted = house.bizType === 'sell' ? 'buy' : 'findRent';
  // A customer without a budget counts as 0, so the gap is the full price and they sort towards
  // the end. The pick is among the four closest.
  const gap = (budget = 0) => Math.abs(budget - house.price);
  const seekers = custs
    .find((cust) => cust.corpId === house.corpId && cust.bizType === wanted && cust.custType === house.houseType)
    .filter((cust) => cust.createTime.slice(0, 10) < visited.lookDate)
    .sort((one, other) => gap(one.priceEnd) - gap(other.priceEnd));
  if (!seekers.length) return undefined;
  const { custId, custName, remark } = luck.pick(seekers.slice(0, 4));
  const content = luck.pick(['客户对户型满意，想再比较价格。', '客户还想看看同小区的其他房源。', '客户意向较强，准备约业主面谈。']);
  return { logType: '带看', content, custId, custName, remark, ...visited };
};

const emptyViewing: Happening = (luck, house) => {
  const visited = visit(luck, house);
  return visited && { logType: '空看', content: `已实地看过，现状${house.situation}，与登记的信息一致。`, ...visited };
};

const share: Happening = (luck, house) => ({
  logType: '分享',
  createTime: since(luck, house),
  content: `分享${luck.pick(['微信好友', '朋友圈', '小程序'])}`,
});

/**
 * Repeats act as weights: three in eight are follow-ups, two in eight are viewings, and the others
 * have one in eight each.
 */
const happenings = [followUp, followUp, followUp, call, viewing, viewing, emptyViewing, share];

const priceCut = (luck: Chance, { houseId, hangTime, priceCuts, houseImg }: House): Entry => ({
  logType: '房源降价',
  createTime: between(luck, hangTime > daysAgo(6) ? hangTime : daysAgo(6), now()),
  content: JSON.stringify({ content: `降价${priceCuts}万，业主急需用款`, images: houseId % 3 || !houseImg ? [] : [houseImg] }),
});

/**
 * Holds the logs without ids, since those are given only once all listings are known.
 */
const histories = new WeakMap<House, Omit<HouseLog, 'id'>[]>();

/** Invents what has happened to a listing since it was put up, and sets the fields that depend on it. */
export function addHistory(house: House) {
  const { houseId, createUserId, serviceUserId, hangTime } = house;
  // A source of its own for each listing, so a longer history does not change the next listing.
  const luck = chance(houseId * 104_729);
  const by = (userId: number | undefined, entry: Entry) => ({ houseId, userId, userName: nameOf(userId), ...entry });
  // Happenings that were not possible become empty arrays, which `flat` removes, so there may be
  // fewer than were drawn. A listing that waits for review gets none of them.
  const later = [
    ...Array.from({ length: house.status === '待审核' ? 0 : luck.int(1, 6) }, () => luck.pick(happenings)(luck, house) ?? []).flat(),
    ...(serviceUserId && house.status === '有效' && luck.odds(40) ? [call(luck, house, 2)] : []),
    ...(house.priceCuts ? [priceCut(luck, house)] : []),
  ].sort((one, other) => one.createTime.localeCompare(other.createTime));
  histories.set(house, [
    by(createUserId, { logType: '挂牌', content: '新增房源', createTime: hangTime }),
    ...later.map((entry) => by(serviceUserId ?? createUserId, entry)),
  ]);

  // Matches the start of the type, so "跟进" also finds "跟进-隐号拨打". `later` must be sorted by now for
  // this to be the newest one. Without a match, the time the listing went up is used.
  const last = (kind: string) => later.findLast(({ logType }) => logType.startsWith(kind))?.createTime ?? hangTime;
  return Object.assign(house, {
    lookCount: later.filter(({ logType }) => logType === '带看').length,
    priceTime: last('房源降价'),
    followTime: last('跟进'),
    serviceFollowTime: last('跟进'),
  });
}

export const seedHouseLogs = (listings: House[]): HouseLog[] =>
  listings.flatMap((house) => histories.get(house) ?? []).map((log, index) => ({ id: index + 1, ...log }));
