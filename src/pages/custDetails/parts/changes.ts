/*
 * Holds the handlers behind the customer menu, under the same names as the menu's entries. An
 * entry either opens a page with the customer's id or sends one request through `act`. A change of
 * the customer's kind or validity first passes `custApproval`, then asks the user, and only then
 * calls the service and loads the record again with `refresh`. `tellsRepeat` is exported because
 * taking over a customer in contacts.ts can meet the same refusal.
 */
import { choose, confirm, tell } from '@/app/overlay';
import { open } from '@/app/stack';
import { useAct } from '@/composables/act';
import { useGlobal } from '@/modules/global';
import { useHouseList } from '@/modules/houseList';
import { custApproval } from '@/services/cust/approval';
import { custApi } from '@/services/cust/detailApi';
import { having } from '@/utils/lists';
import packageCheck from '@/utils/packageCheck';
import type { ApiReply } from '@/utils/request';
import type { OpenCust } from './openCust';

/**
 * The reply code by which `tellsRepeat` recognises this refusal.
 */
const phoneRepeated = 120;

/** Handles the refusal if the user already has the same person as a private customer. */
export function tellsRepeat({ code }: ApiReply) {
  // The message is not awaited, so the caller gets its answer at once while the message is still
  // open.
  if (code === phoneRepeated) void tell('你的私客里已经有此客源电话。', '客户电话重复', '好');
  // True means that the user has been told. For another code nothing is shown here and the caller
  // still has to report the failure.
  return code === phoneRepeated;
}

/**
 * There is one choice, so index 0 means yes and another result counts as no. The text 删除 is the
 * one drawn as dangerous.
 */
const agrees = async (question: string, text = '确认') => (await choose([{ text, danger: text === '删除' }], question)) === 0;

/** What each entry of the menu does: it changes the customer, or opens a page that does. */
export function useCustChanges(detail: OpenCust) {
  const { act } = useAct<'/pages/custDetails/index'>();
  // `cust` is not taken here. The handlers read `detail.cust` when they run, because a copy made
  // now could be out of date after a reload.
  const { custId, refresh } = detail;

  const change = (call: typeof custApi.turnToPublic, done: string) =>
    act(() => call({ custId }), { done, failed: '操作失败', then: refresh, refused: tellsRepeat });

  /** Giving up a customer takes effect at once. */
  async function release(openType: '公客' | '抢客', call: typeof custApi.turnToPublic) {
    // The check comes before the question, so nobody confirms a change that is then stopped.
    if (await custApproval('转换客别', detail.cust).isBlocked()) return;
    if (await agrees(`确认将该客源转为${openType}吗？`)) await change(call, '操作成功');
  }

  // Unlike `release`, this takes the button's text and the success message from the approval, so
  // the wording follows the operation.
  async function file(operation: '转换客别' | '无效转有效', title: string, state: string, call: typeof custApi.turnToPublic) {
    const { isBlocked, confirmText, done } = custApproval(operation, detail.cust);
    if (await isBlocked()) return;
    if (await confirm({ title, content: `确认将该客源转为${state}吗？`, confirmText })) await change(call, done);
  }

  // `MenuAction` in menu.ts is made from these keys, so a renamed key must be renamed in its menu
  // row too.
  return {
    写提醒: () =>
      open(
        '/pages/houseDetails/addNotice/index',
        {},
        { send: { initData: { bizType: '客源', bizId: custId, currentUser: useGlobal().user } } },
      ),
    客户面访: () => open('/pages/interview/interview', { type: 2, bizId: custId }, { on: { update: refresh } }),
    发报备: () => open('/pages/newHouseReport/reportAdd', { custId }),
    编辑客源: () => open('/pages/custEdit/index', { custId, bizType: detail.cust.bizType }, { on: { success: refresh } }),
    合作人: () => open('/pages/custDetails/partnerEdit/index', { custId }, { on: { update: refresh } }),
    转移客源: () => open('/pages/custDetails/searchAgent/searchAgent', { custId, ischange: 1 }),
    发资料包: packageCheck,

    // `collected` is the state wanted after the tap: for a customer not yet collected it is true,
    // which picks `custCollect`.
    客源收藏() {
      const { cust } = detail;
      const collected = !cust.collected;
      return act(() => (collected ? custApi.custCollect : custApi.custCollectCancel)({ custId }), {
        done: collected ? '收藏客源成功' : '取消收藏成功',
        failed: '操作失败',
        // This updates the held record without a reload. It goes through `detail.cust` again
        // because the record may have been replaced during the request.
        then: () => (detail.cust.collected = collected),
      });
    },

    // The customer's wishes become the filter of the house list. The business type is turned
    // round: someone who wants to buy needs houses for `sell`, and others need `rent`.
    匹配房源() {
      const { bizType, custType, roomRange, districtZoneList, decoration } = detail.cust;
      const { areaBegin, areaEnd, priceBegin, priceEnd, priceUnit, floorBegin, floorEnd } = detail.cust;
      useHouseList().setListCondition({
        condition: {
          bizType: bizType === 'buy' ? 'sell' : 'rent',
          houseType: custType,
          room: roomRange,
          district: having(districtZoneList, 'district'),
          decoration,
          areaBegin,
          areaEnd,
          priceBegin,
          priceEnd,
          priceUnit,
          floorBegin,
          floorEnd,
        },
        callback: () => void open('/pages/houseList/index'),
      });
    },

    转为公客: () => release('公客', custApi.turnToPublic),
    转为抢客: () => release('抢客', custApi.turnToRush),
    转为私客: () => file('转换客别', '转私客', '私客', custApi.turnToPrivate),
    转为有效: () => file('无效转有效', '转为有效', '有效', custApi.turnToValid),

    async 转为无效() {
      if (!(await custApproval('转为无效', detail.cust).isBlocked())) open('/pages/custDetails/turnInvalid/turnInvalid', { custId });
    },

    async 删除客源() {
      // Deletion asks the user first and has no approval step, unlike the changes above.
      if (!(await agrees('确认删除该客源吗？', '删除'))) return;
      await act(() => custApi.deleteCust({ custId }), {
        failed: '删除失败',
        answer: 'success',
        back: true,
        // Returning true marks each refusal as handled, since the service's own reason, or 删除失败 if
        // it gives none, has been shown.
        refused({ msg }) {
          void tell(msg || '删除失败', '无法删除', '确认');
          return true;
        },
      });
    },
  };
}
