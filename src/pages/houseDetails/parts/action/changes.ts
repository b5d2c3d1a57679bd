/*
 * Carries out changes to a listing through `act`, which gets the request, the texts and what to do
 * afterwards. Pinning takes two requests: a quota check, whose status picks a step from
 * `pinSteps`, and the pin itself if that status is 1. Unpinning, a new open type and deletion go
 * out only after the user has confirmed them. Making a listing valid and editing its owners come
 * from `useGain` and `useOwnerEditing`, which work on the same `detail`.
 */
import { useAct } from '@/composables/act';
import { confirm, tell, $toast } from '@/app/overlay';
import { usePage } from '@/app/page';
import { open } from '@/app/stack';
import { demandFollowUp } from '@/services/follow/guardedView';
import { houseApi } from '@/services/house/api';
import { needsApproval } from '@/utils/assertAudit';
import type { HouseDetail } from '../houseDetail';
import { openTypeRefusal, type Tip } from '../tips';
import { useGain } from './gain';
import { useOwnerEditing } from './ownerEditing';

export type HouseChanges = ReturnType<typeof useHouseChanges>;

/** Changes to a listing that don't need a separate page. */
export function useHouseChanges(detail: HouseDetail, showTip: (tip: Tip) => void) {
  const page = usePage<'/pages/houseDetails/index'>();
  const { act } = useAct(page);
  const { houseId, initHouseTop, initHouseDetail } = detail;
  const failed = '操作失败';

  const pin = () => act(() => houseApi.setHouseTop({ houseId }), { done: '操作成功', failed, then: initHouseTop });

  /** What to do next, by the result of the quota check. */
  const pinSteps: Record<number, (() => unknown) | undefined> = {
    0() {
      $toast('房源已经置顶');
      return initHouseTop();
    },
    1: pin,
    2: () => open('/pages/houseDetails/houseTopList/index', { houseId }, { on: { initHouseTop } }),
    3: () => tell('置顶套数已超上限，请先取消部分房源置顶。', '已超上限', '确认'),
  };

  return {
    turnValid: useGain(detail, showTip).turnValid,
    editOwner: useOwnerEditing(detail),

    async setHouseTop() {
      const reply = await act(() => houseApi.checkHouseTop({ houseId }), { failed });
      // Status 0 has a step of its own, so the test is for undefined and not for a falsy value. A
      // status without a step does nothing, and no dialog or page opens once this page is no
      // longer current.
      if (reply?.status !== undefined && page.isCurrent()) await pinSteps[reply.status]?.();
    },

    async cancelHouseTop() {
      const { cancelHouseToTop, cancelMsg = '' } = detail.houseTop ?? {};
      if (!cancelHouseToTop) return tell(cancelMsg, '暂无权限', '确认');
      if (!(await confirm({ title: '取消置顶', content: '确定取消房源置顶吗？' }))) return;
      await act(() => houseApi.cancelHouseTop({ houseId }), { done: '撤销成功', failed, then: initHouseTop });
    },

    async changeOpenType(openType: '公盘' | '私盘' | '抢盘') {
      const isFiled = needsApproval(detail.house.bizType, 'TurnOpenType');
      // Only a filed change to 私盘 names the approval on its button. A filed change to 公盘 still
      // says 确定, though both end with 提交成功.
      const confirmText = isFiled && openType === '私盘' ? '提交审批' : '确定';
      if (!(await confirm({ title: `转为${openType}`, content: `确定要把本房源转为${openType}吗？`, confirmText }))) return;
      await act(() => houseApi.changeOpenType({ houseId, openType }), {
        done: isFiled ? '提交成功' : '',
        failed,
        then: initHouseDetail,
        refused(refusal) {
          showTip(openTypeRefusal(refusal, detail.houseAuth));
          return true;
        },
        next: ({ data }) => {
          if (data?.shouldFollow) demandFollowUp({ ...detail.followUpDue('privateToPublic'), needDelete: true }, detail.initFollowLogs);
        },
      });
    },

    async deleteHouse() {
      if (!(await confirm({ title: '删除房源', content: '确定要删除本房源吗？', danger: true }))) return;
      await act(() => houseApi.deleteHouse({ houseId }), {
        failed: '删除失败',
        answer: 'update',
        back: true,
        refused({ msg }) {
          void tell(msg ?? '该房源暂时无法删除', '无法删除', '确认');
          return true;
        },
      });
    },
  };
}
