/*
 * Changes one listing at a time: its open type, its maintainer, its pin, or its removal. Handlers
 * that take a houseId load the listing through houseOf, then check rights and state with must
 * before anything is written. Changes of the open type and claims are handed to changeHouse as
 * audit data plus an apply step, and its result tells whether the change was filed for approval
 * instead of carried out. Deleting and pinning write to the tables at once.
 */
import { now } from '../../frame/dates';
import { endpoints, must, ok, type Call } from '../../frame/endpoints';
import { pick } from '../../frame/pick';
import { approvals } from '../../world/audit/approvals';
import { changeHouse, houseOf } from '../../world/house/changes';
import { configOf, isOn } from '../../world/corp/configs';
import { followTasks, oweFollowUp } from '../../world/house/followTasks';
import { logHouse } from '../../world/house/logs';
import { houseRights } from '../../world/house/rights';
import { houseRow } from '../../world/house/rows';
import { houses, type House, type OpenType } from '../../world/house/houses';
import { pinnedFor, pinStatus } from '../../world/house/pins';
import { refuseHoarding } from '../../world/house/privateQuota';
import { recordingOf } from '../../world/call/recordings';
import type { Right } from '../../world/staff/rights';
import { profileOf, type Staff } from '../../world/staff/staff';

/** The right that a change of the open type needs, by the old and the new type. */
const openTypeRights: Record<string, Right | undefined> = {
  私盘公盘: 'turnPrivateHouseToPublic',
  私盘抢盘: 'turnPrivateHouseToRush',
  公盘私盘: 'turnPublicHouseToPrivate',
  公盘抢盘: 'turnPublicHouseToRush',
};

/**
 * Called first by the three handlers that check, set or cancel a pin, so they refuse with the same
 * message.
 */
const mayPin = (user: Staff, house: House) => must(houseRights(user, house).turnHouseToTop, '你没有置顶该房源的权限');

/** Tells the maintainer of a new private listing after how many days without a follow-up it becomes public. */
function privateNotice({ corpId }: House) {
  // With the switch off the result is an empty object, so spreading it into an answer adds neither
  // title nor message.
  if (!isOn(corpId, '是否启用私盘自动掉公盘')) return {};
  return { title: '已转为私盘', msg: `超过${configOf(corpId, '私盘自动掉为公盘天数')}天未跟进，将自动掉为公盘` };
}

