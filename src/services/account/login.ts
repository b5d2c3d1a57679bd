/*
 * Signs a user in and out in two steps. A code, a password or a token with an openid gets a reply
 * that may hold a `preToken` and accounts; `loginUser` then trades that `preToken` and one
 * `userId` for the login token.
 */
import { form, pureForm, pureJson, unread } from '@/utils/api';
import { forgetSession, storeToken, type ApiReply } from '@/utils/request';

export interface Account {
  userId: number;
  userName?: string;
  corpName?: string;
}

export interface LoginData {
  users?: Account[];
  preToken?: string;
  /** For a number without an account, which may register with it. */
  tel?: string;
  telToken?: string;
}

export type LoginReply = ApiReply<LoginData>;

const loginUser = pureForm<ApiReply<{ appLoginToken?: string }>, { preToken: string; userId: number }>('/applogin/login-user.json');
const logout = unread('/logout.json');

export const loginApi = {
  getAppLoginCode: pureForm<ApiReply, [tel: string]>('/applogin/get-app-login-code.json', 'tel'),
  loginByCode: pureForm<LoginReply, [tel: string, code: string]>('/applogin/login-by-code.json', 'tel', 'code'),
  loginSubmit: pureForm<LoginReply, { tel: string; password: string }>('/applogin/login-by-tel.json'),
  loginAuto: pureJson<LoginReply, { token: string; openid: string }>('/applogin/login-univerify-tel.json'),

  async loginUser(data: { preToken: string; userId: number }) {
    const reply = await loginUser(data);
    // A refusal, or a reply without a token, stores nothing and still returns, so callers must
    // check `ok`.
    if (reply.ok && reply.data?.appLoginToken) storeToken(reply.data.appLoginToken);
    return reply;
  },

  async logout() {
    // The server call comes first; if it rejects, `forgetSession` does not run.
    await logout();
    await forgetSession();
  },

  udPswForSafety: form<ApiReply, [password: string]>('/user/update-password-for-safety.json', 'password'),
};
