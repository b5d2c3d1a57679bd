/*
 * Builds the starting contracts from existing listings, projects and customers, following a fixed
 * list of deal types and stages. `seedContracts` walks through `plan`, takes the next matching
 * records from its queues, and derives dates, receivables, shares and progress from the stage. The
 * position in `plan` gives the contract its id, and receipts and approvals read the stage back as
 * `plan[contractId - 1]`, so the two must stay aligned. One `luck` is handed to all the helpers
 * that draw values, so a draw added or moved can change the contracts after it.
 */
import type { ContractType } from '../../../src/services/contract/incomeTypes';
import { between, dayAfter, daysAgo, now, timeAlong } from '../../frame/dates';
import { chance, type Chance } from '../../frame/random';
import { custs } from '../cust/custs';
import { houses } from '../house/houses';
import { ownersOf } from '../house/owners';
import { newHouses } from '../newHouse/newHouses';
import type { Contract, Party, Progress, Receivable, Share } from './contracts';
import { legalName } from './legalName';
import { templates } from './templates';

/** How far the money of a deal has come. */
export type Stage = 'finished' | 'paid' | 'partly' | 'due' | 'signed';

/**
 * Order matters here: the types are laid out as sell, rent, new, and the words of each line follow
 * one another. Inserting a word shifts the ids of all later contracts. The advanced stages stand
 * first, so they take the records at the head of the queues.
 */
const stages: Record<ContractType, string> = {
  sell: 'finished finished finished finished paid paid paid partly partly partly partly due due due signed signed signed signed',
  rent: 'finished finished finished finished finished paid paid paid partly partly due due signed signed',
  new: 'finished finished paid partly partly due due signed',
};

/** One entry for each contract, in the order of their ids. */
export const plan = Object.entries(stages).flatMap(([type, line]) =>
  line.split(' ').map((stage) => ({ type: type as ContractType, stage: stage as Stage })),
);

/** A time between the entry of a contract (0) and now (1). */
export const along = (createTime: string, part: number) => (part ? timeAlong(createTime, now(), part) : createTime);

/**
 * The birth year, month, day and last digit are drawn, and the rest of `certNo` is fixed. Month
 * and day stay within 01 to 09 and 10 to 28, so the date exists in each month used.
 */
const party = (luck: Chance, type: string, name: string, tel: string): Party => ({
  type,
  name: legalName(name),
  tel,
  certType: '身份证',
  certNo: `330100${luck.int(1962, 1996)}0${luck.int(1, 9)}${luck.int(10, 28)}000${luck.int(0, 9)}`,
});

/**
 * Comparing the times as text relies on their year-first form.
 */
const oldestFirst = (one: { createTime: string }, other: { createTime: string }) => one.createTime.localeCompare(other.createTime);

/** Records that the company has closed itself (内成交) come first. */
const closedFirst = <Row extends { status: string; subStatus?: string; createTime: string }>(rows: Row[]) => [
  ...rows.filter(({ status, subStatus }) => status === '无效' && subStatus === '内成交'),
  ...rows.filter(({ status }) => status === '有效').sort(oldestFirst),
];

/**
 * The filter on `serviceUserId` is what allows `listingTerms` to use that field with `!`.
 */
const listingsOf = (type: ContractType) =>
  closedFirst(
    houses.find(
      (house) => house.corpId === 1 && house.bizType === type && house.houseType === '住宅' && !!house.serviceUserId && !house.seal,
    ),
  );

/**
 * Here too, the check of `serviceUserId` backs the `!` in `seedContracts`.
 */
const custsOf = (bizType: string) =>
  closedFirst(custs.find((cust) => cust.corpId === 1 && cust.bizType === bizType && !!cust.serviceUserId));

/**
 * Copies the terms of a linked listing into the contract. `since` is only a lower bound for the
 * date of the deal, and `seedContracts` takes it out before the terms are spread.
 */
