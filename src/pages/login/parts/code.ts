import { $toast } from '@/app/toast';
import { loginApi } from '@/services/account/login';
import { useCountdown } from '@/composables/countdown';
import { once } from '@/utils/once';
import { regTable } from '@/utils/regTable';

/** Asks for a code by text message; `sent` runs after the service has sent it. */
export function useCode(tel: () => string, sent: () => void) {
  const { timeDown, running, start } = useCountdown(60);

  const getVCode = once(async () => {
    if (!regTable.telReg.test(tel())) return $toast('请输入正确手机号');
    try {
      const { ok, msg } = await loginApi.getAppLoginCode(tel());
      $toast(ok ? '验证码已发送' : msg || '验证码发送失败');
      if (!ok) return;
      start();
      sent();
    } catch {
      $toast('验证码发送失败');
    }
  });

  return { timeDown, running, getVCode };
}
