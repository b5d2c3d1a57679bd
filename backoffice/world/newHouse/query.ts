/*
 * Searches the new-house projects for a user's company. Each entry of filters turns one query
 * field into a test on a project, fitting combines them, and findNewHouses adds the company check
 * and the order.
 */
import type { Fields } from '../../frame/endpoints';
import { fitting, sharing, type Filters } from '../../frame/query';
import { newHouses, type NewHouse } from './newHouses';
import type { Staff } from '../staff/staff';

/**
 * Tests whether two ranges overlap, not whether one contains the other: 90 to 120 fits a project
 * of 78 to 100. A missing bound leaves that side open.
 */
const sizeFits = ({ minArea, maxArea }: NewHouse, areaBegin?: unknown, areaEnd?: unknown) =>
  maxArea >= Number(areaBegin || 0) && minArea <= Number(areaEnd || Infinity);

const filters: Filters<NewHouse> = {
  section: (text: string) => (house) => house.section.includes(text),
  houseTypes: sharing('houseType'),
  layouts: sharing('layout'),
  status: sharing('status'),
  cooperationStatus: (asked) => (house) => house.cooperationStatus === Number(asked),
  distributionStatus: (asked) => (house) => house.distributionStatus === String(asked),
  // The two bounds are tested separately, yet both hold exactly when the ranges overlap.
  areaBegin: (asked) => (house) => sizeFits(house, asked),
  areaEnd: (asked) => (house) => sizeFits(house, 0, asked),
  // The ranges are alternatives, so one overlap is enough.
  areaRangeList: (ranges: { areaBegin: string; areaEnd: string }[]) => (house) =>
    ranges.some(({ areaBegin, areaEnd }) => sizeFits(house, areaBegin, areaEnd)),
  totalPriceBegin: (asked) => (house) => house.totalPrice >= Number(asked),
  totalPriceEnd: (asked) => (house) => house.totalPrice <= Number(asked),
  unitPriceBegin: (asked) => (house) => house.unitPrice >= Number(asked),
  unitPriceEnd: (asked) => (house) => house.unitPrice <= Number(asked),
  // A place without a districtId stands for its whole city.
  districtList: (places: { cityId: unknown; districtId: unknown }[]) => (house) =>
    places.some(({ cityId, districtId }) => house.cityId === Number(cityId) && (!districtId || house.districtId === Number(districtId))),
};

/**
 * Each key is sorted ascending, so the negated ones put the newest or dearest first.
 */
const orders: Record<string, (house: NewHouse) => number> = {
  '0': (house) => -Date.parse(house.createTime),
  '1': (house) => -house.totalPrice,
  '2': (house) => house.totalPrice,
  '3': (house) => -house.unitPrice,
  '4': (house) => house.unitPrice,
  '5': (house) => -Date.parse(house.openTime),
  '6': (house) => Date.parse(house.openTime),
};

/** The projects that fit a query, those that the company has pinned first. */
export function findNewHouses(user: Staff, query: Fields) {
  const fits = fitting(filters, query, user);
  // An unknown or missing orderBy falls back to the newest createTime first.
  const place = orders[String(query.orderBy)] ?? orders['0']!;
  return newHouses
    .find((house) => (house.corpId ?? user.corpId) === user.corpId && fits(house))
    .sort((one, other) => other.top - one.top || place(one) - place(other));
}
