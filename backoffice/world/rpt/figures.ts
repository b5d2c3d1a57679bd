/*
 * Lists every figure of the statistics and ties each one to its labels, its unit, its score and
 * the function in deeds.ts that finds its deeds. The deeds are fetched only when a query calls
 * that function. A figure with kinds is split into one index for each business. The names of these
 * indexes are built in two places, indexesOf and indexOf, and must agree to the letter, because
 * deedsIn compares them as text.
 */
import { sumOfHundredths } from '../../../src/services/contract/amounts';
import {
  appointments,
  arrivals,
  confirmations,
  deals,
  earnings,
  newLeads,
  ratings,
  shares,
  toCusts,
  toHouses,
  viewings,
  type Business,
  type Deed,
} from './deeds';

/** One figure of the statistics. */
export interface Figure {
  category: string;
  appName: string;
  rptName: string;
  indexUnit: string;
  /** The type of the reply that holds its logs. */
  logType: string;
  /** The kinds of business for which it is counted separately. */
  kinds?: Partial<Record<Business, string>>;
  /**
   * The company's id matters only to the two earnings figures; the other functions take no
   * argument and ignore it.
   */
  deeds: (corpId: number) => Deed[];
  /** What one deed scores. */
  points?: number;
}

/**
 * The order of the tuple is the order in which group unpacks it. Points left out stay undefined,
 * not 0.
 */
type Row = [rptName: string, indexUnit: string, deeds: Figure['deeds'], points?: number];

/**
 * Copies the shared labels onto each row, so a change to them affects the whole group.
 */
const group = (shared: Pick<Figure, 'category' | 'appName' | 'logType' | 'kinds'>, ...rows: Row[]): Figure[] =>
  rows.map(([rptName, indexUnit, deeds, points]) => ({ ...shared, rptName, indexUnit, deeds, points }));

/**
 * The keys are the businesses of a deed, and only the labels differ: "sell" reads "出售" for a house
 * but "求购" for a customer, since custSubject files buyers under "sell".
 */
const ofHouses = { appName: '房源', logType: 'house', kinds: { sell: '出售', rent: '出租' } };
const ofCusts = { appName: '客源', logType: 'cust', kinds: { sell: '求购', rent: '求租' } };
const ofPortal = { category: '获客官网', appName: '官网' };

/**
 * The category is only a heading and may differ from appName: "带看" stands under the category "带看"
 * but is named "客源带看".
 */
export const figures = [
  ...group(
    { category: '房源', ...ofHouses },
    ['新增', '套', toHouses('挂牌'), 5],
    ['跟进', '条', toHouses('跟进'), 1],
    ['空看', '次', toHouses('空看'), 2],
    ['降价', '次', toHouses('房源降价')],
    ['涨价', '次', toHouses('房源涨价')],
    ['查看业主', '次', toHouses('查看业主')],
    ['上传钥匙', '次', toHouses('上传钥匙'), 5],
    ['上传委托', '次', toHouses('上传委托'), 5],
    ['上传图片', '次', toHouses('上传图片')],
    ['上传视频', '次', toHouses('上传视频')],
    ['转为无效', '套', toHouses('转为无效')],
  ),
  ...group(
    { category: '客源', ...ofCusts },
    ['新增', '个', toCusts('录入'), 5],
    ['跟进', '条', toCusts('跟进'), 1],
    ['面访', '次', toCusts('面访'), 3],
    ['转为无效', '个', toCusts('转为无效')],
  ),
  ...group({ ...ofPortal, logType: 'portalUser' }, ['新增线索', '个', newLeads, 2]),
  ...group({ ...ofPortal, logType: 'house-2' }, ['分享房源', '次', toHouses('分享'), 1]),
  ...group({ ...ofPortal, logType: 'houseBatchShare' }, ['分享房单', '次', shares('房单')]),
  ...group({ ...ofPortal, logType: 'portalArticle' }, ['分享资讯', '次', shares('资讯')]),
  ...group({ ...ofPortal, logType: 'loginPoster' }, ['分享海报', '次', shares('获客海报')]),
  ...group({ ...ofPortal, logType: 'rankingHouse' }, ['分享榜单', '次', shares('榜单')]),
  ...group(
    { category: '带看', ...ofCusts },
    ['约看', '次', appointments],
    ['带看', '次', viewings, 10],
    ['看房确认', '次', confirmations],
    ['看房评价', '条', ratings],
  ),
  ...group(
    { category: '成交', appName: '合同', logType: 'assign', kinds: { sell: '买卖', rent: '租赁', new: '新房' } },
    ['签约', '单', deals, 50],
    ['应收员工业绩', '元', earnings('targetAmount')],
    ['实收员工业绩', '元', earnings('paidAmount')],
  ),
  ...group({ category: '考勤', appName: '考勤', logType: 'attend' }, ['出勤', '天', arrivals('all')], ['迟到', '次', arrivals('late')]),
  ...group({ category: '隐号拨打', ...ofHouses }, ['拨打业主', '次', toHouses('跟进-隐号拨打')]),
  ...group({ category: '隐号拨打', ...ofCusts }, ['拨打客户', '次', toCusts('跟进-隐号拨打')]),
];

/**
 * The appName is needed because short names repeat: "新增" exists for houses and for customers, and
 * only "房源新增" and "客源新增" tell them apart.
 */
export const nameOf = ({ appName, rptName }: Figure) => appName + rptName;

/** The indexes that a figure is the sum of, such as "房源新增·出售". */
export const indexesOf = (figure: Figure) =>
  figure.kinds ? Object.values(figure.kinds).map((kind) => `${nameOf(figure)}·${kind}`) : [nameOf(figure)];

/**
 * A new-home deal gives "合同签约·新房". Without kinds, or for a business that has no label, the empty
 * list vanishes in flat and the plain name remains, with no "·" at its end.
 */
export const indexOf = (figure: Figure, { subject }: Deed) => [nameOf(figure), figure.kinds?.[subject.business!] ?? []].flat().join('·');

/**
 * A deed without an amount adds 1, so three viewings give 3, while earnings add up their money.
 * Points play no part here.
 */
export const sumOf = (deeds: Deed[]) => sumOfHundredths(deeds.map(({ amount = 1 }) => amount)) / 100;
