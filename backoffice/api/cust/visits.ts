/*
 * Shows what visitors of the portal looked at and sums up their tastes. Every route starts from
 * the visits of the visitors that visitorsOf finds for the call, so customers and leads share the
 * same code. Lists filter, page and then describe the visits, while the analysis joins them with
 * listings and projects and counts names and ranges.
 */
import { endpoints, ok, type Call } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { visitorsOf } from '../../world/gain/visitors';
import { describeVisit, visitsOf, type Visit } from '../../world/gain/visits';
import { houses } from '../../world/house/houses';
import { newHouses } from '../../world/newHouse/newHouses';

/**
 * Filters before paging, so total and pages count wanted visits only. With 45 of them and a size
 * of 20, Math.ceil gives 3 pages.
 */
function pageOfVisits(call: Call, wanted: (visit: Visit) => boolean = () => true) {
  const page = pageOf(visitsOf(visitorsOf(call)).filter(wanted), call.data);
  return { ...page, pages: Math.ceil(page.total / page.size), records: page.records.map(describeVisit) };
}

/** How often each name comes, the most frequent first. */
const counted = (names: string[]) =>
  [...new Set(names)]
    .map((name) => ({ name, value: names.filter((other) => other === name).length }))
    .sort((one, other) => other.value - one.value);

/**
 * Names the range a value falls in, lower bound included. With a width of 50, 130 gives '100-150万'
 * and 150 gives '150-200万', while 30 has a lower bound of 0 and gives '50万以下'.
 */
function band(value: number, width: number, unit: string) {
  const low = Math.floor(value / width) * width;
  return low ? `${low}-${low + width}${unit}` : `${width}${unit}以下`;
}

function analysis(call: Call) {
  const all = visitsOf(visitorsOf(call));
  // Visits of other types, or whose listing is no longer found, are skipped. Repeated visits stay
  // in, so a home seen three times weighs three times.
  const listings = all.flatMap(({ type, bizId }) => (type === 1 && houses.get(bizId)) || []);
  const projects = all.flatMap(({ type, bizId }) => (type === 2 && newHouses.get(bizId)) || []);
  // Sales and rents are counted apart, as their prices need different widths and units.
  const prices = (bizType: string, width: number, unit: string) =>
    counted(listings.filter((house) => house.bizType === bizType).map(({ price }) => band(price, width, unit)));
  const details = {
    售价偏好: prices('sell', 50, '万'),
    租金偏好: prices('rent', 500, '元'),
    常看户型: counted(listings.flatMap(({ room }) => (room ? `${room}室` : []))),
    常看面积: counted(listings.map(({ area }) => band(area, 30, '㎡'))),
    常访问小区Top5: counted(listings.map(({ section }) => section)).slice(0, 5),
    常访问新房Top5: counted(projects.map(({ section }) => section)).slice(0, 5),
  };
  // Takes the top name of each list as a tag. An empty list adds none.
  const tagList = Object.values(details).flatMap(([most]) => most?.name ?? []);
  return ok({ data: { tagList, details: Object.entries(details).map(([type, data]) => ({ type, data })) } });
}

const followed = (call: Call) => ok({ data: pageOfVisits(call, ({ collected }) => collected) });

/** What a customer, or a lead, has done on the company's portal. */
export default endpoints({
  '/cust/list-portal-visit-log.json': (call) => ok({ data: pageOfVisits(call) }),
  '/portal/get-portal-share-user-visit-log.json': (call) => ok({ page: pageOfVisits(call) }),

  '/cust/get-visit-analysis.json': analysis,
  '/portal/get-visit-analysis.json': analysis,

  '/cust/list-house-collect.json': followed,
  '/portal/list-house-collect.json': followed,
});
