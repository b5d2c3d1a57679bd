/*
 * Shows the owners of a listing, reveals their real numbers and places calls through privacy
 * numbers. A look at the owners passes refusal first, then viewGuarded with the follow-up rule
 * that applies, and is logged only when the owners are really shown. Those log entries are also
 * what the daily limit counts, so logging and limiting depend on each other. Whether numbers go
 * out masked is decided by protectionOf.
 */
import { daysAgo } from '../frame/dates';
import { endpoints, must, ok, refuse } from '../frame/endpoints';
import { houseOf } from '../world/changes';
import { houseLogs, logHouse } from '../world/houseLogs';
import { houseRights, isInCharge } from '../world/houseRights';
import type { House } from '../world/houses';
import { ownersOf } from '../world/owners';
import { sampleCall } from '../world/seeds/sampleCall';
import { profileOf, roleOf, type Staff } from '../world/staff';
import { viewGuarded, type FollowUpRule } from '../world/viewings';
import { masked, placeCall, protectionOf } from '../world/virtualCalls';

/**
 * Looks allowed per role key. Every key that roleOf can return needs an entry, as comparing with
 * undefined would never reach the limit.
 */
const looksADay = { assistant: 3, broker: 30, manager: 100, admin: 1000 };

/**
 * Counts by the log type that both list-house-owner and get-real-owner write, so revealing a real
 * number uses up a look as well.
 */
const looksToday = (user: Staff) =>
  houseLogs.find((log) => log.userId === user.userId && log.logType === '查看业主' && log.createTime > daysAgo(1)).length;

/** Why a user may not see the owners of a listing; nothing when they may. */
function refusal(user: Staff, house: House) {
  // Being in charge lifts the private, pending and exclusive bars below, but neither the seal nor
  // the daily limit.
  const own = isInCharge(user, house);
  if (house.seal && !houseRights(user, house).viewSealHouse) return refuse('无权查看');
  if (house.openType === '私盘' && !own) return refuse('无权查看');
  if (house.status === '待审核' && !own) return refuse('该房源正在审核，审核通过后才能联系业主', 116);
  if (house.trustType === '独家' && !own) {
    const trustee = profileOf(house.trustUserId);
    return refuse('本房源仅委托人及其上级可见', 117, { data: { name: trustee?.userName, tel: trustee?.tel } });
  }
  const limit = looksADay[roleOf(user).key];
  // A broker with 30 looks logged is refused the next one.
  return looksToday(user) >= limit ? refuse(`今日查看业主信息已达${limit}次`, 95) : undefined;
}

/** Who looks after a listing owes nothing for a look at its owners. */
const ruleFor = (user: Staff, house: House): FollowUpRule =>
  isInCharge(user, house) ? '不需要' : house.openType === '抢盘' ? '查看前' : '查看后';

/** The owners of listings, and calls to them through privacy numbers. */
export default endpoints({
  '/house/list-house-owner.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    const protection = protectionOf(user, house);
    const refused = refusal(user, house);
    // Protection goes along with a refusal too, so the client learns the calling rules either way.
    if (refused) return { ...refused, ...protection };
    const { shown, ...rule } = viewGuarded(user, house.houseId, ruleFor(user, house), data.token);
    // The owners are held back, so the reply carries just the rule. Nothing is logged, and the
    // look does not count towards the limit.
    if (!shown) return ok({ ...rule, ...protection });
    logHouse(user, house.houseId, '查看业主', '查看了业主信息');
    // Numbers are masked when protection is on, unless its settings say that owners' numbers may
    // be shown.
    const hidden = protection.virtualTelStatus !== 0 && !protection.virtualTelShowOwnerTel;
    const ownerList = ownersOf(house.houseId).map(({ ownerName, tel }) => ({ ownerName, tel: hidden ? masked(tel) : tel }));
    return ok({ ...rule, ...protection, ownerList });
  },

  '/house/get-real-owner.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    // The refusal is worked out again here, so this call cannot get round the daily limit or the
    // bars on the listing.
    must(!refusal(user, house) && protectionOf(user, house).viewRealTel, '你没有查看真实号码的权限');
    logHouse(user, house.houseId, '查看业主', '查看了业主真实号码');
    return ok({ data: ownersOf(house.houseId).map(({ ownerName, tel }) => ({ ownerName, tel })) });
  },

  '/virtualTel/get-house-virtual-tel.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    // The caller may have been shown either form of the number, so both are accepted. If neither
    // fits an owner now, the page is out of date.
    const owner = must(
      ownersOf(house.houseId).find(({ tel }) => [tel, masked(tel)].includes(data.called)),
      '业主电话已变更，请重新查看',
    );
    const answer = placeCall(user, owner.tel, must(String(data.caller ?? ''), '请选择主叫号码'));
    const told = { title: '隐号拨打业主', result: '已接通', duration: '1分12秒', url: sampleCall(), urlStatus: 1, encrypt: false };
    // Only an answer whose data has a type is logged as a call. The outcome is fixed: each is
    // recorded as connected for 1分12秒.
    if ('data' in answer && 'type' in (answer.data as object)) logHouse(user, house.houseId, '跟进-隐号拨打', JSON.stringify(told));
    return answer;
  },
});
