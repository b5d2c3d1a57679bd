/*
 * Supplies the portal's news: the articles, the houses recommended under the first of them, and a
 * fixed page that stands for any article on an official account. The articles are built from a
 * compact list of titles, photo kinds and paragraphs, and their other fields are worked out from
 * the position in that list. The recommendations are picked from the houses table by a filter, so
 * they follow its contents.
 */
import { daysAgo } from '../../frame/dates';
import { table } from '../../frame/table';
import { houses } from '../house/houses';
import type { BatchEntry } from './batches';

/** News that a company publishes on its portal. */
export interface Article {
  articleId: number;
  corpId: number;
  title: string;
  author: string;
  /** HTML. */
  content: string;
  /**
   * May be empty, as it is for every second seeded article.
   */
  description: string;
  preview: string;
  modifyTime: string;
  createUserId: number;
}

/** A house that is recommended under an article. */
interface Recommended extends BatchEntry {
  /**
   * The link to the article. The inherited id numbers the recommendation itself, not the house.
   */
  articleId: number;
}

/**
 * The position decides the id, author, date and creator of an article. Inserting one at the top
 * would therefore move the recommended houses, which are tied to article 1, to another text. The
 * second item names a folder of photos, and all further items are paragraphs.
 */
const seeds: [title: string, photo: string, ...paragraphs: string[]][] = [
  [
    '第一次买房，先把这五笔账算清楚',
    'living',
    '首付只是第一笔。契税、中介费、贷款的利息和入住前的装修，都应当算进预算里。',
    '月供最好不超过家庭收入的四成，再留出半年的生活费，遇到变化才不慌。',
  ],
  [
    '看房别只看客厅：老经纪人的十分钟验房法',
    'kitchen',
    '先看墙角和窗台有没有水渍，再打开水龙头试水压，最后关上窗听一听外面的声音。',
    '中意的房子，白天和晚上各去一次，雨天再去一次更好。',
  ],
  [
    '满二、满五唯一，到底能省多少税？',
    'facade',
    '持有年限从契税完税或产权登记的日期起算，直接影响增值税和个人所得税。',
    '各地的口径会有调整，签约前请以税务窗口的核算为准。',
  ],
  [
    '朝向和楼层怎么选，住过的人这样说',
    'bedroom',
    '朝南的卧室冬天最舒服；中间楼层兼顾采光和出行，转手也更容易。',
    '低楼层要看楼间距，顶楼要看防水和隔热。',
  ],
  [
    '公积金贷款和商业贷款，哪一种更适合你',
    'office',
    '公积金利率低，但额度有限；额度不够时，可以申请组合贷款。',
    '等额本金总利息少，等额本息前期压力小。',
  ],
  [
    '租房签合同，这六条一定要写进去',
    'living',
    '租期、押金的退还、维修的责任、提前退租、转租和各项费用，都要白纸黑字。',
    '入住当天拍下水电表和家具的现状，双方各留一份。',
  ],
  [
    '小区好不好，走一圈就知道',
    'garden',
    '看门岗是否认真，看楼道是否整洁，看公告栏里业主们在关心什么。',
    '物业的水平，决定了十年后这套房子的样子。',
  ],
  [
    '卖房前花一个周末，多卖几万元',
    'bath',
    '清空杂物，修好滴水的龙头，换上明亮的灯，第一眼的印象就不一样。',
    '把证件和钥匙提前备好，看房的人越方便，成交越快。',
  ],
  [
    '换房是先买还是先卖？',
    'villa',
    '先卖心里有底，先买不怕错过。关键在于手里的资金能周转多久。',
    '两份合同的付款节点要对得上，并留出一个月的余地。',
  ],
  [
    '二手房交易全流程，一篇看懂',
    'facade',
    '核验产权、签约、网签、贷款、缴税过户、交房，一般需要一到两个月。',
    '房款请走资金监管，不要直接转给个人。',
  ],
  [
    '商铺投资，人流比面积更重要',
    'shop',
    '同一条街，两侧的人流也可能相差一倍。不同的时段都去数一数。',
    '能否做餐饮、门面有多宽，决定了租客的范围。',
  ],
  ['交房那天，别忘了这张清单', 'bedroom', '水、电、燃气和物业费结清并过户，户口迁出，钥匙和门禁点交。', '全部办妥之后，再支付尾款。'],
];

/**
 * Added to the end of each seeded article, but not to its description.
 */
const closing = '<p>每个家庭的情况都不一样。拿不准的地方，欢迎随时联系我们，门店的经纪人会结合你的预算和计划，给出具体的建议。</p>';

/**
 * The second seed has index 1: it becomes article 2 by "楼市观察", created by user 2 and changed 5
 * days ago, with photo 701 and no description. Each further article is four days older, so the
 * list runs from newest to oldest.
 */
export const articles = table<Article>('articleId', () =>
  seeds.map(([title, photo, ...paragraphs], index) => ({
    articleId: index + 1,
    corpId: 1,
    title,
    author: ['安家课堂', '楼市观察', '置业指南'][index % 3]!,
    content: paragraphs.map((text) => `<p>${text}</p>`).join('') + closing,
    description: index % 2 ? '' : paragraphs.join(''),
    preview: `/files/photo/${photo}/${700 + index}.jpg`,
    modifyTime: daysAgo(index * 4 + 1),
    createUserId: 1 + (index % 2),
  })),
);

/**
 * Takes the first two homes of company 1 that are valid, unsealed and have a picture. If fewer
 * fit, the list is shorter or empty. The bizType 2 marks them as second-hand listings.
 */
export const recommended = table<Recommended>('id', () =>
  houses
    .find(
      ({ corpId, status, seal, houseImg, houseType }) => corpId === 1 && status === '有效' && !seal && !!houseImg && houseType === '住宅',
    )
    .slice(0, 2)
    .map(({ houseId }, index) => ({ id: index + 1, articleId: 1, houseId, bizType: 2 })),
);

/** The page of every article on an official account, because this service loads nothing from outside. */
export const samplePage = `<html><head><meta name="author" content="城市生活志"><meta property="og:image" content="/files/photo/garden/730.jpg"></head>
<body><h1>住在公园边，是一种怎样的体验</h1><article><p>早上六点半，跑步的人已经绕湖一圈。推开窗，先听见的是鸟叫。</p>
<h3>把周末还给家人</h3><p>不用开车，不用排队，带上一块野餐垫就能过一个下午。孩子有地方跑，老人有地方坐。</p>
<h3>挑房子时留意什么</h3><p>步行十分钟以内才算真的近；低楼层要留意潮气和蚊虫，临着主入口的楼栋在节假日会热闹一些。</p></article></body></html>`;
