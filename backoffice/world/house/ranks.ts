import { daysAgo } from '../../frame/dates';
import { must, type Fields } from '../../frame/endpoints';
import { table } from '../../frame/table';
import { sections } from '../estate/sections';
import type { NewHouse } from '../newHouse/newHouses';
import { findNewHouses } from '../newHouse/query';
import type { Staff } from '../staff/staff';
import type { House } from './houses';
import { findHouses } from './query';

const longest = 20;

/** How many listings of a ranking show their rank on their own page. */
const honoured = 3;

/** The score of a listing in each type of ranking. Only listings with more than 0 take part. */
const scores: Record<string, ((house: House) => number) | undefined> = {
  1: ({ hangTime }) => Date.parse(hangTime) - Date.parse(daysAgo(60).slice(0, 10)),
  2: ({ lookCount = 0 }) => lookCount,
  3: ({ sectionId, unitPrice = Infinity }) => 1 - unitPrice / (sections.get(sectionId)?.avgPrice ?? 0),
};

const best = <Entry extends { houseId: number }>(entries: Entry[], score: (entry: Entry) => number) =>
  entries
    .map((entry) => ({ entry, points: score(entry) }))
    .filter(({ points }) => points > 0)
    .sort((one, other) => other.points - one.points || one.entry.houseId - other.entry.houseId)
    .slice(0, longest)
    .map(({ entry }) => entry);

/** Homes on sale that customers may be shown. */
export function rankedHouses(user: Staff, { type, rooms, priceBegin, priceEnd, district, zone }: Fields) {
  const { found } = findHouses(user, {
    bizType: 'sell',
    status: '有效',
    houseTypeRanges: ['住宅', '别墅'],
    roomRanges: rooms,
    totalPriceBegin: priceBegin,
    totalPriceEnd: priceEnd,
    positionIn: district && [{ districtName: district, zoneName: zone }],
  });
  return best(
    found.filter(({ seal }) => !seal),
    must(scores[Number(type)], '榜单不存在'),
  );
}

const heat = ({ status, top, cooperationStatus, vrStatus, videoStatus }: NewHouse) =>
  status === '售罄' ? 0 : (status === '在售' ? 4 : 1) + top * 3 + cooperationStatus * 2 + vrStatus + videoStatus;

export function rankedProjects(user: Staff, { rooms, houseTypeRanges, areaRanges = [], cityId, district }: Fields) {
  const areaRangeList = (areaRanges as Fields[]).map(({ begin, end }) => ({ areaBegin: begin, areaEnd: end }));
  const found = findNewHouses(user, { layouts: rooms, houseTypes: houseTypeRanges, areaRangeList, districtList: [{ cityId }] });
  return best(
    found.filter((project) => !district || project.district === district),
    heat,
  );
}

function standing(ranking: { houseId: number }[], houseId: number, rankingType: number) {
  const rankingNum = ranking.findIndex((entry) => entry.houseId === houseId) + 1;
  return rankingNum && rankingNum <= honoured ? { ranking: true, rankingNum, rankingType } : undefined;
}

/** The first ranking of its zone in which a listing is near the top. */
export function rankOf(user: Staff, { houseId, zone, district }: House) {
  const found = [2, 1, 3].map((type) => standing(rankedHouses(user, { type, district, zone }), houseId, type)).find(Boolean);
  return found && { ...found, zone, district };
}

export function projectRankOf(user: Staff, { houseId, cityId, cityName, district, districtId }: NewHouse) {
  const found = standing(rankedProjects(user, { cityId, district }), houseId, 4);
  return found && { ...found, cityId, cityName, district, districtId };
}

/** The conditions of shared rankings. The portal shows a ranking by this id. */
export const sharedRankings = table<{ shareParamId: number; param: string }>('shareParamId');
