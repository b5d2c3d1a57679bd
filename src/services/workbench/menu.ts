/*
 * Builds the workbench's tiles from two fixed tables, the user's rights and the wishes kept on the
 * phone. rowsOf turns a table into rows by checking rights, capping counters and applying the
 * hidden flags; getMenuSortList then sorts the main tiles by wish, while getPaidServices drops
 * rows that are not shown. Both read the reactive wishes, which the two setters change and then
 * store as a whole, so a Vue effect that reads the rows runs again after a change.
 */
import { reactive } from 'vue';
import { $toast } from '@/app/toast';
import type { RoutePath } from '@/app/pages';
import { open, stayHere } from '@/app/stack';
import { useCustList } from '@/modules/custList';
import { useGlobal } from '@/modules/global';
import { useHouseList } from '@/modules/houseList';
import { openInBrowser } from '@/platform/launch';
import { getStorage, setStorage } from '@/platform/storage';
import { fileUrl } from '@/utils/config';
import { commaList } from '@/utils/lists';
import packageCheck from '@/utils/packageCheck';
import { shareMiniProgram } from '@/services/share/api';
import { userApi } from '@/services/account/user';
import type { Granted, Right } from '@/services/account/rights';

type Counter = 'auditCount' | 'pendingCount';

/** What decides which tiles a user has. */
export interface MenuRights {
  /** The user's rights. Without them, all tiles are allowed. */
  auth?: Granted<Right>;
  canUseHouseList?: boolean;
  custVisitAccess?: boolean;
  /** The account that reviews the app for app stores: it is shown no news and no offers. */
  auditAccount?: boolean;
}

const reviewers = commaList(import.meta.env.VITE_STORE_REVIEW_USER_ID);

/**
 * Works out the flags at the call, so a later change of the stores needs another call. House list
 * access counts only without permissionHouse: if both are true, canUseHouseList is false.
 */
export function ownRights(): Required<MenuRights> {
  const { houseListAccess, permissionHouse } = useHouseList();
  const { auth, user } = useGlobal();
  return {
    auth,
    canUseHouseList: houseListAccess && !permissionHouse,
    custVisitAccess: useCustList().visitAccess,
    auditAccount: reviewers.includes(String(user.userId)),
  };
}

export interface MenuOptions extends MenuRights, Partial<Record<Counter, number>> {
  /** A white-label edition. */
  isExt?: boolean;
}

export interface Tile {
  /**
   * Key of the tile's stored wishes, so it has to be unique across both tables; renaming it loses
   * the place and the hiding chosen before.
   */
  type: string;
  label: string;
  icon: string;
  color: string;
  /** A page, or what a tap does. */
  target: RoutePath | (() => unknown);
  count?: number;
}

export interface MenuRow extends Tile {
  /** The user may have the tile. */
  auth: boolean;
  /** The user has not hidden the tile. */
  show: boolean;
}

interface Entry extends Omit<Tile, 'count'> {
  /** The name of a right, or a test. Without it, everybody has the tile. */
  right?: Right | ((options: MenuOptions) => boolean);
  /**
   * The option to read the number from; rowsOf puts the number itself in its place.
   */
  count?: Counter;
}

const blue = '#2b7fff';
const teal = '#12b3b6';
const green = '#32b56a';
const orange = '#ff9130';
const red = '#f25c54';
const violet = '#7c6cf5';
const gold = '#f0ab1f';

const marketNews = import.meta.env.VITE_MARKET_NEWS_URL || fileUrl('erp/app/static/marketNews.html');

/**
 * Reads the certificate at each tap and not when the table is built, so a change takes effect at
 * the next tap.
 */
const openGather = () =>
  open(useGlobal().corpCert.isCert ? '/pages/houseColect/houseColectList/index' : '/pages/houseColect/houseColectNoAuth/index');

