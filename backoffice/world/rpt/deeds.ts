/*
 * Turns logs, viewings, shares, clock-ins and contracts into one common shape, the Deed, so that
 * the statistics can count and list them all alike. The exports are functions that list deeds, or
 * factories that take a log type or a kind and return such a function. Tables are read when the
 * function runs, not when the list of figures is built. The results aren't narrowed here: deedsIn
 * in query.ts filters them by time, business and index, and doneBy filters them by person.
 */
import { pick } from '../../frame/pick';
import type { Playable, Recording } from '../call/recordings';
import { hasPassed } from '../contract/changes';
import { contracts, type Contract } from '../contract/contracts';
import { performances } from '../contract/incomes';
import { custs } from '../cust/custs';
import { custLogs } from '../cust/logs';
import { leads } from '../gain/leads';
import { houses } from '../house/houses';
import { houseLogs } from '../house/logs';
import { lookAppointments } from '../look/appointments';
import { looks, statusOf, type Look } from '../look/looks';
import { shareLogs } from '../share/logs';
import { clockIns } from '../staff/attendance';

export type Business = 'sell' | 'rent' | 'new';

/** Something that somebody did, and that the statistics count. */
export interface Deed {
  /**
   * A deed without a user matches nobody in doneBy, so it is left out of any count by people.
   */
  userId?: number;
  /**
   * Compared as text with days such as "2026-01-31" in periods.ts, so it has to begin with the
   * year, month and day in that form. A bare date works too.
   */
  createTime: string;
  /** What it was done to. Deeds with the same key are listed under one card. */
  subject: { key: number | string; card: object; business?: Business };
  /** What it adds to its figure. 1 if it is missing. */
  amount?: number;
  content: string;
  imgs?: string[];
  recording?: Recording;
}

/**
 * Gives undefined for a deleted house, which makes done drop the deed.
 */
function houseSubject(houseId: number): Deed['subject'] | undefined {
  const house = houses.get(houseId);
  if (!house) return undefined;
  const named = pick(house, 'houseId', 'houseType', 'bizType', 'houseImg', 'seal', 'section', 'zone');
  // A sealed house keeps its name and picture on the card, but its size, floor and price are
  // withheld.
  const figures = house.seal ? {} : pick(house, 'room', 'hall', 'area', 'floor', 'totalFloor', 'manageLevel', 'price', 'priceUnit');
  return { key: houseId, business: house.bizType, card: { ...named, ...figures } };
}

/**
 * Customers who buy count as "sell" and all others as "rent", so that their deeds share the
 * business keys of houses and contracts.
 */
function custSubject(custId?: number): Deed['subject'] | undefined {
  const cust = custs.get(custId);
  if (!cust) return undefined;
  const card = pick(cust, 'custId', 'custName', 'avatarUrl', 'bizType', 'level');
  return { key: cust.custId, business: cust.bizType === 'buy' ? 'sell' : 'rent', card };
}

/**
 * The contract id is the key, so a deal and all the shares of its earnings gather under one card.
 */
const contractSubject = (contract: Contract): Deed['subject'] => ({
  key: contract.contractId,
  business: contract.type,
  card: {
    ...pick(contract, 'contractId', 'contractNo', 'type', 'contractPrice', 'priceUnit'),
    address: contract.section || contract.address,
  },
});

/** Deeds on a deleted record no longer count. */
const done = (subject: Deed['subject'] | undefined, deed: Omit<Deed, 'subject'>) => (subject ? [{ ...deed, subject }] : []);

/** The log stores a phone call as JSON. Here it becomes a text and a recording. */
function told({ logType, content, imgs, lookImg }: { logType: string; content: string; imgs?: string; lookImg?: string }) {
  // An empty imgs falls through to lookImg and then to undefined, so a log without pictures
  // doesn't yield a list holding one empty address. The text "a.jpg,b.jpg" yields two.
  if (!logType.includes('隐号拨打')) return { content, imgs: (imgs || lookImg || undefined)?.split(',') };
  const { title, result, duration, ...recording }: Playable & Record<'title' | 'result' | 'duration', string> = JSON.parse(content);
  return { content: title, recording: { content: `${result}，${duration}`, recording } };
}

/**
 * The log type must match exactly, so "跟进" doesn't count the calls logged as "跟进-隐号拨打". The result
 * of told is spread last: for a call its recording replaces the log's own, and for other logs it
 * has no such key and the log's stays.
 */
export const toHouses = (logType: string) => (): Deed[] =>
  houseLogs
    .find((log) => log.logType === logType)
    .flatMap((log) =>
      done(houseSubject(log.houseId), {
        userId: log.userId,
        createTime: log.createTime,
        recording: log.recording ?? log.extData?.recording,
        ...told(log),
      }),
    );

