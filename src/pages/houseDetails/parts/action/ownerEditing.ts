import { tell, $toast } from '@/app/overlay';
import { open } from '@/app/stack';
import { followUpAddress, useGuardedView } from '@/services/follow/guardedView';
import { houseApi } from '@/services/house/api';
import type { HouseDetail } from '../houseDetail';

/** Opens the editor of the owners, after the follow-up that a company may want first. */
export function useOwnerEditing(detail: HouseDetail) {
  const { houseId, initHouseDetail, initFollowLogs } = detail;
  const due = () => ({ ...detail.followUpDue('tel'), needDelete: true });

  const guarded = useGuardedView({
    async ask(token) {
      const reply = await houseApi.getInitDataForEditHouseOwner(houseId, token);
      // A follow-up that is owed afterwards is the editor's affair.
      return reply.data?.followType === '查看前' ? { ...reply, status: '查看前', token: reply.data.token } : reply;
    },
    due,
    initFollowLogs,
  });

  return async () => {
    if (!detail.houseAuth.editOwner) return tell('无编辑业主信息权限', '暂无权限', '确认');
    const viewed = await guarded.view().catch(() => void $toast('请求异常'));
    if (!viewed) return;
    const { ok, msg, data } = viewed.reply;
    if (!ok || !data) return $toast(msg || '操作失败');
    const followUrl = followUpAddress({ ...due(), token: data.token });
    open(
      '/pages/houseDetails/editOwner/index',
      { houseId },
      { on: { save: initHouseDetail, initFollowLogs }, send: { data: { ...data, followUrl } } },
    );
  };
}