/** Attendance is a mini program, which needs a new token each time. */
async function openAttendance() {
  // Taken before the request: if isHere() is false once the answer has come, neither its message
  // nor the mini program follows.
  const isHere = stayHere();
  try {
    const { ok, msg, data } = await userApi.getAttendDetail();
    if (!isHere()) return;
    // An answer marked ok but without a token counts as failed, because the path below is built
    // from the token.
    if (!ok || !data?.token) return $toast(msg || '网络异常');
    await shareMiniProgram({ id: data.originId, path: `/pages/instructions/instructions?token=${data.token}` });
  } catch {
    $toast('网络异常');
  }
}

/** In the order in which a new user sees them. */
const entries: Entry[] = [
  {
    type: 'house',
    label: '房源',
    icon: 'iconhome',
    color: blue,
    target: '/pages/houseList/index',
    // The default replaces undefined only: a caller that passes no flag gets the tile, and an
    // explicit false denies it.
    right: ({ canUseHouseList = true }) => canUseHouseList,
  },
  {
    type: 'cust',
    label: '客源',
    icon: 'iconuser',
    color: teal,
    target: '/pages/custList/index',
    right: ({ custVisitAccess = true }) => custVisitAccess,
  },
  { type: 'look', label: '带看', icon: 'iconwatch', color: green, target: '/pages/takeLook/lookList/lookList' },
  { type: 'gather', label: '房源采集', icon: 'iconbinoculars', color: violet, target: openGather, right: 'visitCloudHouse' },
  { type: 'attend', label: '考勤', icon: 'iconattend', color: orange, target: openAttendance, right: 'visitAttend' },
  { type: 'audit', label: '审批中心', icon: 'iconapproval', color: blue, target: '/pages/auditList/index', count: 'auditCount' },
  {
    type: 'pending',
    label: '待办事项',
    icon: 'icontodo',
    color: red,
    target: '/pages/taskList/index',
    right: 'showPending',
    count: 'pendingCount',
  },
  { type: 'tip', label: '我的提醒', icon: 'iconbell', color: orange, target: '/pages/mytip/index' },
  { type: 'notice', label: '公告', icon: 'iconnotice', color: teal, target: '/pages/notice/noticeList/index' },
  { type: 'rpt', label: '行程统计', icon: 'iconstatistics', color: violet, target: '/pages/rptList/index', right: 'visitRptList' },
  { type: 'rank', label: '业绩排行', icon: 'iconranking', color: gold, target: '/pages/rankList/index' },
  { type: 'point', label: '积分考核', icon: 'iconstar', color: gold, target: '/pages/rptPoints/index', right: 'visitRptPoints' },
  { type: 'contract', label: '交易合同', icon: 'iconcontract', color: blue, target: '/pages/contract/index' },
  { type: 'document', label: '企业文档', icon: 'iconfolder', color: orange, target: '/pages/document/documentList/index' },
  { type: 'contact', label: '通讯录', icon: 'iconphonebook', color: green, target: '/pages/addressList/index', right: 'useContacts' },
  {
    type: 'dictionary',
    label: '楼盘字典',
    icon: 'icondictionary',
    color: teal,
    target: '/pages/sectionList/sectionList',
    right: 'visitDict',
  },
  { type: 'menber', label: '人员管理', icon: 'iconstaff', color: blue, target: '/pages/user/list', right: 'visitUserList' },
  { type: 'calculator', label: '计算器', icon: 'iconcalculator', color: orange, target: '/pages/calculator/index' },
  { type: 'disk', label: '资料盘', icon: 'icondisk', color: violet, target: '/pages/houseWash/washList/index', right: 'viewSectionDisk' },
  { type: 'report', label: '新房报备', icon: 'iconreport', color: red, target: '/pages/newHouseReport/reportList' },
  {
    type: 'school',
    label: '学区管理',
    icon: 'iconschool',
    color: green,
    target: '/pages/schoolManage/schoolList/index',
    right: 'visitSchoolManager',
  },
  { type: 'sos', label: 'SOS', icon: 'iconsos', color: red, target: '/pages/sos/index', right: 'enableSOS' },
  { type: 'sign', label: '电子签约', icon: 'iconsign', color: blue, target: '/pages/sign/index', right: 'useSignModule' },
  {
    type: 'market',
    label: '市场动态',
    icon: 'iconmarket',
    color: red,
    target: () => openInBrowser(marketNews),
    right: ({ isExt, auditAccount }) => !isExt && !auditAccount,
  },
  { type: 'package', label: '发资料包', icon: 'icongift', color: violet, target: packageCheck },
  { type: 'jointSale', label: '单边美化联卖', icon: 'iconsparkles', color: gold, target: '/pages/jointSale/index', right: 'manageMlsUser' },
];

