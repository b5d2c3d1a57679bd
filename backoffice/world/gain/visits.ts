/*
 * Makes up the portal visits behind each lead's counters and turns them into rows for lists.
 * Seeding first chooses the distinct pages that a lead has seen, then spreads the visits over
 * them. Readers take a set of leads to visitsOf and pass each result to describeVisit, which looks
 * the page and the lead up afresh, so a row shows their present data.
 */
import { between } from '../../frame/dates';
import { chance, type Chance } from '../../frame/random';
import { table } from '../../frame/table';
import { custs } from '../cust/custs';
import { houses } from '../house/houses';
import { newHouses } from '../newHouse/newHouses';
import { staff } from '../staff/staff';
import { leads, type Lead } from './leads';

/** A lead has opened a page of the company's portal. */
export interface Visit {
  id: number;
  portalShareUserId: number;
  /** 1 a listing, 2 a new-house project. */
  type: 1 | 2;
  /**
   * A houseId in houses for type 1, in newHouses for type 2. The two must not be mixed up, so read
   * it together with type.
   */
  bizId: number;
  /** They have chosen to follow it. */
  collected: boolean;
  network: string;
  /** The model of their phone. */
  phone: string;
  createTime: string;
}

/** The numbers of visits and homes are those of the lead. The homes have prices near the customer's budget. */
function seedVisitsOf(luck: Chance, lead: Lead): Omit<Visit, 'id'>[] {
  const cust = custs.get(lead.custId);
  // Leads without a customer count as buyers.
  const bizType = cust?.bizType === 'findRent' ? 'rent' : 'sell';
  const budget = cust?.priceEnd ?? luck.int(200, 600);
  // Nearest price first: with a budget of 300, a listing at 280 comes before one at 350. Listings
  // created after the lead's last visit are left out, as nobody could have opened them.
  const listings = houses
    .find(
      (house) =>
        house.corpId === lead.corpId && house.bizType === bizType && house.houseType === '住宅' && house.status === '有效' && !house.seal,
    )
    .filter(({ createTime }) => createTime <= lead.visitTime)
    .sort((one, other) => Math.abs(one.price - budget) - Math.abs(other.price - budget));
  // A project without a corpId takes the lead's own, so it belongs to every company.
  const projects = newHouses.find(({ corpId = lead.corpId }) => corpId === lead.corpId);
  // For buyers, positions 3, 7 and so on become projects. With six projects, lead 5 at position 3
  // gets number (5 + 3) % 6 = 2. At least one project must exist for that.
  const seen = listings.slice(0, lead.houseTimes).map(({ houseId }, position) => ({
    ...(bizType === 'sell' && position % 4 === 3
      ? { type: 2 as const, bizId: projects[(lead.id + position) % projects.length]!.houseId }
      : { type: 1 as const, bizId: houseId }),
    collected: luck.odds(35),
  }));
  const phone = luck.pick(['iPhone 15', 'HUAWEI Mate 60', 'Xiaomi 14', 'OPPO Find X7']);
  // With 3 pages and 5 visits, the first three visits open each page once and the last two return
  // to one of them, without repeating the follow mark. Without pages there are no visits, so pick
  // never gets an empty list. Position 0 carries the lead's visitTime, which keeps the latest
  // visit in step with the lead.
  return Array.from({ length: seen.length && lead.visitTimes }, (_, position) => ({
    ...(seen[position] ?? { ...luck.pick(seen), collected: false }),
    portalShareUserId: lead.id,
    phone,
    network: luck.pick(['WiFi', '5G', '4G']),
    createTime: position ? between(luck, lead.createTime, lead.visitTime) : lead.visitTime,
  }));
}

/**
 * Ids are given after all leads' visits are joined, so they are unique across leads.
 */
const visits = table<Visit>('id', () => {
  const luck = chance(181);
  return leads
    .all()
    .flatMap((lead) => seedVisitsOf(luck, lead))
    .map((visit, index) => ({ id: index + 1, ...visit }));
});

/** The newest first. */
export const visitsOf = (visitors: Lead[]) =>
  visits
    .find(({ portalShareUserId }) => visitors.some(({ id }) => id === portalShareUserId))
    .sort((one, other) => other.createTime.localeCompare(one.createTime));

function pageSeen({ type, bizId }: Visit) {
  const listing = type === 1 && houses.get(bizId);
  if (listing) {
    const { section, portalTitle, houseImg, price, priceUnit, area, bizType, houseType } = listing;
    return { sectionName: section, title: portalTitle, cover: houseImg, price, priceUnit, area, bizType, houseType };
  }
  const project = type === 2 ? newHouses.get(bizId) : undefined;
  // Projects bring no title, area or houseType, so callers must allow for their absence.
  return { sectionName: project?.section, cover: project?.img, price: project?.unitPrice, priceUnit: '元/m²', bizType: 'new' };
}

/** A visit as lists show it. */
export function describeVisit(visit: Visit) {
  const { type, bizId, network, phone, createTime } = visit;
  const lead = leads.get(visit.portalShareUserId);
  const page = pageSeen(visit);
  return {
    type,
    bizId,
    houseId: bizId,
    network,
    phone,
    createTime: createTime.slice(0, 16),
    ...page,
    houseImg: page.cover,
    from: lead?.from,
    avatar: lead?.headImg,
    shareUserName: staff.get(lead?.shareUserId)?.userName,
  };
}
