/*
 * Signs users in by phone number in two steps. A code or a password first yields a `preToken` and
 * a list of accounts; choosing one of them exchanges the token for a session and an app token.
 * `preTokens` links the steps and lives in memory, so a restart means starting over.
 */
import { randomBytes } from 'node:crypto';
import { endpoints, must, ok, open, refuse, type Fields } from '../frame/endpoints';
import { passwordMatches } from '../frame/passwords';
import { issueToken, renewToken } from '../frame/sessions';
import { checkCode, sendCode } from '../frame/smsCodes';
import { corps } from '../world/corps';
import { staff } from '../world/staff';

/** Proves for ten minutes that a caller owns a phone number, until an account of it is chosen. */
const preTokens = new Map<string, { tel: string; expires: number }>();

/**
 * One number can belong to several accounts, which is why the user has to choose.
 */
const accountsOf = (tel: string) => staff.find((account) => account.tel === tel);

/**
 * Eleven digits, starting with 1 and then 3 to 9: 13800000003 passes, 12800000003 does not.
 */
const telOf = (data: Fields) => must(/^1[3-9]\d{9}$/.test(data.tel) && String(data.tel), '请输入正确手机号');

function proven(tel: string, accounts = accountsOf(tel)) {
  const token = randomBytes(16).toString('hex');
  preTokens.set(token, { tel, expires: Date.now() + 10 * 60_000 });
  if (!accounts.length) return refuse('账号不存在', 30, { data: { tel, telToken: token } });
  const users = accounts.map(({ userId, userName, corpId }) => ({
    userId,
    userName,
    corpId,
    corpName: corps.get(corpId)!.corpName,
  }));
  return ok({ data: { preToken: token, users } });
}

export default endpoints({
  '/applogin/get-app-login-code.json': open(({ data }) => {
    sendCode(telOf(data), '登录');
    return ok();
  }),

  '/applogin/login-by-code.json': open(({ data }) => {
    const tel = telOf(data);
    must(checkCode(tel, '登录', data.code), '验证码错误或已过期');
    return proven(tel);
  }),

  '/applogin/login-by-tel.json': open(({ data }) => {
    const tel = telOf(data);
    must(data.password, '请输入密码');
    const accounts = accountsOf(tel);
    const matching = accounts.filter((account) => passwordMatches(data.password, account.passwordHash));
    if (accounts.length && !matching.length) return refuse('手机号或密码错误');
    return proven(tel, matching);
  }),

  '/applogin/login-user.json': open(({ data, signIn }) => {
    const proof = preTokens.get(data.preToken);
    const account = staff.get(data.userId);
    // The account must carry the proven number. An unknown `userId` gives undefined here and is
    // refused in the same way.
    if (!proof || proof.expires < Date.now() || account?.tel !== proof.tel) return refuse('登录已过期，请重新登录');
    // Deleted only after the checks, so the token works once, but a failed choice does not use it
    // up.
    preTokens.delete(data.preToken);
    signIn(account.userId);
    return ok({ data: { appLoginToken: issueToken(account.userId) } });
  }),

  '/applogin/refresh-token.json': open(({ data, signIn }) => {
    const renewed = renewToken(data.appLoginToken);
    if (!renewed) return refuse('登录已失效，请重新登录');
    signIn(renewed.userId);
    return ok({ data: { appLoginToken: renewed.token } });
  }),

  '/logout.json': ({ signOut }) => {
    signOut();
    return ok();
  },
});
