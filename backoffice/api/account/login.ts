import { endpoints, json, must, ok, open, refuse, type Fields, type OpenCall, type Texts } from '../../frame/endpoints';
import { passwordMatches } from '../../frame/passwords';
import { textOf } from '../../frame/query';
import { issueToken, renewToken } from '../../frame/sessions';
import { checkCode, sendCode } from '../../frame/smsCodes';
import { isOn } from '../../world/corp/configs';
import { corps } from '../../world/corp/corps';
import { issuePreToken, proofOf, usePreToken } from '../../world/account/preTokens';
import { demoAccounts, staff, type Staff } from '../../world/staff/staff';

const telOf = (data: Fields) => must(/^1[3-9]\d{9}$/.test(textOf(data.tel)) && String(data.tel), '请输入正确手机号');

const accountsOf = (tel: string) => staff.find((account) => account.tel === tel && !account.leaveOffice);

/** The first half of every sign-in: the phone number or its password is right, and now the user can choose an account. */
export function accountChoice(tel: string, { accounts = accountsOf(tel), provesTel = true } = {}) {
  const preToken = issuePreToken({ tel, userIds: accounts.map(({ userId }) => userId), provesTel });
  if (!accounts.length) return refuse('账号不存在', 30, { data: { tel, telToken: preToken } });
  const users = accounts.map(({ userId, userName, corpId }) => ({
    userId,
    userName,
    corpId,
    corpName: corps.get(corpId)!.corpName,
  }));
  return ok({ data: { preToken, users } });
}

/** With the company's phone lock on, an account can sign in only on the phone that it is bound to. */
const isLocked = (account: Staff, deviceNo: unknown) =>
  isOn(account.corpId, '启用APP手机锁') && !!account.deviceNo && account.deviceNo !== deviceNo;

export default endpoints({
  '/applogin/get-app-login-code.json': open(({ data }) => {
    sendCode(telOf(data), '登录');
    return ok();
  }),

  '/applogin/login-by-code.json': open(({ data }) => {
    const tel = telOf(data);
    must(checkCode(tel, '登录', data.code), '验证码错误或已过期');
    return accountChoice(tel);
  }),

  '/applogin/login-by-tel.json': open(({ data }) => {
    const tel = telOf(data);
    must(data.password, '请输入密码');
    const accounts = accountsOf(tel).filter((account) => passwordMatches(data.password, account.passwordHash));
    if (!accounts.length) return refuse('手机号或密码错误');
    return accountChoice(tel, { accounts, provesTel: false });
  }),

  // The carrier's token of a demo phone is its number. Other phones are refused.
  '/applogin/login-univerify-tel.json': json(
    open(({ data }) => {
      const account = demoAccounts.find(({ tel }) => tel === data.token);
      return accountChoice(must(account, '本机号码校验失败').tel);
    }),
  ),

  '/applogin/login-user.json': open(({ data, headers, signIn }: OpenCall<Texts<'preToken'>>) => {
    const account = staff.get(data.userId);
    if (!account || !proofOf(data.preToken)?.userIds.includes(account.userId)) return refuse('登录已过期，请重新登录');
    if (account.freeze) return refuse('账号已冻结，请联系公司管理员');
    if (isLocked(account, headers['app-device-no'])) return refuse('该账号已绑定其他手机', 29);
    usePreToken(data.preToken);
    signIn(account.userId);
    return ok({ data: { appLoginToken: issueToken(account.userId) } });
  }),

  '/applogin/refresh-token.json': open(({ data, signIn }: OpenCall<Texts<'appLoginToken'>>) => {
    const renewed = renewToken(data.appLoginToken);
    if (!renewed) return refuse('登录已失效，请重新登录');
    signIn(renewed.userId);
    return ok({ data: { appLoginToken: renewed.token } });
  }),

  // Needs no session, so that users whose account was closed can sign out too.
  '/logout.json': open(({ signOut }) => signOut()),
});
