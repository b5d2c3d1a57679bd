import { tell, $toast } from '@/app/overlay';
import { usePage } from '@/app/page';
import { open } from '@/app/stack';
import { demandFollowUp, followUpAddress } from '@/services/follow/guardedView';
import { houseApi } from '@/services/house/api';
import { once } from '@/utils/once';
import type { HouseDetail } from '../houseDetail';

/** Opens the editor of the owners. Some companies require a follow-up first. */
export function useOwnerEditing(detail: HouseDetail) {
  const page = usePage();
  const { houseId, initHouseDetail, initFollowLogs } = detail;
  const due = (token?: string) => ({ ...detail.followUpDue('tel'), token, needDelete: true });

  /** Loads the data for the editor. Resolves with nothing if a follow-up is required and the user did not write one. */
  async function load() {
    const reply = await houseApi.getInitDataForEditHouseOwner(houseId);
    const { followType, token } = reply.data ?? {};
    if (!reply.ok || followType !== '查看前' || !token) return reply;
    const isWritten = page.isCurrent() && (await demandFollowUp(due(token), initFollowLogs));
    return isWritten ? houseApi.getInitDataForEditHouseOwner(houseId, token) : undefined;
  }

  return once(async () => {
    if (!detail.houseAuth.editOwner) return tell('无编辑业主信息权限', '暂无权限', '确认');
    const reply = await load().catch(() => void $toast('请求异常'));
    if (!reply || !page.isCurrent()) return;
    const { ok, msg, data } = reply;
    if (!ok || !data) return $toast(msg || '操作失败');
    open(
      '/pages/houseDetails/editOwner/index',
      { houseId },
      {
        on: { save: initHouseDetail, initFollowLogs },
        send: { data: { ...data, followUrl: followUpAddress(due(data.token)) } },
      },
    );
  });
}
