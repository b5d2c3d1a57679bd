/*
 * Builds the menu of a listing from a fixed table of rows. A row may end with a condition, put
 * together from small tests of the listing's state and the user's rights by `all` and `may`;
 * `menuOf` keeps the rows whose condition holds or is absent. The index of the block becomes
 * `sort`, and a block that loses all its rows still counts, so 删除房源 has 3 whatever else is shown.
 * The conditions only read `detail`, so the result is as current as the `detail` passed in.
 */
import type { MenuEntry } from '@/layout/l-menu/index.vue';
import type { HouseAuthName } from '@/services/house/record';
import type { HouseDetail } from '../houseDetail';
import type { MenuAction } from './menuActions';

/**
 * The result is only tested for being truthy, so a condition may return a right or an object as it
 * is.
 */
type Condition = (detail: HouseDetail) => unknown;

/**
 * Holds if every condition does, and stops at the first that fails.
 */
const all =
  (...conditions: Condition[]): Condition =>
  (detail) =>
    conditions.every((holds) => holds(detail));

/** Whether the user has one of these rights on the listing. */
const may =
  (...rights: HouseAuthName[]): Condition =>
  ({ houseAuth }) =>
    rights.some((right) => houseAuth[right]);

const isSale: Condition = ({ house }) => house.bizType === 'sell';
const isHome: Condition = ({ house }) => house.houseType === '住宅';
const isInvalid: Condition = ({ house }) => house.status === '无效';
/**
 * A missing pin state or level counts as 0. Level 2, for example, is pinned and brings up 撤消置顶.
 */
const isPinned: Condition = ({ houseTop }) => (houseTop?.setTopLevel ?? 0) >= 1;
/**
 * Weaker than `isSettled`: a listing in 暂存 passes here, so it can be deleted, but it can't be
 * moved to someone else.
 */
const isReviewed: Condition = ({ house }) => house.status !== '待审核';
/**
 * A duty user marks the listing as sealed. `isFree` is the exact opposite, so 设为封盘 and 取消封盘 never
 * appear together.
 */
const isSealed: Condition = ({ dutyUser }) => dutyUser;
const isFree: Condition = ({ dutyUser }) => !dutyUser;
/**
 * Neither waiting for review nor 暂存, and without the `showAgent` flag. A missing status is read as
 * '' and passes.
 */
const isSettled: Condition = ({ house, houseAuth }) => !['待审核', '暂存'].includes(house.status ?? '') && !houseAuth.showAgent;
/** The listing is on the market, so its open type and status may change. */
const isOpen: Condition = (detail) => isSettled(detail) && !isInvalid(detail);

const blue = '#007aff';
const orange = '#ff9500';
const green = '#34c759';
const teal = '#13bfd0';
const violet = '#7a5cff';
const red = '#ff3b30';

/**
 * A row without `shown` is offered for every listing. `type` must be a key of the actions, so a
 * row that nothing can run doesn't compile.
 */
type Row = [label: string, type: MenuAction, icon: string, color: string, shown?: Condition];

/** Everything one may do with a listing, in the order and the blocks of the menu. */
const blocks: Row[][] = [
  [
    ['写提醒', 'writeNotice', 'iconxietixing', orange],
    ['带看登记', 'lookLog', 'icondaikandengji', green],
    ['设为置顶', 'setTop', 'iconsheweizhiding', violet, ({ houseTop }) => houseTop?.turnHouseToTop],
    ['撤消置顶', 'cancelTop', 'iconchexiaozhiding', violet, isPinned],
    ['单边美化联卖', 'jointSale', 'iconjointsale', teal, all(isSale, may('editMlsHouse'))],
    ['编辑房源', 'editHouse', 'iconbianjifangyuan', blue, may('editHouseOtherInfo')],
    ['编辑业主信息', 'editOwner', 'icona-bianzu2', blue],
    ['编辑图片', 'editImages', 'iconbianjitupian', orange, may('editHouseImgSort', 'delHouseImg', 'uploadHouseImg')],
    ['编辑视频', 'editVideo', 'iconbianjishipin', red, may('uploadHouseVideo', 'delHouseVideo')],
    ['编辑标题', 'editPortalDesc', 'iconbianjibiaoti', teal],
  ],
  [
    ['转为公盘', 'turnToPublic', 'iconzhuanweigongpan', blue, all(isOpen, may('turnPrivateHouseToPublic'))],
    ['转为私盘', 'turnToPrivate', 'iconzhuanweisipan', orange, all(isOpen, may('turnPublicHouseToPrivate'))],
    ['转为抢盘', 'turnToRush', 'iconzhuanweiqiangpan', red, all(isOpen, may('turnPublicHouseToRush', 'turnPrivateHouseToRush'))],
    ['转为有效', 'turnToValid', 'iconzhuanweiyouxiao1', green, isInvalid],
    ['修改无效原因', 'invalidReason', 'iconeditinvaildreason', orange, all(isInvalid, may('turnHouseToInvalid'))],
    ['转为无效', 'turnToInvalid', 'iconzhuanweiwuxiao1', red, all(isOpen, may('turnHouseToInvalid'))],
  ],
  [
    ['转移房源', 'moveHouse', 'iconzhuanyifangyuan', blue, all(isSettled, may('editHouseServiceUser'))],
    ['租售互转', 'changeBizType', 'iconzushouhuzhuan', teal, may('changeBizType')],
    ['设为封盘', 'setSeal', 'iconsheweifengpan', violet, all(isFree, may('useSealMode'), may('turnHouseToSeal'))],
    ['取消封盘', 'cacelSeal', 'iconquxiaofengpan', violet, all(isSealed, may('useSealMode'), may('turnHouseToUnseal'))],
    ['空看登记', 'aloneLook', 'iconkongkandengji', green],
    ['业主面访', 'interview', 'iconhouse-interview1', orange, all(isHome, isSale)],
    ['匹配客源', 'searchCust', 'iconpipeikeyuan', blue, may('showMatch')],
  ],
  [['删除房源', 'delHouse', 'iconshanchufangyuan', red, all(isReviewed, may('delHouse'))]],
];

/** What the user may do with this listing now. */
export const menuOf = (detail: HouseDetail): (MenuEntry & { type: MenuAction })[] =>
  blocks.flatMap((rows, sort) =>
    rows.filter(([, , , , shown]) => !shown || shown(detail)).map(([label, type, icon, color]) => ({ label, type, icon, color, sort })),
  );
