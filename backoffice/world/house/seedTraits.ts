/*
 * Fills in the descriptive fields of a listing, step by step on the same object. The build for its
 * use comes first, then fittings, situation, terms of sale or rent, and last the selling points
 * and remarks, each step reading what earlier ones set. Two random sources are used: one from the
 * property, for what two listings of the same home must share, and one from the listing, for the
 * rest.
 */
import dayjs from 'dayjs';
import { chance, type Chance } from '../../frame/random';
import type { House, HouseType } from './houses';

/** The traits of a listing depend on its type and its place. Only the rest is random. */

type Traits = Partial<House>;

/**
 * Both kinds of home have rooms, fittings and residential terms; the other uses skip these.
 */
const isHome = ({ houseType }: House) => houseType === '住宅' || houseType === '别墅';

/** The names whose condition is true, joined by commas as the service does it. */
const those = (conditions: Record<string, unknown>) =>
  Object.keys(conditions)
    .filter((name) => conditions[name])
    .join(',');

/**
 * A listing without a building year counts as year 0 and so falls in the oldest group.
 */
const newDegreeOf = ({ buildYear = 0 }: House) => (buildYear > 2020 ? '九成新' : buildYear > 2010 ? '八成新' : '七成新及以下');

/** The property itself, by its use. */
const builds: Record<HouseType, (luck: Chance, house: House) => Traits> = {
  // A home of 50 square metres built in 2012 with 12 floors has an elevator, one `ti`, the type 公寓
  // and 40 years. The draws depend only on the place, so both listings of one home make the same
  // ones.
  住宅(luck, { totalFloor = 0, buildYear = 0, area }) {
    const haveElevator = totalFloor > 7 || buildYear >= 2010;
    const flat = area < 56 && buildYear >= 2010;
    return {
      haveElevator,
      ti: haveElevator ? (totalFloor > 18 ? 2 : 1) : undefined,
      hu: 2,
      decoration: luck.weighted(buildYear >= 2018 ? '毛坯 3 精装 6 豪装 1' : '简装 3 精装 6 豪装 1'),
      houseSubType: flat ? '公寓' : buildYear < 2002 && luck.odds(40) ? '房改房' : '普通住宅',
      struct: haveElevator ? '钢混' : '砖混',
      propertyYears: flat ? '40年' : '70年',
    };
  },
  别墅: (luck, { area }) => ({
    decoration: luck.weighted('精装 1 豪装 2'),
    houseSubType: area > 380 ? luck.weighted('独栋 3 自建房 1') : area > 300 ? '双拼' : '联排',
    hallStruct: luck.pick(['平层', '挑高']),
    basementType: luck.pick(['全明', '半明', '暗', '无']),
    propertyYears: '70年',
  }),
  // Seats follow from the area: 120 square metres give 10 to 17.
  写字楼: (luck, { area, totalFloor = 0 }) => ({
    haveElevator: true,
    height: 3.6,
    manageFee: luck.int(6, 25),
    canRegist: luck.odds(80),
    seatMin: Math.round(area / 12),
    seatMax: Math.round(area / 7),
    towards: luck.pick(['南', '东南', '东', '西南']),
    decoration: luck.weighted('简装 1 精装 3'),
    houseSubType: luck.weighted('纯写字楼 3 商业综合体 1'),
    manageLevel: totalFloor > 20 ? '甲级' : '乙级',
  }),
  // The shop is about twice as deep as it is wide: 98 square metres give 7 by 14. Only the ground
  // floor faces the street, and gas also needs at least 90 square metres.
  商铺(luck, { area, floor }) {
    const width = Math.round(Math.sqrt(area / 2));
    const nearStreet = floor === 1;
    return {
      width,
      depth: Math.round(area / width),
      height: 4.5,
      nearStreet,
      towards: luck.pick(['南', '东', '西', '北']),
      decoration: luck.pick(['简装', '精装']),
      houseSubType: nearStreet ? '临街门面' : '购物中心',
      suitBiz: nearStreet ? (area < 90 ? '零售,药店,便利店' : '餐饮,零售,服装') : '美容美发,教育培训',
      fitment: those({ 空调: true, 宽带: true, 天然气: nearStreet && area >= 90, 停车位: luck.odds(50) }),
    };
  },
  厂房: (luck, house) => ({
    height: luck.int(6, 12),
    currentKva: luck.int(2, 10) * 100,
    fireControl: true,
    canEnterTruck: house.floor === 1,
    newDegree: newDegreeOf(house),
    struct: house.totalFloor === 1 ? '钢结构' : '框架',
  }),
  仓库: (luck, house) => ({
    height: luck.int(6, 12),
    fireControl: luck.odds(85),
    newDegree: newDegreeOf(house),
    houseSubType: luck.weighted('普通仓库 4 冷库 1 恒温仓 1'),
  }),
  车位: (luck) => ({ houseSubType: luck.weighted('地下车位 4 机械车位 1'), containCar: '1' }),
  土地: (luck, { bizType }) => ({ houseSubType: luck.weighted('工业用地 2 商业用地 1'), transmode: bizType === 'sell' ? '转让' : '出租' }),
};

