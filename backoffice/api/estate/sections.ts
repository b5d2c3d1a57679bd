/*
 * Serves the estate dictionary: places, estates, their pictures and layouts, their buildings down
 * to the single room, and the houses on offer in them. Requests that name an estate mostly pass
 * through sectionOf, and the stored record it returns supplies the ids and texts of the answer.
 * Houses come from housesIn, which also takes the user, so counts, newest rows and room listings
 * are worked out for the person who asks. Nothing here writes to a table.
 */
import { daysAgo } from '../../frame/dates';
import { endpoints, json, must, ok, open, type Fields } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { pick } from '../../frame/pick';
import { recordsOf, textOf } from '../../frame/query';
import { words } from '../../frame/words';
import { districts, homeCity, zones } from '../../world/estate/places';
import { blocks, rooms, units } from '../../world/estate/rooms';
import { housesIn, listingOf } from '../../world/estate/sectionHouses';
import { sectionLayouts, sectionPhotos } from '../../world/estate/sectionMedia';
import { sectionOf, sections, sectionsLike, type Section } from '../../world/estate/sections';
import type { BizType, House } from '../../world/house/houses';
import type { Staff } from '../../world/staff/staff';

/**
 * Keyed by the number the request sends as filter. 2 and 4 are opposites, as are 3 and 5, so each
 * pair splits the estates without overlap. A latitude of 0 counts as missing.
 */
const filters: Record<string, ((section: Section) => boolean) | undefined> = {
  1: ({ flag }) => flag === 1,
  2: ({ latitude }) => !latitude,
  3: ({ blockRule }) => blockRule !== '1',
  4: ({ latitude }) => !!latitude,
  5: ({ blockRule }) => blockRule === '1',
};

/**
 * Each comparison sorts upwards; sectionsFor flips the sign for a descending order. The keys
 * double as the names of the request fields, so renaming one breaks the sorting that the client
 * asks for.
 */
const orders: Record<string, (one: Section, other: Section) => number> = {
  orderBySectionSpell: (one, other) => one.sectionName.localeCompare(other.sectionName, 'zh'),
  orderByBuildYear: (one, other) => one.buildYear - other.buildYear,
  orderByAvgPrice: (one, other) => one.avgPrice - other.avgPrice,
};

/**
 * Filters first and sorts afterwards. What is left in sorting after the named fields are taken out
 * is searched for the name of an order.
 */
function sectionsFor({ positionIn: places, filter, sectionType, ...sorting }: Fields) {
  const positionIn = recordsOf(places);
  // Without places every estate lies in the range. A place with only a district covers all its
  // zones.
  const liesIn = ({ district, zone }: Section) =>
    !positionIn.length || positionIn.some(({ districtName, zoneName }) => districtName === district && (!zoneName || zoneName === zone));
  // An unknown or missing filter finds no function, and the fallback to true then keeps the estate
  // instead of emptying the list.
  const found = sections.find(
    (section) => liesIn(section) && section.sectionType.includes(textOf(sectionType)) && (filters[textOf(filter)]?.(section) ?? true),
  );
  // At most one order applies. If a request carries several, the one declared first in orders
  // wins, whatever their sequence in the request.
  const key = Object.keys(orders).find((name) => sorting[name]);
  // Only the exact value DESC reverses; another non-empty value sorts upwards. With average prices
  // of 30000 and 50000 the comparison gives -20000, DESC turns it into 20000, and 50000 comes
  // first.
  return key ? found.sort((one, other) => orders[key]!(one, other) * (sorting[key] === 'DESC' ? -1 : 1)) : found;
}

/**
 * Looks the estate up first, so housesIn gets the stored id and not the raw value from the
 * request. Only houses with the status 有效 count, which keeps the totals of the detail page in line
 * with the rows of shownRows.
 */
const offeredIn = (user: Staff, sectionId: unknown, bizType: BizType) =>
  housesIn(user, sectionOf(sectionId).sectionId).filter((house) => house.status === '有效' && house.bizType === bizType);

const rowFields = words(
  'houseId bizType section houseImg price priceUnit unitPrice room hall area towards keyStatus period uniq trustType sellPoint',
);

/**
 * A house without a title of its own gets one from its estate, decoration and room count, with
 * empty parts dropped. Three rooms give 3居室; a room count of 0 or none gives the house type
 * instead. The house counts as new while its hangTime lies after the moment seven days ago.
 */
const shownRow = (house: House) => ({
  ...pick(house, ...rowFields),
  portalTitle:
    house.portalTitle || [house.section, house.decoration, house.room ? `${house.room}居室` : house.houseType].filter(Boolean).join(' '),
  isNew: house.hangTime > daysAgo(7),
  img: !!house.houseImg,
});

