/*
 * Makes up the customers that the table starts with. `seedCusts` walks `names` and gives each a
 * company, a type, a broker and a state; `wishOf` adds what they look for, and `contactsOf` their
 * phone numbers. Budgets derive from the average price of a real row in `sections`, so staff and
 * sections must be available first. All three functions draw from the one `luck` made in
 * `seedCusts`.
 */
import { lately } from '../../frame/dates';
import { portraitPath } from '../../frame/portraits';
import { chance, type Chance } from '../../frame/random';
import { subStatuses } from '../corp/subStatuses';
import { sections } from '../estate/sections';
import { roleOf, staff } from '../staff/staff';
import type { Cust } from './custs';
import { custSources, custWords } from './settings';

/**
 * 54 surnames with three people each make 162 customers. The position in `names` fixes the
 * `custId`, so inserting a surname renumbers those after it.
 */
const surnames = [...'周吴郑冯蒋韩杨朱许吕施张孔曹金魏陶戚谢邹王李赵钱孙陈褚卫沈何华柏章潘葛彭鲁马苗袁唐薛雷贺倪汤滕殷毕郝安常于齐'];
const givenNames = '以安 慕白 书瑶 子墨 静姝 浩然 雨桐 嘉懿 思远 欣怡 明轩 若溪 承泽 婉清 景澄 诗涵 立言 可心 云帆 知夏'.split(' ');

/** Three people for each surname: one with "先生", one with "女士", and one with a full name. */
const names = surnames.flatMap((surname, index) => [`${surname}先生`, `${surname}女士`, surname + givenNames[index % givenNames.length]]);

/**
 * Matches the title, or the last character of a female given name above. A new one needs its last
 * character added here, or the customer gets the wrong kind of portrait.
 */
export const isLady = (custName: string) => /女士|[瑶姝桐怡溪清涵心夏]$/.test(custName);

/** The last ones belong to the second company. */
const ofFirstCorp = names.length - 8;

/**
 * Read with `size - 1`, so it must reach the largest room count in `uses`, which is 5.
 */
const roomWords = ['一室', '两室', '三室', '四室', '五室'];

/** For each use: the range of rooms and areas, a month's rent as a part of the price, and other wishes. */
const uses: Record<string, { rooms?: [number, number]; area: [number, number]; rentShare?: number; wants: string[] }> = {
  住宅: { rooms: [1, 4], area: [30, 25], wants: ['近地铁', '南北通透', '采光好', '小区安静', '有电梯', '可拎包入住'] },
  别墅: { rooms: [4, 5], area: [60, 55], wants: ['带花园', '要双车位', '有地下室'] },
  写字楼: { area: [80, 60], rentShare: 0.0022, wants: ['可注册公司', '近地铁', '带办公家具'] },
  商铺: { area: [20, 25], rentShare: 0.003, wants: ['临街', '可做餐饮', '人流量大'] },
  厂房: { area: [600, 600], rentShare: 0.009, wants: ['可进货车', '层高八米以上'] },
};

const round = (value: number, step: number) => Math.round(value / step) * step;

/** The budget fits the prices in the area that the customer wants. */
function wishOf(luck: Chance, bizType: Cust['bizType']) {
  // Each word drawn here must be a key of `uses`, and some section must list it in `sectionType`.
  const custType = luck.weighted('住宅 40 别墅 3 写字楼 3 商铺 3 厂房 1');
  // Homes name no `rentShare`, so a month's rent is 1/650 of the price.
  const { rooms, area: sizes, rentShare = 1 / 650, wants } = uses[custType]!;
  const { district, zone, sectionName, avgPrice } = luck.pick(sections.find(({ sectionType }) => sectionType.includes(custType)));
  // Without rooms, the number from 1 to 4 only scales the area.
  const size = luck.int(...(rooms ?? [1, 4]));
  // A home of size 2 gets 30 + 25 × 2 = 80 m².
  const area = sizes[0] + sizes[1] * size;
  // At an average of 30,000 per m², 80 m² cost 240 万, and the range becomes 190 to 300. As a rent
  // it is about 3692 a month, giving 3000 to 4600.
  const [price, step, priceUnit] = bizType === 'buy' ? [(avgPrice * area) / 10_000, 10, '万'] : [avgPrice * area * rentShare, 100, '元/月'];
  const [priceBegin, priceEnd] = [round(price * 0.8, step), round(price * 1.25, step)];
  // Drawn from other districts, so the joined text never names one district twice.
  const neighbour = luck.pick(sections.find((other) => other.district !== district)).district;
  const floors = custType === '住宅' && luck.odds(30);
  // The last reason is kept for uses without rooms; homes and villas draw from the others.
  const { tags, reasons } = custWords[bizType];
  // Lists are joined by ",": size 2 gives the rooms "2,3" or "2". The set drops a tag that was
  // drawn twice.
  return {
    custType,
    zone,
    priceUnit,
    priceEnd,
    district: luck.odds(40) ? `${district},${neighbour}` : district,
    section: luck.odds(40) ? sectionName : '',
    roomRange: !rooms ? '' : luck.odds(50) ? `${size},${size + 1}` : String(size),
    priceBegin: luck.odds(75) ? priceBegin : undefined,
    areaBegin: round(area * 0.85, 5),
    areaEnd: luck.odds(70) ? round(area * 1.35, 5) : undefined,
    floorBegin: floors ? luck.int(2, 6) : undefined,
    floorEnd: floors ? luck.int(12, 28) : undefined,
    decoration: rooms && luck.odds(50) ? luck.pick(['精装', '简装,精装', '豪装']) : '',
    tags: rooms && luck.odds(55) ? [...new Set([luck.pick(tags), luck.pick(tags)])].join() : '',
    reason: rooms ? luck.pick(reasons.slice(0, -1)) : reasons.at(-1)!,
    remark: `${rooms ? roomWords[size - 1] : custType}，${luck.pick(wants)}，预算${priceEnd}${priceUnit}以内`,
  };
}

