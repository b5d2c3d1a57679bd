/*
 * Signs a user in, in two steps that share `loading` and `preToken`. signIn awaits the caller's
 * proof of a phone number and stores the preToken it yields; a single account is then entered at
 * once, while several go into `users` for the page to offer. enter trades the stored preToken and
 * a user id for a session, so it needs a successful signIn before it.
 */
import { ref, shallowRef } from 'vue';
import { $toast, busy } from '@/app/overlay';
import { open, relaunch, replace, stayHere } from '@/app/stack';
import { useGlobal } from '@/modules/global';
import { getDeviceUID } from '@/services/account/device';
import type { Account, LoginData, LoginReply } from '@/services/account/login';
import { edition, qzCheatFn } from '@/utils/edition';
import { commaList } from '@/utils/lists';
import { close as closeOneTap } from '@/utils/univerify';

const deviceExemptUserIds = commaList(import.meta.env.VITE_DEVICE_EXEMPT_USER_IDS);

/** Codes of refusals that open a separate page. */
const otherDevice = 29;
const noAccount = 30;

/** Every way to sign in first proves a phone number. Then the user enters one of its accounts. */
export function useSignIn() {
  const loading = ref(false);
  /** The accounts to choose from, if the number has one in several companies. */
  const users = shallowRef<Account[]>([]);
  let preToken = '';

  /** `failed` gets no argument if the user has already seen the service's message. */
  async function signIn(prove: () => Promise<LoginReply>, failed: (cause?: unknown) => void) {
    // A second tap is ignored while the first attempt runs.
    if (loading.value) return;
    loading.value = true;
    const isHere = stayHere();
    try {
      const { ok, code, msg, data } = await prove();
      if (!isHere()) return;
      // enter reports its own failures, so `failed` isn't called when the proof succeeded but the
      // login was refused.
      if (ok && data) await choose(data);
      else if (code === noAccount && data) register(data);
      else {
        $toast(msg || '登录失败');
        failed();
      }
    } catch (cause) {
      failed(cause);
    } finally {
      // This also runs after the early return, so the form isn't left locked when the user has
      // moved on.
      loading.value = false;
      void closeOneTap();
    }
  }

  async function choose({ preToken: proof = '', users: accounts = [] }: LoginData) {
    preToken = proof;
    if (accounts.length > 1) users.value = accounts;
    else await enter(accounts[0]);
  }

  function register({ tel, telToken }: LoginData) {
    if (edition.$isExt) $toast('账号不存在');
    else open('/pages/register/registerForm/index', { tel, telToken });
  }

  async function enter({ userId }: Partial<Account> = {}) {
    // There is no test of `loading` here as in signIn, because choose calls this while it is
    // already true, and such a test would stop every direct login.
    loading.value = true;
    const idle = busy();
    const isHere = stayHere();
    try {
      // An exempt id short-circuits the lookup, so a device that yields no code doesn't keep that
      // user out.
      const known =
        deviceExemptUserIds.includes(String(userId)) ||
        (await getDeviceUID().then(
          () => true,
          () => false,
        ));
      if (!known) return $toast('获取设备码失败');
      const { ok, code, msg } = await useGlobal().loginUserByPreToken({ preToken, userId: userId! });
      if (!isHere()) return;
      if (ok) {
        $toast('登录成功', { icon: 'success' });
        relaunch(qzCheatFn(userId!) ? '/pages/houseList/index' : '/pages/workbench/index');
      } else if (code === otherDevice) replace('/pages/login/deviceLock/index');
      else $toast(msg || '登录失败');
    } catch {
      $toast('网络异常');
    } finally {
      idle();
      loading.value = false;
      void closeOneTap();
    }
  }

  return { loading, users, signIn, enter };
}