export const toCusts = (logType: string) => (): Deed[] =>
  custLogs
    .find((log) => log.logType === logType)
    .flatMap((log) => done(custSubject(log.custId), { userId: log.createUserId, createTime: log.createTime, ...told(log) }));

/**
 * Only viewings whose status is 1 count. The function passed in may return undefined to skip a
 * viewing, and whatever it returns overrides the defaults, because it is spread last.
 */
const ofLooks = (tell: (look: Look) => Partial<Deed> | undefined) => (): Deed[] =>
  looks
    .find((look) => statusOf(look) === 1)
    .flatMap((look) => {
      // The default time is that of the viewing; confirmations replace it with their own.
      const deed = tell(look);
      return deed ? done(custSubject(look.custId), { userId: look.userId, createTime: look.createTime, content: '', ...deed }) : [];
    });

/**
 * The text is a list joined by "|": the summary, one part for each house, then the addresses of
 * the files of type 2. Two houses and one such file give four parts. Files of type 1 go to imgs
 * instead.
 */
export const viewings = ofLooks(({ lookDate, lookTime, lookHouses, lookFiles }) => ({
  content: [
    `${lookDate}${lookTime}带看${lookHouses.length}套`,
    ...lookHouses.map(({ content }) => content),
    ...lookFiles.filter(({ type }) => type === 2).map(({ url }) => url),
  ].join('|'),
  imgs: lookFiles.filter(({ type }) => type === 1).map(({ url }) => url),
}));
export const confirmations = ofLooks(
  ({ lookConfirm }) => lookConfirm && { content: JSON.stringify(lookConfirm), createTime: lookConfirm.createTime },
);
/**
 * Ratings pass no time of their own, so they count at the time of the viewing.
 */
export const ratings = ofLooks(({ lookRating }) => lookRating && { content: JSON.stringify(lookRating) });

/** An appointment counts on the day for which it is made. */
export const appointments = (): Deed[] =>
  lookAppointments
    .find(({ status }) => status === 1)
    .flatMap(({ custId, userId, lookDate, address }) =>
      done(custSubject(custId), { userId, createTime: lookDate, content: JSON.stringify({ lookDate: lookDate.slice(0, 16), address }) }),
    );

/**
 * A lead has no business, so these deeds drop out as soon as a call asks for a kind of business.
 */
export const newLeads = (): Deed[] =>
  leads.all().map(({ id, shareUserId, nickName, createTime }) => ({
    userId: shareUserId,
    createTime,
    subject: { key: id, card: {} },
    content: `${nickName}成为了新线索`,
  }));

/**
 * Shares of the same content meet under its bizId, or under the title if there is none. A "榜单"
 * share with neither has the key "榜单", as the title falls back to the type.
 */
export const shares = (type: string) => (): Deed[] =>
  shareLogs
    .find((log) => log.type === type)
    .map(({ shareUserId, title = type, bizId, url, description, createTime }) => ({
      userId: shareUserId,
      createTime,
      subject: { key: bizId ?? title, card: { bizId, title, url, description } },
      content: `分享了${type}`,
    }));

/**
 * Late arrivals are part of "all" too, so a late clock-in appears in both lists.
 */
export const arrivals = (which: 'all' | 'late') => (): Deed[] =>
  clockIns
    .find(({ isLate }) => which === 'all' || isLate)
    .map(({ id, userId, time, place, isLate }) => ({
      userId,
      createTime: time,
      subject: { key: id, card: {} },
      content: `在${place}上班打卡${isLate ? '（迟到）' : ''}`,
    }));

/** A deal counts after its approval. The deal and its earnings count on the day of the contract. */
export const deals = (): Deed[] =>
  contracts.find(hasPassed).map((contract) => ({
    userId: contract.contractUserId ?? contract.createUserId,
    createTime: contract.contractDate,
    subject: contractSubject(contract),
    content: '签订了合同',
  }));

/**
 * Shares whose amount is zero or missing yield no deed. Each other share yields one with its money
 * as the amount, so summing gives a total in 元 and not a number of contracts.
 */
export const earnings =
  (kind: 'targetAmount' | 'paidAmount') =>
  (corpId: number): Deed[] =>
    performances(corpId)
      .filter((share) => share[kind])
      .map(({ userId, assignType, contract, [kind]: amount }) => ({
        userId,
        amount,
        createTime: contract.contractDate,
        subject: contractSubject(contract),
        content: `${assignType}：${amount}元`,
      }));
