/*
 * Feeds the listings tab with its rights and settings, the search results, and suggestions for
 * estates, addresses, buildings and units. The result page, the count and the estate suggestions
 * all go through findHouses, so they share its filters. Building and unit numbers are instead read
 * directly from the company's listings in the named estates. They are sorted as numbers, so 2
 * comes before 10.
 */
import { endpoints, json, must, ok, type Fields } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { pick } from '../../frame/pick';
import { listOf, textOf } from '../../frame/query';
import { switchesOf } from '../../world/corp/configs';
import { fieldMapOf } from '../../world/house/fields';
import { findHouses } from '../../world/house/query';
import { rowFor } from '../../world/house/rows';
import { houses, type BizType, type House, type HouseType } from '../../world/house/houses';
import { houseTags } from '../../world/house/tags';
import { houseVisitRights, may } from '../../world/staff/rights';
import { rangesOf } from '../../world/staff/scopes';
import type { Staff } from '../../world/staff/staff';

/** The building or unit numbers of these listings, each once, in numeric order. */
const numbersAmong = (found: House[], field: 'blockNo' | 'unitNo', { keyword = '' }: Fields) =>
  [...new Set(found.map((house) => house[field] ?? ''))]
    .filter((number) => number.includes(textOf(keyword)) && number)
    .sort((one, other) => one.localeCompare(other, 'zh', { numeric: true }));

/**
 * Matches whole estate names within the user's company, with no filter on status or kind. The unit
 * list then narrows the result by blockNo if one was sent; without it, units of all buildings are
 * mixed.
 */
const inSections = (user: Staff, sections: unknown) => {
  const names = listOf(sections);
  return houses.find(({ corpId, section }) => corpId === user.corpId && names.includes(section));
};

/**
 * The greatest number of suggestions in one answer, not a length of text.
 */
const longestSuggestion = 20;

/** The listings tab: what it offers, what it finds, and what it suggests while the user types. */
export default endpoints({
  '/auth/visitSomePhoneModule.json': ({ user }) => ok({ visitSomeModuleFromPhone: may(user, 'visitSomeModuleFromPhone') }),

  '/house/get-house-list-init-data.json': ({ user }) => {
    const switches = switchesOf(user.corpId);
    // In config the company switches are spread first, so the fixed values after them win over
    // switches of the same name.
    return ok({
      auth: { sell: houseVisitRights(user, 'Sell'), rent: houseVisitRights(user, 'Rent') },
      mapAuth: { findHouseInTheMap: may(user, 'findHouseInTheMap') },
      houseNewAuth: { addHouseNew: may(user, 'addHouseNew'), visitHouseNew: may(user, 'visitHouseNew') },
      openTypeAuth: pick(switches, 'usePrivateMode', 'usePublicMode', 'useRushMode'),
      config: {
        ...switches,
        enableSellHouseGradualDrop: false,
        enableRentHouseGradualDrop: false,
        quickAddSellHouse: true,
        quickAddRentHouse: true,
        houseDefaultOrder: '按最新挂牌时间排序',
        houseNewDistributionAvailable: true,
      },
    });
  },

  '/house/list-user-range.json': ({ user }) => ok({ rangeList: rangesOf(user) }),

  '/field-config/get-field-map-with-tags.json': ({ data }) =>
    ok({
      fieldMap: fieldMapOf(data.bizType as BizType, listOf(data.houseTypeRanges) as HouseType[]),
      tags: { optionList: houseTags.map(({ tag, tagType }) => ({ tag, tagType })) },
    }),

  '/house/pc-list-by-condition.json': json(({ data, user }) => {
    // hidden counts listings that a search by door number left out; the answer turns it into a
    // tip, which is empty when the count is 0.
    const { found, hidden } = findHouses(user, data);
    const page = pageOf(found, data);
    // Rows are built after paging, so rowFor runs just for the listings on this page. `empty`
    // tells whether the company has no listing at all: a search without results still gives false
    // if there are others.
    return ok({
      page: { ...page, records: page.records.map((house) => rowFor(user, house)) },
      data: {
        searchByPrivateCellTip: hidden ? `另有${hidden}套其他门店的私盘，不支持按房号搜索` : '',
        empty: !houses.first(({ corpId }) => corpId === user.corpId),
      },
    });
  }),

  '/house/count-house-list.json': json(({ data, user }) => ok({ data: findHouses(user, data).found.length })),

  // Estates first. If none is found, the addresses that contain the text.
  '/house/list-section-or-address.json': json(({ data, user }) => {
    const text = String(must(data.searchStr, '请输入搜索内容'));
    // The status is fixed to 全部, so the suggestions do not depend on the status chosen in the
    // list.
    const search = (searchType: string) =>
      findHouses(user, { bizType: data.bizType, houseTypeRanges: data.houseType, status: '全部', searchStr: text, searchType }).found;
    function suggest(found: House[], field: 'section' | 'address') {
      // Keyed by name, so many listings in one estate give one suggestion. A Map keeps the place
      // of the first listing but the values of the last, so district and zone come from the last
      // one found. With 25 different names, the first 20 are returned.
      const byName = new Map<string, House>();
      for (const house of found) if (house[field]) byName.set(house[field], house);
      return [...byName.values()]
        .slice(0, longestSuggestion)
        .map(({ section, address, district, zone }) => ({ section, address: field === 'section' ? `${district} · ${zone}` : address }));
    }
    // The address search runs only if this list is empty, and searchType tells the client which of
    // the two it received.
    const sections = suggest(search('小区'), 'section');
    return ok({
      data: sections.length ? { searchType: '小区', list: sections } : { searchType: '地址', list: suggest(search('地址'), 'address') },
    });
  }),

  '/house/list-blockNo-by-section.json': ({ data, user }) => ok({ data: numbersAmong(inSections(user, data.section), 'blockNo', data) }),

  '/house/list-unitNo-by-section-and-blockNo.json': ({ data, user }) =>
    ok({
      data: numbersAmong(
        inSections(user, data.section).filter(({ blockNo }) => !data.blockNo || blockNo === data.blockNo),
        'unitNo',
        data,
      ),
    }),
});
