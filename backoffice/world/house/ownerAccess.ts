/*
 * Decides whether a user may see the owners of a listing and whether a follow-up has to come
 * first. The state of the listing is tested before the daily limit, so a closed listing gives its
 * own reason even to a user who has used up the day. The count comes from the listing log, so it
 * depends on views being logged as "查看业主".
 */
import { daysAgo } from '../../frame/dates';
import { refuse } from '../../frame/endpoints';
import { houseLogs } from './logs';
import { houseRights, isInCharge } from './rights';
import type { House } from './houses';
import { roleSettingOf } from '../corp/roleSettings';
import { profileOf, roleOf, type Staff } from '../staff/staff';
import type { FollowUpRule } from './guardedViews';

const looksADay = { assistant: 3, broker: 30, manager: 100, admin: 1000 };

/**
 * Counts log entries, not listings: two entries for the same listing use up two views.
 */
const looksToday = (user: Staff) =>
  houseLogs.find((log) => log.userId === user.userId && log.logType === '查看业主' && log.createTime > daysAgo(1)).length;

/** Why a user may not see the owners of a listing; nothing when they may. */
export function ownerRefusal(user: Staff, house: House) {
  const own = isInCharge(user, house);
  if (house.seal && !houseRights(user, house).viewSealHouse) return refuse('无权查看');
  if (house.openType === '私盘' && !own) return refuse('无权查看');
  if (house.status === '待审核' && !own) return refuse('该房源正在审核，审核通过后才能联系业主', 116);
  if (house.trustType === '独家' && !own) {
    const trustee = profileOf(house.trustUserId);
    return refuse('本房源仅委托人及其上级可见', 117, { data: { name: trustee?.userName, tel: trustee?.tel } });
  }
  // The limit also binds users in charge. A broker with 29 entries may look once more; with 30 the
  // answer is a refusal.
  const limit = looksADay[roleOf(user).key];
  return looksToday(user) >= limit ? refuse(`今日查看业主信息已达${limit}次`, 95) : undefined;
}

/** Users in charge of a listing need no follow-up to see its owners. */
export const ownerFollowUpRule = (user: Staff, house: House): FollowUpRule =>
  isInCharge(user, house) ? '不需要' : house.openType === '抢盘' ? '查看前' : roleSettingOf(user, 'followWhenViewValidHouseOwnerInfo');