/** The actions of the bar at the bottom of a listing's page. */
export default endpoints({
  '/house/openType': ({ data, user }) => {
    // The type in the request is only cast, not checked. The lookup in openTypeRights does the
    // checking, as an unknown type forms no key there.
    const house = houseOf(user, data.houseId);
    const openType = data.openType as OpenType;
    // The key is the old type followed by the new one: 私盘 to 公盘 gives 私盘公盘 and so
    // turnPrivateHouseToPublic. Pairs outside the table, such as an unchanged type or anything
    // that starts from 抢盘, give undefined and are refused by the next line.
    const right = openTypeRights[house.openType + openType];
    must(right && houseRights(user, house)[right], `你没有把该房源转为${openType}的权限`);
    // The quota is checked for the maintainer, who may be someone other than the user making the
    // change.
    if (openType === '私盘') refuseHoarding(house.serviceUserId);
    // Taken before the change, so that the log line and the follow-up test below still know the
    // old type once the listing has been updated.
    const turnOpenType = { oldOpenType: house.openType, newOpenType: openType };
    const isFiled = changeHouse(user, house, 'TurnOpenType', {
      auditData: { house: houseRow(house), turnOpenType },
      apply() {
        // A listing that becomes 抢盘 loses its maintainer, which leaves it open to a claim. For the
        // other types the spread of false adds nothing and the maintainer stays.
        houses.update(house.houseId, { openType, ...(openType === '抢盘' && { serviceUserId: undefined }) });
        logHouse(user, house.houseId, '转换盘别', `由${turnOpenType.oldOpenType}转为${openType}`);
      },
    });
    // A follow-up is owed only if the change took effect now and went from 私盘 to 公盘. A filed
    // change has not touched the listing yet, so nothing is owed for it.
    const shouldFollow = !isFiled && turnOpenType.oldOpenType === '私盘' && openType === '公盘';
    if (shouldFollow) oweFollowUp(user, '房源', house.houseId);
    return ok({ data: { shouldFollow } });
  },

  '/house/rob-house.json': ({ data, user }: Call<{ openType: '公盘' | '私盘'; remark?: string }>) => {
    const house = houseOf(user, data.houseId);
    const isInvalid = house.status === '无效';
    // If its data was wrong, the listing must be corrected before it is offered again.
    const addHouseNeedAudit = isInvalid && house.subStatus === '信息有误';
    // Two kinds of listing can be claimed, and only while unsealed: an invalid one of whatever
    // type, and one that is 抢盘. A valid 公盘 listing is therefore refused.
    must(!house.seal && (isInvalid || house.openType === '抢盘'), '该房源已被获取');
    // The && hands the type itself to must, which returns it. 抢盘 is not accepted here, since a
    // claim has to end with a maintainer.
    const openType = must(['公盘', '私盘'].includes(data.openType) && data.openType, '请选择盘别');
    // The name of the switch is built from the type, so 私盘 reads 是否启用私盘.
    must(isOn(user.corpId, `是否启用${openType}`), `公司未启用${openType}`);
    // Counts against the claiming user, who becomes the maintainer in apply below.
    if (openType === '私盘') refuseHoarding(user.userId);
    const recording = recordingOf(user, house.houseId, data);
    // Being invalid takes precedence: an invalid listing that is also 抢盘 is handled as
    // InvalidToValid, and its audit data carries turnValid instead of turnOpenType.
    const isFiled = changeHouse(user, house, isInvalid ? 'InvalidToValid' : 'TurnOpenType', {
      auditData: {
        house: houseRow(house),
        recording,
        ...(isInvalid
          ? { turnValid: { openType, remark: data.remark } }
          : { turnOpenType: { oldOpenType: house.openType, newOpenType: openType } }),
      },
      apply() {
        // The claimer becomes the maintainer in both cases. Only an invalid listing also gets its
        // status restored, its reasons cleared and a new hangTime; a valid 抢盘 listing keeps those
        // fields as they are.
        houses.update(house.houseId, {
          openType,
          serviceUserId: user.userId,
          ...(isInvalid && {
            status: '有效',
            subStatus: undefined,
            invalidReason: undefined,
            validateUserId: user.userId,
            hangTime: now(),
          }),
        });
        const content = `${isInvalid ? '无效转有效' : '获取抢盘'}，转为${openType}`;
        logHouse(user, house.houseId, '获取房源', content, { extData: { recording, remark: data.remark } });
      },
    });
    // A filed claim answers without the correction flag and the private notice, as the listing has
    // not changed hands yet.
    if (isFiled) return ok();
    return ok({ addHouseNeedAudit, ...(openType === '私盘' && privateNotice(house)) });
  },

  '/house/deleteHouseById': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    must(houseRights(user, house).delHouse && house.status !== '待审核', '你没有删除该房源的权限');
    // A listing whose key is still held cannot go, because the key record is kept on the listing
    // itself and would vanish with it.
    must(house.keyStatus === '无', '该房源还有钥匙在店，请先归还钥匙');
    // A filed change keeps an apply step that writes to the listing later, so deletion waits until
    // no approval with status 0 names it. The ?. passes over approvals that hold no house.
    must(
      !approvals.first(({ status, auditData }) => status === 0 && auditData.house?.houseId === house.houseId),
      '该房源有申请正在审批，暂时不能删除',
    );
    houses.remove(house.houseId);
    // Clears the follow-up tasks that would otherwise point to a removed listing. The bizType is
    // compared too, because an id alone does not say what kind of record it belongs to.
    for (const { id } of followTasks.find(({ bizType, bizId }) => bizType === '房源' && bizId === house.houseId)) followTasks.remove(id);
    return ok();
  },

  '/house-top/check-house-top.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    mayPin(user, house);
    return ok({ status: pinStatus(user, house) });
  },

  '/house-top/set-house-to-top.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    mayPin(user, house);
    const { replaceHouseId } = data;
    // The request has to fit the pin status: 2 when it names a listing to replace, 1 when it does
    // not. Naming a replacement while the status is 1 is refused as well.
    must(pinStatus(user, house) === (replaceHouseId ? 2 : 1), house.top ? '该房源已置顶' : '置顶套数已达上限');
    if (replaceHouseId) {
      // The replacement is searched for only among the listings pinnedFor gives this user. If it
      // is no longer there, must refuses before either listing is written.
      const replaced = pinnedFor(user).find(({ houseId }) => houseId === Number(replaceHouseId));
      houses.update(must(replaced, '该房源已取消置顶，请重新选择').houseId, { top: 0, topUserId: undefined });
    }
    houses.update(house.houseId, { top: 1, topUserId: user.userId });
    logHouse(user, house.houseId, '置顶', '设为置顶');
    return ok();
  },

  '/house-top/cancel-house-to-top.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    mayPin(user, house);
    houses.update(house.houseId, { top: 0, topUserId: undefined });
    logHouse(user, house.houseId, '置顶', '取消置顶');
    return ok();
  },

  '/house-top/get-house-top-list.json': ({ user }) =>
    ok({
      data: pinnedFor(user).map((house) => ({
        ...pick(house, 'houseId', 'houseImg', 'houseNo', 'houseType', 'section', 'address', 'area', 'room', 'hall', 'price', 'priceUnit'),
        serviceUserName: profileOf(house.serviceUserId)?.userName,
      })),
    }),
});
