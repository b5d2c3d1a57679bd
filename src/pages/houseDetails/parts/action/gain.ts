/*
 * Gains a listing in two ways that end in the same request, `gain`. For `turnValid`, another page
 * collects the terms and hands them back through `onSubmit`; `takeOver` settles the open type
 * here, by a choice if there are two, and asks for confirmation. Afterwards `gained` runs and the
 * record is loaded again, while the reply decides whether the user goes on to the editor, reads a
 * message or sees a short success text.
 */
import { useAct } from '@/composables/act';
import { emitApp } from '@/app/events';
import { choose, confirm, tell, $toast } from '@/app/overlay';
import { open } from '@/app/stack';
import { houseApi } from '@/services/house/api';
import { withRecording, type Recording } from '@/services/call/recording';
import { assertAudit, needsApproval } from '@/utils/assertAudit';
import type { HouseDetail } from '../houseDetail';
import { openTypeRefusal, type Tip } from '../tips';

interface Terms {
  openType: '公盘' | '私盘';
  remark?: string;
  recording?: Recording;
}

/** Takes over a listing that is free for all, or makes an invalid one valid again. */
export function useGain(detail: HouseDetail, showTip: (tip: Tip) => void, gained = () => {}) {
  const { act } = useAct();
  const { houseId, initHouseDetail } = detail;
  // A function, because `detail.house` is empty until the record has loaded and its status can
  // change later. An invalid listing is looked up as InvalidToValid, all others as TurnOpenType.
  const isFiled = () => needsApproval(detail.house.bizType, detail.house.status === '无效' ? 'InvalidToValid' : 'TurnOpenType');

  async function gain({ openType, remark, recording }: Terms) {
    const { bizType, houseType } = detail.house;
    // Settled before the request, since the reload started in `then` can change the status that
    // `isFiled` reads.
    const done = isFiled() ? '提交成功' : '获取成功';
    await act(() => withRecording(recording, (fields) => houseApi.gainInvalidHouse({ houseId, openType, remark, ...fields })), {
      failed: '操作失败',
      then() {
        gained();
        void initHouseDetail();
      },
      next({ addHouseNeedAudit, title, msg }) {
        if (addHouseNeedAudit) open('/pages/houseEdit/index', { bizType, houseType, houseId }, { on: { save: initHouseDetail } });
        else if (title) void tell(msg ?? '', title, '确认');
        else $toast(done, { icon: 'success' });
      },
      refused(refusal) {
        showTip(openTypeRefusal(refusal, detail.houseAuth));
        return true;
      },
    });
  }

  /** The open types that the company uses for a listing with a maintainer. */
  const openTypes = () => {
    const { usePublicMode, usePrivateMode } = detail.houseAuth;
    return [usePublicMode && '公盘', usePrivateMode && '私盘'].filter((type) => !!type) as Terms['openType'][];
  };

  return {
    /** The user enters the terms on a separate page. */
    turnValid() {
      const { usePublicMode, usePrivateMode } = detail.houseAuth;
      emitApp('stopCheck');
      open(
        '/pages/houseDetails/turnValid/index',
        {},
        {
          on: { onSubmit: gain },
          send: { initData: { usePrivateMode, usePublicMode, needAudit: isFiled(), houseId } },
        },
      );
    },

    async takeOver() {
      if (await assertAudit('转换盘别', houseId, detail.house.bizType)) return;
      const types = openTypes();
      // With two types the user picks an index; with one, index 0 is taken without a question. No
      // choice gives -1 and an empty list has nothing at 0, so both leave `openType` undefined and
      // the next line stops.
      const openType = types[types.length > 1 ? ((await choose(types.map((type) => `转为${type}`))) ?? -1) : 0];
      if (!openType) return;
      const confirmText = isFiled() ? '提交审批' : '确认';
      if (await confirm({ title: `转为${openType}`, content: `确定要把本房源转为${openType}吗？`, confirmText })) await gain({ openType });
    },
  };
}
