/*
 * Lists offers and requests gathered from outside, and lets each company mark them for itself. A
 * list request goes through inCity, matches, sorting and paging, and only the entries left are
 * turned into rows by rowOf. The marks are read with tagOf and written with setTag, both by
 * company, so one company's mark does not show up as another's. Both writing endpoints go through
 * unconverted first, so an entry that the company has taken over keeps its mark.
 */
import { endpoints, json, must, ok, type Fields } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { listOf, recordsOf, textOf } from '../../frame/query';
import { corps } from '../../world/corp/corps';
import { cities } from '../../world/estate/places';
import { gathered, gatheredOf, setTag, tagNames, tagOf, unconverted, type Gathered } from '../../world/gather/gathered';
import { may } from '../../world/staff/rights';
import type { Staff } from '../../world/staff/staff';

/**
 * Keeps the first occurrence of each value, so the lists follow the order of the gathered entries.
 */
const distinct = <Value>(values: Value[]) => [...new Set(values)];

/**
 * The city is required. The check stands inside the test, but it does not depend on the entry, so
 * a missing city is refused at the first one.
 */
const inCity = (cityId: unknown) => gathered.find((entry) => entry.cityId === Number(must(cityId, '请选择城市')));

/**
 * The short form of an entry, shared by list and detail so that both show the same price and mark.
 * The user is needed only for the company's mark.
 */
function rowOf(user: Staff, entry: Gathered) {
  const { id, bizType, houseType, title, districtName, area, caseName, rooms, halls, buildArea, price, createTime, updateTime } = entry;
  // Prices for sale are in units of 10,000 and rents are per month. A flat of 100 square metres
  // for 300 gives 3,000,000 / 100 = 30000 each; a rent of 4500 for 90 gives 50. A price of 0 is
  // shown as 面议.
  const isSale = bizType === 'sell' || bizType === 'wantSell';
  return {
    id,
    bizType,
    houseType,
    title,
    districtName,
    area,
    caseName,
    buildArea,
    price,
    createTime,
    updateTime,
    room: rooms && `${rooms}室${halls}厅`,
    priceStr: price ? `${price}${isSale ? '万' : '元/月'}` : '面议',
    unitPrice: Math.round((price * (isSale ? 10_000 : 1)) / buildArea),
    tagType: tagOf(entry, user.corpId),
  };
}

/**
 * Without bounds everything passes, even a value of 0. As soon as one bound is set, 0 means
 * unknown and is left out. Both ends are included: from 80 with no end keeps 80 and 200 but not
 * 79.
 */
const within = (value: number, begin: unknown, end: unknown) =>
  !(begin || end) || (value > 0 && value >= Number(begin || 0) && value <= Number(end || Infinity));

/**
 * An empty choice means no restriction, which is why the list filters need no special case for
 * fields that were not sent.
 */
const among = <Choice>(chosen: Choice[], test: (choice: Choice) => boolean) => !chosen.length || chosen.some(test);

/** Entries with a mark that `filterType` names are not listed. */
const isLeftOut = (user: Staff, query: Fields, entry: Gathered) => {
  const tag = tagOf(entry, user.corpId);
  // Mark 0 is a real mark, so the test is for undefined; testing for a falsy value would let
  // entries marked 0 slip through the filter.
  const name = tag === undefined ? undefined : tagNames[tag];
  return !!name && listOf(query.filterType).includes(name);
};

/**
 * Takes the user and query first and returns the test for single entries. All conditions must
 * hold. Rooms are capped at 6, so the choice 6 also finds a house with eight, and an entry without
 * a room count is treated as 0.
 */
const matches = (user: Staff, query: Fields) => (entry: Gathered) =>
  entry.bizType === query.bizType &&
  ((query.searchType === 'title' ? entry.title : entry.caseName) ?? '').includes(textOf(query.searchStr)) &&
  among<Fields>(
    recordsOf(query.positionIn),
    ({ districtName, zoneName }) => districtName === entry.districtName && (!zoneName || zoneName === entry.area),
  ) &&
  among(listOf(query.houseTypeRanges), (use) => use === entry.houseType) &&
  among(listOf(query.roomRanges), (rooms) => Number(rooms) === Math.min(entry.rooms ?? 0, 6)) &&
  within(entry.buildArea, query.areaBegin, query.areaEnd) &&
  within(entry.price, query.totalPriceBegin, query.totalPriceEnd) &&
  !isLeftOut(user, query, entry);