function listingTerms(luck: Chance, house: ReturnType<typeof listingsOf>[number]) {
  const { houseId, section, area, houseType, priceUnit, createTime } = house;
  // Only the first owner becomes a party; the fallbacks below cover a listing without owners.
  const [owner] = ownersOf(houseId);
  // A sale closes below the asking price: with `luck.next()` at 0.5, a price of 300 becomes 300 ×
  // 0.97 = 291. A rent keeps its price and its unit.
  const isSale = house.bizType === 'sell';
  return {
    houseId,
    section,
    area,
    houseType,
    since: createTime,
    address: `${house.district}${house.address}`,
    houseUserId: house.serviceUserId!,
    ownerList: [party(luck, '产权人', owner?.ownerName ?? '周先生', owner?.tel ?? '13900000000')],
    loaning: isSale && !!house.loaning,
    contractPrice: isSale ? Math.round(house.price * (0.95 + luck.next() * 0.04)) : house.price,
    priceUnit: isSale ? '万' : priceUnit,
    paymode: luck.pick(isSale ? ['商业贷款', '组合贷款', '一次性付款'] : ['押一付三', '押一付一']),
    ...(isSale && { propertyNo: `浙(${luck.int(2016, 2022)})不动产权第0${luck.int(100_000, 399_999)}号` }),
  };
}

/**
 * Returns the counterpart of `listingTerms` for a deal on a project, where no single listing
 * exists. The flat is therefore made up: an area of 89 gives round(89 / 33) = 3 rooms, 2 halls and
 * 1 toilet. The price is converted to 万, so 100 at a unit price of 25,000 gives 250.
 */
function projectTerms(luck: Chance) {
  const project = luck.pick(newHouses.find(({ corpId, houseType }) => corpId === 1 && houseType.includes('住宅')));
  const area = luck.int(project.minArea, project.maxArea);
  return {
    houseId: project.houseId,
    section: project.section,
    area,
    houseType: '住宅',
    since: project.createTime,
    block: `${luck.int(1, 12)}`,
    unit: `${luck.int(1, 3)}`,
    cell: `${luck.int(2, 18)}0${luck.int(1, 4)}`,
    room: Math.min(5, Math.max(1, Math.round(area / 33))),
    hall: area > 70 ? 2 : 1,
    toilet: area > 95 ? 2 : 1,
    balcony: 1,
    address: project.district + project.address,
    developer: project.developer,
    manageCorp: project.manageCorp,
    houseUserId: luck.pick([2, 8, 13]),
    ownerList: [],
    loaning: false,
    contractPrice: Math.round((area * project.unitPrice) / 10_000),
    priceUnit: '万',
    paymode: luck.pick(['商业贷款', '组合贷款']),
  };
}

/**
 * Amounts are in yuan, while the price of a sale or new house is in 万, hence the factors: 1% of
 * 300 万 is 300 × 100 = 30,000. The seller's factor of 50 gives half of that, 15,000.
 */
function receivablesOf(luck: Chance, type: ContractType, price: number): Receivable[] {
  const owed = (incomeType: number, incomeSrc: string, amount: number, remark = '') => ({
    incomeType,
    incomeSrc,
    amount: Math.round(amount),
    remark,
  });
  // One month's rent is shared equally, so a rent of 5,000 gives two rows of 2,500.
  if (type === 'rent') return [owed(1, '房东', price / 2), owed(1, '租客', price / 2)];
  if (type === 'new') return [owed(1, '开发商', price * 150, '按总价1.5%结算'), ...(luck.odds(50) ? [owed(9, '开发商', 5000)] : [])];
  const services = luck.odds(50) ? [owed(2, '买方', 3000), owed(4, '买方', 1500)] : [];
  return [owed(1, '买方', price * 100, '按成交价1%'), owed(1, '卖方', price * 50), ...services];
}

/** How a commission is split, unless somebody decides otherwise. */
export function usualShares({ type, houseUserId, custUserId, contractUserId }: Contract): Share[] {
  const share = (assignType: string, userId: number, assignRate: number) => ({ incomeType: 1, assignType, userId, assignRate, remark: '' });
  if (type === 'new') return [share('新房负责人', houseUserId, 30), share('买方经纪人', custUserId, 70)];
  // The rates add up to 100, which `assignStatusOf` needs to count the commission as fully split.
  // Without a signer, the 40 goes to the customer's agent.
  return [share('房源维护人', houseUserId, 30), share('客源维护人', custUserId, 30), share('签约人', contractUserId ?? custUserId, 40)];
}

