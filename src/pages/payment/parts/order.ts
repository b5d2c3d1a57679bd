/*
 * Holds what the customer is asked to pay and fetches the QR code for it. `entries` is filled from
 * outside, `isComplete` checks it and shows the first error, and `generate` sends it without
 * checking again. The result of the newest request ends up in `order.url` or `order.failed`.
 */
import { onScopeDispose, reactive } from 'vue';
import { $toast } from '@/app/toast';
import { useCountdown } from '@/composables/countdown';
import { hundredths } from '@/services/contract/amounts';
import type { Purpose } from '@/services/contract/money';
import { payApi } from '@/services/contract/payApi';
import { newest } from '@/utils/newest';
import { asWholeNumber } from '@/utils/typed';

type PayMethod = 'wxpay' | 'alipay';

/**
 * Text of zeros only becomes empty, which `firstError` would report as a missing amount.
 */
export const wholeYuan = (text: string) => asWholeNumber(text).replace(/^0+/, '');

/** The payment that is asked of the customer, and the newest order for it. */
export function useOrder({ bizId, type }: { bizId?: string; type?: string }) {
  const entries = reactive<Purpose & { amount?: string; remark?: string }>({});
  const refresh = useCountdown(60);
  const orders = newest();
  onScopeDispose(orders.drop);

  function firstError() {
    if (!entries.incomeType) return '请选择科目！';
    if (!entries.incomeSrc) return '请选择来源！';
    if (!entries.amount) return '请输入金额！';
    if (Number(entries.amount) < 1) return '金额不能小于1';
    return Number(entries.amount) > 999_999 ? '金额不能大于999999' : undefined;
  }

  function isComplete() {
    const error = firstError();
    if (error) $toast(error);
    return !error;
  }

  /** Resolves with the text of the order's QR code, or with nothing if the service refused or a newer order was asked for. */
  async function generate(payMethod: PayMethod): Promise<string | undefined> {
    // A later call makes this reply stale. Without the check after the await, a slow reply could
    // overwrite the newer order's code.
    const isNewest = orders.start();
    Object.assign(order, { payMethod, url: '', failed: '' });
    // Just Alipay orders count down; for WeChat the countdown stops and `secondsLeft` gives 0.
    if (payMethod === 'alipay') refresh.start();
    else refresh.stop();
    const reply = await payApi[payMethod]({ ...entries, bizId, type, amount: hundredths(entries.amount) }).catch(() => undefined);
    if (!isNewest()) return undefined;
    order.url = (reply?.ok && (reply.url || reply.qrCode)) || '';
    // A failure resolves with an empty string, a superseded request with undefined.
    if (!order.url) {
      order.failed = reply?.msg || '生成二维码失败！';
      $toast(order.failed);
    }
    return order.url;
  }

  const secondsLeft = () => (refresh.running.value ? refresh.timeDown.value : 0);
  const order = reactive({ entries, payMethod: 'wxpay' as PayMethod, url: '', failed: '', secondsLeft, isComplete, generate });
  return order;
}

export type Order = ReturnType<typeof useOrder>;
