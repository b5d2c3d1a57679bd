/*
 * Shows the owners of a listing and places calls to them. What a user sees depends on three things
 * in turn: whether access is refused, whether the follow-up rule lets the owners be shown, and
 * whether the numbers are masked. Viewing is logged only once owners are really given out.
 */
import { endpoints, must, ok, type Call } from '../../frame/endpoints';
import { textOf } from '../../frame/query';
import { houseOf } from '../../world/house/changes';
import { logHouse } from '../../world/house/logs';
import { ownerFollowUpRule, ownerRefusal } from '../../world/house/ownerAccess';
import { ownersOf } from '../../world/house/owners';
import { sampleCall } from '../../world/call/sampleCall';
import { viewGuarded } from '../../world/house/guardedViews';
import { masked, placeCall, protectionOf } from '../../world/call/virtualCalls';

/** The owners of listings, and calls to them through privacy numbers. */
export default endpoints({
  '/house/list-house-owner.json': ({ data, user }: Call<{ token?: string }>) => {
    const house = houseOf(user, data.houseId);
    const protection = protectionOf(user, house);
    const refused = ownerRefusal(user, house);
    // The protection settings go out with each of the three answers, so the client knows them even
    // after a refusal.
    if (refused) return { ...refused, ...protection };
    const { shown, ...rule } = viewGuarded(user, house.houseId, ownerFollowUpRule(user, house), data.token);
    if (!shown) return ok({ ...rule, ...protection });
    logHouse(user, house.houseId, '查看业主', '查看了业主信息');
    // Numbers are masked when protection is on and the setting to show them is off.
    const hidden = protection.virtualTelStatus !== 0 && !protection.virtualTelShowOwnerTel;
    const ownerList = ownersOf(house.houseId).map(({ ownerName, tel }) => ({ ownerName, tel: hidden ? masked(tel) : tel }));
    return ok({ ...rule, ...protection, ownerList });
  },

  '/house/get-real-owner.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    must(!ownerRefusal(user, house) && protectionOf(user, house).viewRealTel, '你没有查看真实号码的权限');
    logHouse(user, house.houseId, '查看业主', '查看了业主真实号码');
    return ok({ data: ownersOf(house.houseId).map(({ ownerName, tel }) => ({ ownerName, tel })) });
  },

  '/virtualTel/get-house-virtual-tel.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    // Accepts the full or the masked number, since the client may have received only the masked
    // one. The call itself uses the stored number.
    const owner = must(
      ownersOf(house.houseId).find(({ tel }) => [tel, masked(tel)].includes(textOf(data.called))),
      '业主电话已变更，请重新查看',
    );
    const answer = placeCall(user, owner.tel, must(String(data.caller ?? ''), '请选择主叫号码'));
    const told = { title: '隐号拨打业主', result: '已接通', duration: '1分12秒', url: sampleCall(), urlStatus: 1, encrypt: false };
    // Only an answer whose data has a `type` is logged as a follow-up; every answer goes back
    // unchanged.
    if ('data' in answer && 'type' in (answer.data as object)) logHouse(user, house.houseId, '跟进-隐号拨打', JSON.stringify(told));
    return answer;
  },
});
