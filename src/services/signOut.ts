import { $toast } from '@/app/toast';
import { restart } from '@/platform/lifecycle';
import { $log } from '@/utils/aliLog';
import { loginApi } from './login';

/** Signs out and starts afresh, which ends on the login page; `reason` is what the usage record says. */
export async function signOut(reason: string) {
  $log({ type: 8, action: 'click', extJson: { type: reason } });
  try {
    await loginApi.logout();
    restart();
  } catch {
    $toast('退出失败，请检查网络');
  }
}
