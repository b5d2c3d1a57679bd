import { ref } from 'vue';
import { $toast } from '@/app/toast';
import { system } from '@/platform/system';
import { loginApi } from '@/services/account/login';
import { edition } from '@/utils/edition';
import { isQuiet, login, preLogin } from '@/utils/univerify';
import type { useSignIn } from './signIn';

/** In ms. If the carrier answers within this time, its page opens by itself. */
const atOnce = 1000;

/** Signing in with the phone's own number, where the carrier offers it. */
export function useOneTap(signIn: ReturnType<typeof useSignIn>['signIn'], started: () => void) {
  const oneTap = ref<'waiting' | 'ready' | 'absent'>(edition.$isExt ? 'absent' : 'waiting');

  async function prepare() {
    const asked = Date.now();
    const isReady = await preLogin().then(
      () => true,
      () => false,
    );
    if (oneTap.value !== 'waiting') return;
    oneTap.value = isReady ? 'ready' : 'absent';
    if (isReady && system.platform === 'android' && Date.now() - asked <= atOnce) void signInOneTap();
  }
  if (!edition.$isExt) void prepare();

  /** The carrier's page has its own consent box. */
  function signInOneTap() {
    started();
    return signIn(
      async () => {
        const { access_token: token, openid } = await login();
        return loginApi.loginAuto({ token, openid });
      },
      (cause) => isQuiet(cause) || setTimeout(() => $toast('一键登录失败'), 200),
    );
  }

  return { oneTap, signInOneTap };
}
