/*
 * Builds ranked lists of listings or new-home projects and turns a ranking into something a
 * customer can open. The list and the share calls both go through `entriesOf`, so a shared ranking
 * is checked against the same rights and trimmed to the same fields as the one on screen. For
 * sharing, the condition arrives as JSON text, is stored once in `sharedRankings`, and its id goes
 * into the portal link. The description, the QR code and the link are all derived from that one
 * step.
 */
import { endpoints, json, must, ok, type Call, type Fields } from '../../frame/endpoints';
import { textOf } from '../../frame/query';
import { corps } from '../../world/corp/corps';
import { houseOf } from '../../world/house/changes';
import type { House } from '../../world/house/houses';
import { projectRankOf, rankedHouses, rankedProjects, rankOf, sharedRankings } from '../../world/house/ranks';
import type { NewHouse } from '../../world/newHouse/newHouses';
import { findNewHouses } from '../../world/newHouse/query';
import { codePicture, portalPage } from '../../world/share/links';
import { may } from '../../world/staff/rights';
import type { Staff } from '../../world/staff/staff';

/** Rankings go to customers: no door plate, no owner. */
const houseEntry = ({ houseId, bizType, houseType, section, zone, room, hall, area, towards, ...house }: House) => ({
  houseId,
  bizType,
  houseType,
  section,
  zone,
  room,
  hall,
  area,
  towards,
  price: house.price,
  priceUnit: house.priceUnit,
  houseImg: house.houseImg,
  vrStatus: house.vrStatus,
  videoStatus: house.videoStatus,
  sellPoint: house.sellPoint,
});

/**
 * Fixes `bizType` to 'new' and fills `price` from the unit price, so the figure is per square
 * metre and not a total.
 */
const projectEntry = ({ houseId, section, district, zone, minArea, maxArea, status, ...project }: NewHouse) => ({
  houseId,
  section,
  district,
  zone,
  minArea,
  maxArea,
  status,
  bizType: 'new',
  sectionType: project.houseType,
  price: project.unitPrice,
  priceUnit: '元/㎡',
  imgUrl: project.img,
  vrStatus: project.vrStatus,
  videoStatus: project.videoStatus,
});

/**
 * Any `bizType` other than 'newHouse', including none, ranks ordinary listings. Projects need a
 * separate right, and their city falls back to that of the user's company.
 */
function entriesOf(user: Staff, condition: Fields) {
  if (condition.bizType !== 'newHouse') return rankedHouses(user, condition).map(houseEntry);
  must(may(user, 'visitHouseNew'), '你没有查看新房的权限', 80);
  return rankedProjects(user, { ...condition, cityId: condition.cityId ?? corps.get(user.corpId)!.cityId }).map(projectEntry);
}

/**
 * Malformed JSON becomes undefined, so the `must` in `shared` can answer with its own message
 * instead of a parser error.
 */
function conditionIn(param: string): Fields | undefined {
  try {
    return JSON.parse(param) as Fields;
  } catch {
    return undefined;
  }
}

function shared({ data, user }: Call) {
  const param = textOf(data.param);
  const condition = must(conditionIn(param), '榜单条件不正确');
  const entries = entriesOf(user, condition);
  // Checked before the condition is stored, so an empty ranking leaves no record behind.
  must(entries.length, '房源数量太少啦，无法生成榜单！');
  // Matching is on the exact text: sharing the same string again reuses its id, while the same
  // keys in another order get a new one.
  const { shareParamId } = sharedRankings.first((known) => known.param === param) ?? sharedRankings.add({ param });
  // Takes the first three distinct sections in rank order. Five entries in A, A, B, C, D give
  // "A、B、C等5套好房上榜".
  const names = [...new Set(entries.map(({ section }) => section))].slice(0, 3).join('、');
  return { shareParamId, url: portalPage(user, '/houseRank', { shareParamId }), description: `${names}等${entries.length}套好房上榜` };
}

export default endpoints({
  '/rankingHouse/list.json': json(({ data, user }) => ok({ data: entriesOf(user, data) })),

  '/rankingHouse/get-ranking-house-data.json': ({ data, user }) => {
    if (Number(data.type) !== 1) return ok({ data: rankOf(user, houseOf(user, data.houseId)) });
    // Searches only what `findNewHouses` returns for this user, so an id outside that set is
    // answered as a project that does not exist.
    const project = findNewHouses(user, {}).find(({ houseId }) => houseId === Number(data.houseId));
    return ok({ data: projectRankOf(user, must(project, '楼盘不存在')) });
  },

  '/rankingHouse/save-param.json': (call) => ok({ data: shared(call).shareParamId }),

  '/rankingHouse/get-share-init-data.json': (call) => {
    const { url, description } = shared(call);
    return ok({ data: { shareText: `今日榜单出炉：${description}，想看哪套随时联系我。`, qrCode: codePicture(url) } });
  },

  '/rankingHouse/get-share-url.json': (call) => {
    const { url, description } = shared(call);
    return ok({ data: { url, description } });
  },
});
