/*
 * Seeds two saved filters of user 3, one for sales and one for rentals. A filter is kept as JSON
 * text, so the compiler does not check its fields and a reader has to parse it first.
 */
import { table } from '../../frame/table';

/** A filter that a member of staff keeps under a short name, for one kind of list. */
interface SavedSearch {
  id: number;
  userId: number;
  /** "house-sell", "cust-buy" … */
  type: string;
  name: string;
  /** The filter as JSON. */
  content: string;
}

/**
 * Both seeds write this object into their JSON, so each holds its own copy and a change here
 * reaches both only when they are seeded.
 */
const scope = {
  scopeName: '全公司',
  custRangeAuth: '维护人',
  houseRangeUserType: 1,
  houseRangeType: '按管理权限',
  houseRangeDeptList: '',
  houseRangeUser: '',
  houseRangeAuth: 127,
};

/**
 * The orderBy values are keys of the table in orders.ts: "3" puts the lowest price first, "0" the
 * latest hangTime.
 */
export const savedSearches = table<SavedSearch>('id', () => [
  {
    id: 1,
    userId: 3,
    type: 'house-sell',
    name: '武林三房',
    content: JSON.stringify({
      houseTypeRanges: ['住宅'],
      zone: [{ districtName: '拱墅区', zoneName: '武林' }, { districtName: '上城区' }],
      huxingRanges: { roomRanges: ['3'], hallRanges: [], toiletRanges: [], balconyRanges: [] },
      totalPrice: { begin: '300', end: '900' },
      status: '有效',
      orderBy: '3',
      scope,
    }),
  },
  {
    id: 2,
    userId: 3,
    type: 'house-rent',
    name: '整租两居',
    content: JSON.stringify({
      houseTypeRanges: ['住宅'],
      huxingRanges: { roomRanges: ['2'], hallRanges: [], toiletRanges: [], balconyRanges: [] },
      totalPrice: { begin: '', end: '8000', unit: '元/月' },
      rentType: '整租',
      status: '有效',
      orderBy: '0',
      scope,
    }),
  },
]);
