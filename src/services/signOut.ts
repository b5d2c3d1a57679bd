import { $toast } from '@/app/toast';
import { relaunch } from '@/app/stack';
import { restart } from '@/platform/lifecycle';
import { $log } from '@/utils/aliLog';
import { clearToken } from '@/utils/request';
import { loginApi } from './login';

/** Each way starts the app afresh, which ends on the login page. */
export async function signOut() {
  $log({ type: 8, action: 'click', extJson: { type: '退出登录' } });
  await loginApi.logout().then(restart, () => $toast('退出失败，请检查网络'));
}

/** For those who may not stay: it ends signed out with or without an answer. */
export const throwOut = () =>
  loginApi.logout().then(restart, () => {
    relaunch('/pages/login/index');
    clearToken();
  });
