import { $toast, busy } from '@/app/overlay';
import { relaunch } from '@/app/stack';
import { restart } from '@/platform/lifecycle';
import { $log } from '@/utils/aliLog';
import { forgetSession } from '@/utils/request';
import { loginApi } from './login';

function logout() {
  const idle = busy();
  return loginApi.logout().finally(idle);
}

/** Both functions restart the app, which then shows the login page. */
export async function signOut() {
  $log({ type: 8, action: 'click', extJson: { type: '退出登录' } });
  await logout().then(restart, () => $toast('退出失败，请检查网络'));
}

/** For users who must not stay signed in: it signs them out even if the service does not answer. */
export const throwOut = () =>
  logout().then(restart, () => {
    relaunch('/pages/login/index');
    return forgetSession();
  });
