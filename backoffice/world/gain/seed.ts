/*
 * Makes up the 72 starting leads, one for each nickname. For each, the channel and the linked
 * customer are settled first, because the keeper, the phone number, the visit counts and the
 * sharing all depend on them. Channels with an entry in the actions table count as outside ones,
 * and their leads differ throughout: public, with contact details, and without visits.
 */
import { between, lately, now } from '../../frame/dates';
import { portraitPath } from '../../frame/portraits';
import { chance, type Chance } from '../../frame/random';
import { custs } from '../cust/custs';
import { isLady } from '../cust/seed';
import { roleOf, staff } from '../staff/staff';
import { publicLead, type Lead } from './leads';

const moods = '安静的 爱笑的 晚风里的 想搬家的 早起的 路过的 慢吞吞的 追光的'.split(' ');
const things = '橘子 小鹿 海盐 阿木 云朵 青柠 远山 团子 麦穗'.split(' ');
/**
 * Eight moods times nine things make 72 names. Stepping through them by 31, which shares no factor
 * with 72, uses each name once.
 */
const nickNames = moods.flatMap((mood) => things.map((thing) => mood + thing));

/**
 * Dealt out in turn over six rounds. Channels 1, 2 and 8 stand here twice, so they get twelve
 * leads each and the others six.
 */
const channels = [1, 2, 8, 1, 9, 3, 7, 10, 2, 5, 8, 4];

/** The codes for the ways in which leads come on outside platforms. */
const actions: Record<number, number[]> = { 8: [0, 1, 2, 3, 4, 5, 6, 7, 8], 9: [1, 2, 3], 10: [0, 1, 2, 4, 7, 8] };

const leftBy = (luck: Chance, tel: string) => ({
  联系电话: tel,
  所在城市: '杭州',
  意向户型: luck.pick(['两室', '三室', '四室']),
  购房预算: luck.pick(['200万以内', '200-400万', '400万以上']),
});

/** Leads of every channel, a third of them of today; every fourth has become a customer. */
export function seedLeads(): Lead[] {
  const luck = chance(180);
  const brokers = staff.find((user) => user.corpId === 1 && !user.leaveOffice && !user.freeze && roleOf(user).key === 'broker');
  // A service user is required because the lead's keeper is taken from the customer.
  const linkable = custs.find(({ corpId, status, serviceUserId }) => corpId === 1 && status === '有效' && !!serviceUserId);

  return nickNames.map((_, index) => {
    const id = index + 1;
    const from = channels[index % channels.length]!;
    const outside = actions[from];
    // The remainder moves on by one with every round of twelve: leads 0, 4 and 8, then 13, 17 and
    // 21. A fixed remainder would link customers to the same three places in the channel list each
    // time. Past the end of linkable, the lead stays unlinked.
    const cust = index % 4 === Math.floor(index / 12) % 4 ? linkable[index] : undefined;
    const keeper = cust?.serviceUserId ?? (luck.odds(40) ? brokers[0]! : luck.pick(brokers)).userId;
    const isPublic = !!outside || luck.odds(20);
    // Outside leads always get a number, which leftBy relies on below.
    const tel = cust?.contacts[0]!.tel ?? (outside || luck.odds(65) ? `1360000${String(id).padStart(4, '0')}` : undefined);
    const createTime = lately(index * 14 * 60 + luck.int(10, 600), 14);
    // Zero carries through: houseTimes is then 0 too, and visitTime equals createTime. Otherwise
    // houseTimes lies between 1 and visitTimes.
    const visitTimes = outside ? 0 : luck.int(1, 24);
    return {
      id,
      corpId: 1,
      from,
      tel,
      visitTimes,
      createTime,
      // Leads that follow each other in the list get different names.
      nickName: nickNames[(index * 31) % nickNames.length]!,
      actionType: outside && luck.pick(outside),
      headImg: luck.odds(75) ? portraitPath(400 + id, cust ? isLady(cust.custName) : id % 2 === 0) : undefined,
      custId: cust?.custId,
      shareUserId: isPublic ? publicLead : keeper,
      serviceUserIds: isPublic && !cust && luck.odds(60) ? [] : [keeper],
      houseTimes: visitTimes && luck.int(1, visitTimes),
      visit: index % 17 === 9 ? '否' : '是',
      mutedBy: index % 13 === 5 ? [1, 2, keeper] : [],
      portalInnerUser: index === 23,
      inBlacklist: index % 34 === 9,
      mult: !!tel && luck.odds(20),
      remark: luck.odds(20) ? luck.pick(['周末方便联系', '先加了微信', '对学区比较在意']) : '',
      left: outside && leftBy(luck, tel!),
      visitTime: visitTimes > 1 ? between(luck, createTime, now()) : createTime,
    };
  });
}
