/*
 * Serves districts, zones and schools for search filters. Districts come from the home city or
 * from a city given by id, zones repeat their district's name as district for the caller, and
 * schools are paged, with all types included if none is sent.
 */
import { endpoints, ok } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { districts, homeCity, zones } from '../../world/estate/places';
import { schools } from '../../world/estate/schools';

export default endpoints({
  '/dict/getDistrict': () => districts.find(({ cityId }) => cityId === homeCity),

  '/zone/getZoneListByDistrict': ({ data }) =>
    zones.find(({ districtName }) => districtName === data.district).map((zone) => ({ ...zone, district: zone.districtName })),

  '/newDistrict/list-district-by-city.json': ({ data }) => ok({ data: districts.find(({ cityId }) => cityId === Number(data.cityId)) }),

  '/school/list-for-search.json': ({ data }) =>
    ok({
      data: pageOf(
        schools.find(({ type }) => !data.type || type === data.type),
        data,
      ),
    }),
});
