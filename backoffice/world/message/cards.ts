/*
 * Makes the card of a message from the record that its `bizId` names. The record is read at the
 * time of the call, so a card follows later changes. A builder listed under the message's own
 * number goes first, then the one for the general type from `msgTypeMap`; a type with neither gets
 * no card.
 */
import { msgTypeMap } from '../../../src/services/message/messageCatalog';
import { contracts } from '../contract/contracts';
import { fenOf, moneyIn } from '../contract/money';
import { custs } from '../cust/custs';
import { leads } from '../gain/leads';
import { houses } from '../house/houses';
import { rowFor } from '../house/rows';
import { newHouses } from '../newHouse/newHouses';
import { nameOf, type Staff } from '../staff/staff';
import type { Message } from './messages';

type Card = (bizId: unknown, user: Staff) => object | undefined;

/**
 * Falsy parts drop out without leaving a double space, and so does a 0.
 */
const joined = (...parts: unknown[]) => parts.filter(Boolean).join(' ');

/**
 * The texts come from `rowFor`, not from the house itself, so they hold what this user's row
 * holds. Any field may be absent there: 3 rooms, no hall and 89 of area give "3室0厅 89㎡", and
 * without rooms the house type takes their place.
 */
function houseTexts(houseId: unknown, user: Staff) {
  const house = houses.get(houseId);
  if (!house) return undefined;
  const { room, hall, area, price } = rowFor(user, house) as Partial<typeof house>;
  // `house` is the full record, so callers must choose what they pass on from it.
  return {
    house,
    size: joined(room ? `${room}室${hall ?? 0}厅` : house.houseType, area && `${area}㎡`),
    price: price && price + house.priceUnit,
  };
}

const houseCard: Card = (houseId, user) => {
  const texts = houseTexts(houseId, user);
  return texts && { houseImg: texts.house.houseImg, title: texts.house.section, subTitle: joined(texts.size, texts.price) };
};

const custCard: Card = (custId) => {
  const cust = custs.get(custId);
  // Without a customer this falls to the second wish, which does no harm because the card is then
  // undefined anyway.
  const wish = cust?.bizType === 'buy' ? '求购' : '求租';
  return cust && { avatarUrl: cust.avatarUrl, title: cust.custName, subTitle: joined(wish, cust.custType, cust.district) };
};

/**
 * The sums are in fen, so both are divided by 100 to be shown in yuan.
 */
const contractCard: Card = (contractId) => {
  const contract = contracts.get(contractId);
  if (!contract) return undefined;
  return {
    contractNo: contract.contractNo,
    finishStatusString: contract.finishTime ? '已结单' : '未结单',
    contractDateString: contract.contractDate,
    incomeString: `已收${fenOf(moneyIn(contract)) / 100}/应收${fenOf(contract.receivables) / 100}元`,
    contractPriceString: `成交价${contract.contractPrice}${contract.priceUnit}`,
    areaString: joined(contract.section, contract.area && `${contract.area}㎡`),
    contractUserName: nameOf(contract.contractUserId ?? contract.createUserId),
  };
};

const sentHouse: Card = (bizId, user) => {
  const texts = houseTexts(bizId, user);
  if (!texts) return undefined;
  const { houseImg, section, bizType } = texts.house;
  return { url: houseImg, keyword1: section, keyword2: texts.size, keyword3: texts.price, bizType, bizId };
};

const sentProject: Card = (bizId) => {
  const project = newHouses.get(bizId);
  if (!project) return undefined;
  const { img, section, district, zone, unitPrice } = project;
  return { url: img, keyword1: section, keyword2: joined(district, zone), keyword3: `${unitPrice}元/㎡`, bizType: 'new', bizId };
};

/** An empty card only tells that the record of the message still exists. */
const cards: Partial<Record<string, Card>> = {
  house: houseCard,
  cust: custCard,
  contract: contractCard,
  102: sentHouse,
  202: sentHouse,
  103: sentProject,
  203: sentProject,
  // These two answer for every `bizId`, without looking up a record.
  522: () => ({}),
  613: () => ({}),
  // The lead is tested but not shown: an existing one gives an empty card, a deleted one gives
  // undefined.
  610: (leadId) => leads.get(leadId) && {},
};

/** The card of the message's record as it is now. Nothing if the record was deleted. */
export const cardOf = (user: Staff, { bizId, data: { msgType } }: Message) =>
  (cards[msgType] ?? cards[msgTypeMap[msgType]!.type])?.(bizId, user);