/**
 * Runs after the build, whose decoration and elevator it reads. A bare home keeps only gas, the
 * elevator and perhaps parking; a simply decorated one also has 空调, 热水器, 床 and perhaps 宽带.
 */
function fittingsOf(luck: Chance, { decoration, haveElevator, houseType }: House) {
  const fitted = decoration !== '毛坯';
  const furnished = fitted && decoration !== '简装';
  return those({
    冰箱: furnished,
    洗衣机: furnished,
    空调: fitted,
    热水器: fitted,
    电视: furnished && luck.odds(70),
    宽带: fitted && luck.odds(70),
    床: fitted,
    衣柜: furnished,
    天然气: true,
    电梯: haveElevator,
    停车位: houseType === '别墅' || luck.odds(40),
  });
}

/** The owner bought it between its building and its listing. The taxes depend on how long ago that was. */
function saleTerms(luck: Chance, house: House): Traits {
  const built = dayjs(`${house.buildYear ?? 2010}-12-31`);
  const bought = built.add(luck.int(0, dayjs(house.createTime).diff(built, 'day')), 'day');
  // Counted up to today, not up to the listing. A purchase six years ago gives "满五", one three
  // years ago "满二".
  const years = dayjs().diff(bought, 'year');
  return {
    propertyCert: '有',
    propertyDate: bought.format('YYYY-MM-DD'),
    loaning: luck.odds(30),
    paymode: isHome(house) ? luck.weighted('按揭 3 一次性付款 1') : '一次性付款',
    ...(isHome(house) && {
      propertyType: house.subType ? '集体产权' : house.houseSubType === '房改房' ? '房改房' : '商品房',
      period: years >= 5 ? '满五' : years >= 2 ? '满二' : '未满二',
      uniq: luck.pick(['唯一', '不唯一']),
    }),
    ...(house.houseType === '住宅' && { housePoint: luck.int(55, 98) }),
  };
}

/** The home is free at once, or after its tenant or owner has left. */
function rentTerms(luck: Chance, house: House): Traits {
  // A vacant property can be moved into from the day it was listed. Otherwise it is free 7 to 45
  // days from now, and a running lease ends the day before that.
  const free = house.situation === '空置' ? dayjs(house.hangTime) : dayjs().add(luck.int(7, 45), 'day');
  return {
    paymode: luck.weighted(isHome(house) ? '押一付三 5 押一付一 2 半年付 1' : '押二付三 2 半年付 2 年付 1'),
    minRentTerm: isHome(house) ? luck.weighted('一年 4 半年 2 三个月 1') : '一年',
    checkInTime: free.format('YYYY-MM-DD'),
    ...(house.situation === '出租中' && { rentalExpiryTime: free.subtract(1, 'day').format('YYYY-MM-DD') }),
    ...(house.houseType !== '土地' && { priceDetail: those({ 物业费: true, 宽带费: house.fitment?.includes('宽带') && luck.odds(40) }) }),
    ...(isHome(house) && { rentType: '整租' }),
  };
}

