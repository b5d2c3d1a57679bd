import { $toast } from '@/app/overlay';
import { usePage } from '@/app/page';
import { useAct } from '@/composables/act';
import { useLoad } from '@/composables/load';
import { gainApi } from '@/services/gain/api';
import { shareMiniProgram } from '@/services/share/api';
import type { Id } from '@/utils/api';

/** The mini program needs the members in this order. */
interface LookView {
  /** 1 a viewing, 2 an appointment. */
  type: 1 | 2;
  bizId: Id;
  /** The broker who recorded it. */
  userId?: Id;
  from: 1 | 3;
  /** Opens on the customer's rating. */
  rating?: 1;
}

const unavailable = '小程序信息获取失败';

/** Opens a viewing or an appointment in the company's mini program. A tap waits until the mini program's id is loaded. */
export function useLookInWechat() {
  const portal = useLoad(() => gainApi.getShareData(), { manual: true, quiet: true });
  const known = () => (portal.reply?.data?.originId ? portal.reply : undefined);
  usePage().onShow(() => void (known() || portal.reload()));
  const { act } = useAct();

  return (view: LookView) =>
    act(async () => known() ?? gainApi.getShareData(), {
      failed: unavailable,
      next({ data }) {
        const query = new URLSearchParams(Object.entries(view).map(([key, value]) => [key, String(value ?? '')]));
        if (data?.originId) void shareMiniProgram({ id: data.originId, path: `pages/look/lookDetail?${query}` });
        else $toast(unavailable);
      },
    });
}