/** The estate's page shows the newest three. */
const shownRows = (found: House[]) =>
  found
    .sort((one, other) => other.hangTime.localeCompare(one.hangTime))
    .slice(0, 3)
    .map(shownRow);

/** Replaces the external page with the 360° view of an estate. */
const tourPage = `<!doctype html><html lang="zh"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>小区全景</title>
<style>body{margin:0;height:100vh;background:url(/files/photo/garden/7.jpg) 0/auto 100%;animation:turn 60s linear infinite}
@keyframes turn{to{background-position:-150vh}}.EM_MENU_LIST{position:fixed;top:16px;right:12px;width:48px}</style><div class="EM_MENU_LIST"></div></html>`;

/** The estate dictionary. */
export default endpoints({
  '/district/listDistrict.json': () => ok({ data: districts.find(({ cityId }) => cityId === homeCity) }),
  '/zone/searchZoneList.json': ({ data }) =>
    ok({
      data: zones
        .find((zone) => zone.districtName === data.districtName)
        .map(({ zoneId, zoneName }) => ({ zoneId, zoneName, district: data.districtName })),
    }),

  '/section/list.json': json(({ data }) => ok({ data: pageOf(sectionsFor(data), data) })),
  '/section/list-by-name.json': ({ data }) => ok({ data: pageOf(sectionsLike(data.sectionName), data) }),

  '/section/detailSection.json': ({ data: { sectionId }, user }) =>
    ok({
      data: sectionOf(sectionId),
      bizTypeMap: { sell: offeredIn(user, sectionId, 'sell').length, rent: offeredIn(user, sectionId, 'rent').length },
      newKeHouse: true,
    }),

  // Every third estate has a tour.
  '/section/sectionImgList.json': ({ data, headers }) => {
    const section = sectionOf(data.sectionId);
    // Estates 1, 4 and 7 leave a remainder of 1 and get a link; 2, 3, 5 and 6 get none. The link
    // leads to the tour page served by the next endpoint, so the two paths must change together.
    const vr = section.sectionId % 3 === 1 ? `http://${headers.host}/api/sectionTour.html` : undefined;
    return ok({ data: { vr, list: sectionPhotos(section) } });
  },
  '/sectionTour.html': open(() => tourPage),

  '/section/get-section-house-data.json': ({ data: { sectionId }, user }) =>
    ok({ data: { sellList: shownRows(offeredIn(user, sectionId, 'sell')), rentList: shownRows(offeredIn(user, sectionId, 'rent')) } }),

  '/section/sectionLayoutList.json': ({ data }) => ok({ data: sectionLayouts(sectionOf(data.sectionId)) }),

  '/section/get-xcx-url-link.json': ({ data, headers }) =>
    ok({ data: `http://${headers.host}/api/xcxJump.html?sectionId=${sectionOf(data.sectionId).sectionId}` }),

  '/section/get-share-url.json': ({ data, headers }) => {
    const { sectionId, sectionName, remark, imgUrl } = sectionOf(data.sectionId);
    return ok({
      data: {
        url: `http://${headers.host}/files/portal.html?sectionId=${sectionId}`,
        title: sectionName,
        description: remark,
        thumb_url: imgUrl,
      },
    });
  },

  '/section/list-blocks.json': ({ data }) => ok({ data: { blocks: blocks.find(({ sectionId }) => sectionId === Number(data.sectionId)) } }),

  '/section/list-units-and-cells.json': ({ data, user }) => {
    // The estate's id is taken from the block, so the listings fetched with it belong to the same
    // estate as the rooms.
    const { blockId, sectionId } = must(blocks.get(data.blockId), '该楼栋不存在');
    // Fetched once here and handed to listingOf for each room, which saves a search through the
    // houses per room.
    const listings = housesIn(user, sectionId);
    const own = units.find((unit) => unit.blockId === blockId);
    const cellsOf = (unitId: number) =>
      rooms
        .find((room) => room.unitId === unitId)
        .map((room) => ({ id: room.id, cellNo: room.cellNo, floor: room.floor, house: listingOf(room, listings) }));
    // A block with a single unit reports no units, yet its rooms are still in cellMap under that
    // unit's id. A client therefore has to read the map even when the list of units is empty.
    return ok({
      data: { units: own.length > 1 ? own : [], cellMap: Object.fromEntries(own.map(({ unitId }) => [unitId, cellsOf(unitId)])) },
    });
  },

  '/section/get-cell-detail.json': ({ data }) => {
    const room = must(rooms.get(data.cellId), '该房号不存在');
    // Later spreads win: where block, unit and room share a field name, the room's value is the
    // one that is sent. The estate's name is added last.
    return ok({
      data: { ...blocks.get(room.blockId), ...units.get(room.unitId), ...room, section: sectionOf(room.sectionId).sectionName },
    });
  },
});