function situationOf(luck: Chance, house: House) {
  // A listing with its key handed in, a bare one and land must be vacant. The terms, the selling
  // points and the follow-up texts rely on this.
  if (house.keyStatus === '有' || house.decoration === '毛坯' || house.houseType === '土地') return '空置';
  return luck.weighted(isHome(house) && house.bizType === 'sell' ? '自住 3 出租中 1 空置 1' : '空置 2 出租中 1');
}

function sellPointsOf(luck: Chance, house: House) {
  // Place points depend on the `sectionId`, so listings in one estate agree: 10 leaves 1 when
  // divided by 3 and 2 when divided by 4, so its homes are near the metro and, if for sale and not
  // 公寓, in a school district. Land has no estate and falls back to 0, which matches neither.
  const { sectionId = 0, floor = 0, totalFloor = 0, towards = '' } = house;
  const flat = house.houseType === '住宅';
  // `houseTags` looks for some of these names in the joined text, so renaming one here empties its
  // tag there.
  return those({
    满五唯一: house.period === '满五' && house.uniq === '唯一',
    近地铁: ['住宅', '写字楼', '商铺'].includes(house.houseType) && sectionId % 3 === 1,
    学区房: flat && house.houseSubType !== '公寓' && house.bizType === 'sell' && sectionId % 4 === 2,
    南北通透: isHome(house) && towards === '南北',
    急售: !!house.priceCuts,
    拎包入住: isHome(house) && house.situation === '空置' && house.fitment?.includes('冰箱'),
    采光好: flat && towards.includes('南') && floor > totalFloor * 0.6,
    低楼层: flat && floor <= 3,
    可议价: luck.odds(20),
  });
}

const remarkOf = (luck: Chance, { lookType, bizType }: House) =>
  lookType === '有钥匙'
    ? '钥匙在店，随时可看。'
    : lookType === '预约' && luck.odds(70)
      ? `业主诚心${bizType === 'sell' ? '出售' : '出租'}，看房提前一小时联系。`
      : '';

const praise: Record<House['houseType'], string> = {
  住宅: '生活配套成熟，出行方便',
  别墅: '环境安静，私密性好',
  写字楼: '商务配套齐全，通勤方便',
  商铺: '人流稳定，位置醒目',
  厂房: '紧邻主干道，水电齐全',
  仓库: '紧邻主干道，装卸方便',
  车位: '靠近单元门，进出方便',
  土地: '地块方正，道路已通',
};

/** Fills in the traits. If a home is for sale and for rent, both listings have the same `propertyId` and describe the same home. */
export function addTraits(house: House, propertyId: number) {
  // The number of draws from `own` must not depend on the listing for homes, or the second listing
  // of the same home would get different fittings.
  const own = chance(propertyId);
  const luck = chance(house.houseId * 7919);
  const add = (traits: Traits) => Object.assign(house, traits);
  add(builds[house.houseType](own, house));
  // `saleTerms` takes the kind of ownership from `subType`, and `useOf` the right that is needed,
  // so it is set before the terms.
  if (house.houseSubType === '自建房') add({ subType: '自建房' });
  if (isHome(house)) add({ fitment: fittingsOf(own, house) });
  add({ situation: situationOf(luck, house) });
  add(house.bizType === 'sell' ? saleTerms(luck, house) : rentTerms(luck, house));
  return add({
    sellPoint: sellPointsOf(luck, house),
    portalDesc: `位于${house.district}${house.zone}，${praise[house.houseType]}，欢迎预约看房。`,
    infoFrom: luck.pick(['上门', '来电', '网络', '老客户介绍', '社区驻守']),
    remark: remarkOf(luck, house),
    privateRemark: house.priceCuts ? '业主急用钱，价格可以再谈。' : luck.odds(20) ? '业主白天不便接电话，晚上联系。' : '',
  });
}