/** Services that a company pays for. */
const paidEntries: Entry[] = [
  {
    type: 'distribution',
    label: '新房分销',
    icon: 'icondistribution',
    color: teal,
    target: '/pages/distribution/index/index',
    right: 'useHouseNewDistributionModule',
  },
];

const storageKey = 'menuSort';

/** Where the user wants each tile on this phone; positions are stored as text. */
const wishes = reactive<Record<string, { sort?: string; hide?: boolean } | undefined>>(getStorage(storageKey) ?? {});

/**
 * Merges the change into the earlier wish, so moving a hidden tile keeps it hidden and hiding one
 * keeps its place. It changes memory only; the callers have to store the result.
 */
function wish(type: string, change: { sort?: string; hide?: boolean }) {
  wishes[type] = { ...wishes[type], ...change };
}

const mostCounted = 99;

/**
 * The input stays unchanged; right and the counter's name are left out of the rows. With
 * auditCount 150 the audit tile gets min(150, 99) = 99, without auditCount it gets 0, and a tile
 * without a counter gets undefined.
 */
function rowsOf(table: Entry[], options: MenuOptions): MenuRow[] {
  const { auth } = options;
  // A function decides by itself, even without auth. A named right passes when auth is missing
  // altogether, but fails when auth is there and lacks it: undefined allows visitAttend, {}
  // refuses it.
  const holds = (right: Entry['right']) => (typeof right === 'function' ? right(options) : !right || !auth || !!auth[right]);
  return table.map(({ right, count, ...tile }) => ({
    ...tile,
    count: count && Math.min(options[count] ?? 0, mostCounted),
    auth: holds(right),
    show: holds(right) && !wishes[tile.type]?.hide,
  }));
}

/** All tiles in the order that the user wants. A tile that was never moved keeps its position in the table. */
export function getMenuSortList(options: MenuOptions = {}): MenuRow[] {
  // Positions count over the whole table, also over tiles that the user may not have, so a right
  // gained later does not shift the others.
  const placed = rowsOf(entries, options).map((row, position) => ({ row, place: Number(wishes[row.type]?.sort ?? position) }));
  // Equal places keep the table's order, since sort is stable. Rows with auth or show false stay
  // in the result, so callers have to filter.
  return placed.sort((one, other) => one.place - other.place).map(({ row }) => row);
}

/**
 * A stored place has no effect here, but a stored hide does, because rowsOf looks into the same
 * wishes.
 */
export const getPaidServices = (options: MenuOptions) => rowsOf(paidEntries, options).filter(({ show }) => show);

/** Keeps the order in which all these tiles are listed. */
export function setMenuSortList(types: string[]) {
  // Types left out keep their former place. After ['look', 'house'] on a new phone, look has 0 and
  // house 1; cust, still at position 1, follows house because the table lists it later.
  types.forEach((type, position) => wish(type, { sort: String(position) }));
  setStorage(storageKey, wishes);
}

export function setMenuHideList(type: string, hide: boolean) {
  wish(type, { hide });
  setStorage(storageKey, wishes);
}