/**
 * The padded id ends the number, 0012 for customer 12, so customers do not share one. The second
 * prefix keeps the relative's number different, as `contactsFrom` refuses duplicates.
 */
function contactsOf(luck: Chance, custId: number, custName: string) {
  const telOf = (prefix: string) => prefix + String(custId).padStart(4, '0');
  return [
    { id: 1, custName, tel: telOf('1370000'), wechat: luck.odds(30) ? `wx_home_${custId}` : undefined },
    ...(luck.odds(15) ? [{ id: 2, custName: `${custName}家人`, tel: telOf('1590000') }] : []),
  ];
}

export function seedCusts(): Cust[] {
  const luck = chance(100);
  // Leaves out brokers who have left or are frozen. Each company needs at least one, since
  // `brokerFor` reads the first without a check.
  const brokersOf = (corpId: number) =>
    staff.find((user) => user.corpId === corpId && !user.leaveOffice && !user.freeze && roleOf(user).key === 'broker');
  const brokers = { 1: brokersOf(1), 2: brokersOf(2) };
  /** The first broker is a demo account, and gets more customers than the others. */
  const brokerFor = (corpId: 1 | 2) => (luck.odds(25) ? brokers[corpId][0]! : luck.pick(brokers[corpId])).userId;

  return names.map((custName, index) => {
    const custId = index + 1;
    // The last 8 of the 162 names, ids 155 to 162, go to company 2.
    const corpId = index < ofFirstCorp ? 1 : 2;
    // Three of every five are buyers, the other two tenants.
    const bizType = index % 5 < 3 ? 'buy' : 'findRent';
    // Repeated words act as weights: two in five public, two in five private, one in five rush.
    const openType = luck.pick(['公客', '公客', '私客', '私客', '抢客'] as const);
    const createUserId = brokerFor(corpId);
    // A rush customer has no maintainer, the same rule that `addCust` follows.
    const serviceUserId = openType === '抢客' ? undefined : createUserId;
    // May turn out to be the maintainer, so it is compared with `createUserId` before it is used,
    // and only for public customers.
    const partner = brokerFor(corpId);
    const isValid = luck.odds(90);
    // Between 1 and 90 days, given in minutes.
    const createTime = lately(luck.int(1, 90) * 24 * 60, 5);
    return {
      custId,
      custNo: custId,
      corpId,
      custName,
      bizType,
      openType,
      createTime,
      createUserId,
      serviceUserId,
      avatarUrl: luck.odds(30) ? portraitPath(200 + index, isLady(custName)) : '',
      status: isValid ? '有效' : '无效',
      subStatus: isValid ? undefined : luck.pick(subStatuses),
      level: luck.pick(['A类', 'B类', 'B类', 'C类']),
      source: luck.pick(custSources),
      ...wishOf(luck, bizType),
      partnerUserIds: openType === '公客' && partner !== createUserId && luck.odds(25) ? [partner] : [],
      collectedBy: corpId === 1 && openType !== '私客' && luck.odds(20) ? [luck.int(1, 3)] : [],
      contacts: contactsOf(luck, custId, custName),
      customFields: luck.odds(40) ? [{ field: 'custom11', value: luck.pick(['教师', '工程师', '医生', '个体经营', '设计师']) }] : [],
    };
  });
}
