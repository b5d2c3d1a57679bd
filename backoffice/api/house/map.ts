/*
 * Turns the ordinary searches for listings and projects into what a map needs: a starting centre,
 * estates with their number of matches, and the listings of one chosen estate. housesFor checks
 * the map right and translates the query, and both the estate counts and the listing pages come
 * from it, so they follow the same filters. Projects take a separate path with a right of their
 * own.
 */
import { endpoints, json, must, ok, type Fields } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { switchesOf } from '../../world/corp/configs';
import { zones } from '../../world/estate/places';
import { sections } from '../../world/estate/sections';
import { findHouses } from '../../world/house/query';
import { rowFor } from '../../world/house/rows';
import { houseTags } from '../../world/house/tags';
import { findNewHouses } from '../../world/newHouse/query';
import { houseVisitRights, may } from '../../world/staff/rights';
import type { Staff } from '../../world/staff/staff';

type Place = { longitude: number; latitude: number };

const mayUseMap = (user: Staff) => must(may(user, 'findHouseInTheMap'), '你没有地图找房的权限', 80);

/**
 * Bounds may arrive as text, hence Number. The edges count as inside. A missing bound becomes NaN,
 * which fails each comparison, so no place matches.
 */
const inRegion =
  ({ minLongitude, maxLongitude, minLatitude, maxLatitude }: Fields) =>
  ({ longitude, latitude }: Place) =>
    longitude >= Number(minLongitude) &&
    longitude <= Number(maxLongitude) &&
    latitude >= Number(minLatitude) &&
    latitude <= Number(maxLatitude);

/** The map has other names for some query keys than the list. Its orders 1 and 8 mean the default order. */
function housesFor(user: Staff, { roomRangeList, tagList, tagIntersection, orderBy, bizType = 'sell', section, ...query }: Fields) {
  mayUseMap(user);
  // The fixed keys stand after the spread, so a status or searchType sent by the client cannot
  // replace them. An order from 2 to 7 is passed on; a missing one becomes NaN, fails both
  // comparisons and ends as '0'.
  return findHouses(user, {
    ...query,
    bizType,
    status: '有效',
    roomRanges: roomRangeList,
    pcTagRanges: tagList,
    pcTagIntersection: tagIntersection,
    searchType: '精确小区',
    searchStr: section,
    orderBy: Number(orderBy) > 1 && Number(orderBy) < 8 ? orderBy : '0',
  }).found;
}

/** The place with the most others around it. */
function busiest(places: Place[]) {
  // Distance is measured in plain degrees. Each place also counts itself, which adds one to all of
  // them and leaves the ranking unchanged.
  const around = (one: Place) =>
    places.filter((other) => Math.hypot(one.longitude - other.longitude, one.latitude - other.latitude) < 0.02).length;
  // The copy keeps the caller's array in its order, since sort works in place. With no places at
  // all the first zone serves as centre, so at least one zone must exist.
  const { longitude, latitude } = [...places].sort((one, other) => around(other) - around(one))[0] ?? zones.all()[0]!;
  return { longitude, latitude };
}

/** Listings and projects by place. */
export default endpoints({
  '/house/map-init-data.json': ({ user }) => {
    mayUseMap(user);
    const { usePublicMode, usePrivateMode, useRushMode } = switchesOf(user.corpId);
    // Sale and rent share this list; rent leaves out two of the tags.
    const tags = houseTags.map(({ tag, tagType }) => ({ tag, tagType }));
    return ok({
      data: {
        auth: { sell: houseVisitRights(user, 'Sell'), rent: houseVisitRights(user, 'Rent'), visitHouseNew: may(user, 'visitHouseNew') },
        sellTags: tags,
        rentTags: tags.filter(({ tag }) => !['满五唯一', '急售'].includes(tag)),
        openTypeAuth: { usePublicMode, usePrivateMode, useRushMode },
      },
    });
  },

  '/house/get-center-coordinate.json': () => ok(busiest(sections.all())),
  '/houseNew/get-center-coordinate.json': ({ user }) => ok(busiest(findNewHouses(user, {}))),

  '/house/list-map-section.json': json(({ data, user }) => {
    const found = housesFor(user, data);
    // Listings are matched to estates by name, not by id, so section and sectionName have to be
    // spelled alike. The average price is withheld when the map shows rents.
    const counted = sections.find(inRegion(data)).map(({ sectionId, sectionName, avgPrice, buildYear, longitude, latitude }) => ({
      sectionId,
      sectionName,
      buildYear,
      longitude,
      latitude,
      houseCount: found.filter(({ section }) => section === sectionName).length,
      avgPrice: data.bizType === 'rent' ? undefined : avgPrice,
    }));
    // Estates without a matching listing get no marker.
    return ok({ data: counted.filter(({ houseCount }) => houseCount) });
  }),

  '/houseNew/list-map-section.json': json(({ data, user }) => {
    must(may(user, 'visitHouseNew'), '你没有查看新房的权限', 80);
    // The project search knows the room filter as layouts. The region is applied afterwards to the
    // coordinates of the projects themselves.
    return ok({ data: findNewHouses(user, { ...data, layouts: data.roomRangeList }).filter(inRegion(data)) });
  }),

  '/house/list-map-house.json': json(({ data, user }) => {
    // The estate becomes the search text in housesFor; without it the search would not be narrowed
    // to one estate.
    must(data.section, '请选择小区');
    const page = pageOf(housesFor(user, data), data);
    return ok({ data: { ...page, records: page.records.map((house) => rowFor(user, house)) } });
  }),
});
