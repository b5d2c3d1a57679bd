/*
 * Serves the signed-in user's own account: password, push id and avatar, along with owed
 * follow-ups and entry data for the portal and other modules. The handlers take the user from the
 * session rather than from an id in the request, so changes start from that account. Both password
 * routes end in the same length check, and the one with a text-message code checks that code
 * first.
 */
import { randomUUID } from 'node:crypto';
import { endpoints, must, ok, refuse, type Call, type Fields } from '../../frame/endpoints';
import { checkCode, sendCode } from '../../frame/smsCodes';
import { owedFollowUps } from '../../world/house/followTasks';
import { followTemplates } from '../../world/corp/followTemplates';
import { mustHavePortal } from '../../world/gain/portal';
import { setPassword, staff, type Staff } from '../../world/staff/staff';

function changePassword(user: Staff, password: unknown) {
  if (typeof password !== 'string' || password.length < 6) return refuse('密码不能少于6位');
  setPassword(user, password);
  return ok();
}

/**
 * Yields the number itself rather than true, so callers can pass the result straight on. The
 * comparison is strict: the number must arrive as text, and an account without one is refused.
 */
const ownTel = (user: Staff, { tel }: Fields) => must(tel === user.tel && user.tel, '手机号与当前账号不一致');

export default endpoints({
  '/user/get-user-tel.json': ({ user }) => Number(user.tel),

  '/user/send-change-pwd-code.json': ({ data, user }) => {
    sendCode(ownTel(user, data), '修改密码');
    return ok();
  },

  '/user/update-password.json': ({ data, user }) => {
    // The purpose '修改密码' must be the same here as when the code was sent, since codes are kept
    // apart by number and purpose.
    must(checkCode(ownTel(user, data), '修改密码', data.inputCode), '验证码错误或已过期');
    return changePassword(user, data.password);
  },

  '/user/update-password-for-safety.json': ({ data, user }) => changePassword(user, data.password),

  '/user/app-bind-alias.json': ({ data, user }: Call<{ cid?: string }>) => {
    const cid = must(data.cid, '缺少推送标识');
    // A phone gets the messages of whoever signed in last.
    for (const { userId } of staff.find((other) => other.cid === cid)) staff.update(userId, { cid: undefined });
    // Must follow the loop above, which also clears this user's own record if it already holds the
    // cid. In the reverse order the new binding would be lost at once.
    staff.update(user.userId, { cid });
  },

  '/appDevice/get-device-no.json': ({ headers }) => ok({ data: headers['app-device-no'] }),

  '/org/update-avatar.json': ({ data, user }: Call<{ avatarUrl?: string }>) => {
    // A missing or empty address is refused before the update, so the present avatar stays.
    staff.update(user.userId, { avatarUrl: must(data.avatarUrl, '请选择头像') });
    return ok();
  },

  '/follow-template/list.json': ({ data }) => ok({ data: followTemplates.find(({ bizType }) => bizType === data.bizType) }),

  '/followTask/checkUnhandledFollowUp.json': ({ data, user }) =>
    ok({ needFollow: owedFollowUps(user, data.bizType).some((task) => task.bizId === Number(data.bizId)) }),

  '/followTask/getUnhandledFollowUp.json': ({ data, user }) => ok({ data: owedFollowUps(user, data.bizType) }),

  '/followTask/getHouseFirstUnhandledFollowUp.json': ({ user }) => ok({ houseId: owedFollowUps(user, '房源')[0]?.bizId }),

  '/followTask/getCustFirstUnhandledFollowUp.json': ({ user }) => ok({ custId: owedFollowUps(user, '客源')[0]?.bizId }),

  '/portal-data/check.json': ({ user }) => {
    // Users without the portal are turned away here, before they get the data for opening it.
    mustHavePortal(user);
    return ok({ data: { appid: 'wx00000000demo0001', shareUserId: user.userId, corpId: user.corpId } });
  },

  '/attend/turnToAttend.json': () => ok({ data: { originId: 'gh_demo0attend', token: randomUUID() } }),

  '/erp-publish/user/login': () => ok({ token: randomUUID() }),
});