/** The mark "已售" or "已租". A broker may set it, or "中介" or "无意向". */
const gone: Record<string, number | undefined> = { sell: 3, rent: 4 };

/** Listings gathered from outside portals. */
export default endpoints({
  '/gatherData/get-gather-list-init-data.json': ({ user }) => {
    const cityList = distinct(gathered.all().map(({ cityId }) => cityId)).map((cityId) => ({
      cityId,
      cityName: cities.get(cityId)!.cityName,
    }));
    // Starts with the company's own city, or with the first in the list if nothing was gathered
    // there.
    return ok({ data: { cityList, defaultCity: cityList.find(({ cityId }) => cityId === corps.get(user.corpId)!.cityId) ?? cityList[0] } });
  },

  '/gatherData/get-gather-list-district.json': ({ data }) => {
    // The districts come from all entries of the city, the zones only from those in the chosen
    // district. Both lists thus offer only places that have entries.
    const entries = inCity(data.cityId);
    const zones = entries.filter(({ districtName }) => districtName === data.district).map(({ area }) => area);
    return ok({
      districtList: distinct(entries.map(({ districtName }) => districtName)).map((districtName) => ({ districtName })),
      zoneList: data.district && distinct(zones).map((zoneName) => ({ zoneName })),
    });
  },

  '/gatherData/list-gather-data-by-conditions.json': json(({ data, user }) => {
    const time = String(data.orderBy) === '1' ? 'createTime' : 'updateTime';
    // Filtering makes a new array, so sorting it in place does not disturb the table. The times
    // are compared as text, newest first.
    const found = inCity(data.cityId)
      .filter(matches(user, data))
      .sort((one, other) => other[time].localeCompare(one[time]));
    // The page size is fixed at 30; a size in the request has no effect.
    const page = pageOf(found, { current: data.current, size: 30 });
    return ok({ page: { ...page, records: page.records.map((entry) => rowOf(user, entry)) } });
  }),

  '/gatherData/list-gather-section.json': ({ data }) =>
    ok({ data: distinct(inCity(data.cityId).map(({ caseName }) => caseName)).filter((name) => name?.includes(textOf(data.section))) }),

  '/gatherData/get-gather-detail.json': ({ data, user }) => {
    const entry = gatheredOf(data.id);
    const { floor, totalFloor, toward, fitType, tel, description, imgList } = entry;
    return ok({
      data: { ...rowOf(user, entry), floor: floor && `${floor}/${totalFloor}层`, toward, fitType, tel },
      detail: { description, imgList },
    });
  },

  '/gatherData/mark-gather-data.json': ({ data, user }) => {
    const entry = unconverted(data.gatherId, user.corpId);
    // A sale may get 1, 5 or 3 and a rental 1, 5 or 4. For the wanted kinds gone holds nothing,
    // which leaves 1 and 5. Mark 0 is refused for all, as it stands for an entry taken into the
    // system.
    must([1, 5, gone[entry.bizType]].includes(Number(data.type)), '标记类型不正确');
    setTag(entry, user.corpId, Number(data.type));
  },

  '/gatherData/clear-gather-tag-data.json': ({ data, user }) => {
    // Calling setTag without a mark is what clears the company's own one.
    setTag(unconverted(data.gatherId, user.corpId), user.corpId);
  },

  '/auth/get-quickAddHouse-auth.json': ({ user }) =>
    ok({ data: { quickAddSellHouse: may(user, 'addSellHouse'), quickAddRentHouse: may(user, 'addRentHouse') } }),

  // The counts of the whole country.
  '/gatherData/get-velmora-statistics-data.json': () => ok({ data: { coreNetNum: 86, trueHouseNum: 2_468_013, fakeHouseNum: 357_920 } }),
});