function progressOf({ contractId, createTime, contractDate, paymode, custUserId, houseUserId }: Contract, stage: Stage): Progress {
  const { progressName, steps } = templates[paymode === '一次性付款' ? 1 : 0]!;
  // Counts the steps that are finished, from the front. With five steps, a paid deal has four
  // behind it and the handover still open.
  const done = { finished: steps.length, paid: steps.length - 1, partly: 2, due: 1, signed: 0 }[stage];
  return {
    progressName,
    dutyUserId: 2,
    relevantUserIds: [...new Set([custUserId, houseUserId])],
    steps: steps.map(([stepName, days], position) => ({
      id: contractId * 100 + position,
      stepName,
      transType: 1,
      endDate: dayAfter(contractDate, days),
      remark: '',
      finishTime: position < done ? along(createTime, (0.8 * (position + 1)) / steps.length).slice(0, 10) : undefined,
    })),
  };
}

/**
 * The greatest age in days for each stage, so that a deal just signed is not months old.
 */
const oldestDays = { finished: 150, paid: 70, partly: 40, due: 20, signed: 6 };
const remarks = ['', '', '家具家电按清单交接。', '交接前结清物业费和水电费。'];

/**
 * Joins the type's prefix, two digits each of year and month, and the count padded to four digits,
 * so 7 becomes 0007.
 */
export const contractNoOf = (type: ContractType, day: string, count: number) =>
  `${{ sell: 'MM', rent: 'ZL', new: 'XF' }[type]}${day.replaceAll('-', '').slice(2, 6)}${String(count).padStart(4, '0')}`;

export function seedContracts(): Contract[] {
  const luck = chance(110);
  // `shift` below empties these queues, so no listing or customer lands in two contracts.
  const listings = { sell: listingsOf('sell'), rent: listingsOf('rent') };
  const people = { buy: custsOf('buy'), findRent: custsOf('findRent') };
  return plan.flatMap(({ type, stage }, position): Contract[] => {
    const house = type === 'new' ? undefined : listings[type].shift();
    // Sales and new houses draw from the same queue of buyers, and the sales come first.
    const cust = people[type === 'rent' ? 'findRent' : 'buy'].shift();
    // An entry without the records it needs is skipped, but ids come from the position, so the
    // others still match `plan`.
    if (!cust || (type !== 'new' && !house)) return [];
    const { since, ...terms } = house ? listingTerms(luck, house) : projectTerms(luck);
    // The latest of three bounds: a contract can't precede its listing, its customer or the age
    // limit of its stage.
    const earliest = [since, cust.createTime, daysAgo(oldestDays[stage])].sort().at(-1)!;
    // The inner draw sets the upper end for the outer one, which pulls the times towards
    // `earliest` and leaves room for later events.
    const createTime = between(luck, earliest, between(luck, earliest, now()));
    const contractDate = createTime.slice(0, 10);
    const signer = position % 2 ? cust.serviceUserId! : luck.pick([3, 3, 4]);
    const contract: Contract = {
      ...terms,
      contractId: position + 1,
      corpId: 1,
      type,
      createTime,
      contractDate,
      createUserId: signer,
      contractNo: contractNoOf(type, contractDate, position + 1),
      contractUserId: house && signer,
      custId: cust.custId,
      custUserId: cust.serviceUserId!,
      custList: [party(luck, type === 'rent' ? '承租人' : '产权人', cust.custName, cust.contacts[0]?.tel ?? '')],
      ...(type === 'rent' && { deposit: terms.contractPrice, rentBegin: dayAfter(contractDate, 3), rentEnd: dayAfter(contractDate, 367) }),
      remark: luck.pick(remarks),
      contractFileList: (house ? ['contract', 'deed'] : ['contract']).map((paper) => ({ url: `/files/paper/${paper}.png` })),
      finishTime: stage === 'finished' ? along(createTime, 0.9) : undefined,
      receivables: stage === 'signed' ? [] : receivablesOf(luck, type, terms.contractPrice),
      shares: [],
    };
    // Shares are set once the object exists, because `usualShares` reads the agents from it. Deals
    // at `due` keep an empty list, which the seeded approval can fill.
    if (stage !== 'signed' && stage !== 'due') contract.shares = usualShares(contract);
    if (stage === 'finished' || stage === 'paid') {
      // `usualShares` covers only income type 1, so each other subject gets a single share of 100%
      // for the signer.
      const services = contract.receivables.filter(({ incomeType }) => incomeType !== 1);
      contract.shares.push(
        ...services.map(({ incomeType }) => ({ incomeType, assignType: '其他', userId: signer, assignRate: 100, remark: '' })),
      );
    }
    // Only sales have steps, as the templates describe a transfer of ownership.
    if (type === 'sell' && stage !== 'signed') contract.progress = progressOf(contract, stage);
    return [contract];
  });
}
