/*
 * Controls the sheets through which a user sees a customer's contacts and takes over a free
 * customer. `view` loads the contact data, and the reply decides whether a follow-up must be
 * written before the sheet opens; `closed` handles the rule that demands it afterwards. `obtain`
 * goes on to `obtainAs`, directly or through the chooser. The flag `isObtaining` links these
 * paths, so that a sheet closed by the code itself is not taken for the user being done.
 */
import { reactive } from 'vue';
import { confirm, tell } from '@/app/overlay';
import { usePage } from '@/app/page';
import { open } from '@/app/stack';
import { useAct } from '@/composables/act';
import { useCustDetails } from '@/modules/custDetails';
import { useGlobal } from '@/modules/global';
import { userApi } from '@/services/account/user';
import { custApproval } from '@/services/cust/approval';
import { isSingleOpenType } from '@/services/cust/detail';
import { custApi } from '@/services/cust/detailApi';
import { optional } from '@/utils/replies';
import { tellsRepeat } from './changes';
import type { OpenCust } from './openCust';

/** How the user gets a customer's contacts if the company demands a follow-up, and how they take over a free customer. */
export function useContacts(detail: OpenCust) {
  const { custId, refresh } = detail;
  const page = usePage();
  const store = useCustDetails(custId);
  const { act } = useAct();
  /** The contacts, the choice between public and private, and the notice that names the maintainer. */
  const shown = reactive({ sheet: false, chooser: false, notice: false });
  /** The sheets close during this, but the user has not finished with the customer yet. */
  let isObtaining = false;

  // An invalid customer counts as free whatever its `openType`, so a private one with status 无效
  // can be taken over too.
  const isFree = () => detail.cust.openType === '抢客' || detail.cust.status === '无效';

  // `viewcore` is passed when the follow-up is the condition for seeing the contacts. In both
  // cases a successful follow-up leads to `openModal`.
  function demandFollowUp(viewcore?: true) {
    const { custName: title, bizType } = detail.cust;
    const query = { isMust: true, custId, title, viewcore, bizType, minWord: detail.auth.minWordOfCustWriteFollow };
    open('/pages/custDetails/follow/follow', query, { on: { success: openModal } });
  }

  // The user may leave the page during the request, and without the `isCurrent` test the follow-up
  // page would open over another one.
  async function demandOwed() {
    const reply = await optional(userApi.checkNeedFollowUp('客源', custId));
    if (reply?.needFollow && page.isCurrent()) demandFollowUp();
  }

  // The sheet with the contacts needs the right to view them or a customer of type 抢客; otherwise
  // the notice opens.
  function openModal() {
    isObtaining = false;
    shown[detail.coreMessage.hasAuthViewCoreOwner || detail.cust.openType === '抢客' ? 'sheet' : 'notice'] = true;
  }

  async function view() {
    useGlobal().pauseAudio();
    const mayAsk = () =>
      act(() => custApi.checkObtainCust({ custId }), {
        failed: '操作失败',
        refused({ msg }) {
          void tell(msg || '暂时无法获取该客源', '操作失败', '好');
          return true;
        },
      });
    // A free customer needs the service's consent before the contacts are requested.
    if (isFree() && !(await mayAsk())) return;

    await act(() => store.getCoreMessage(custId), {
      failed: '获取联系方式失败',
      next: (reply) => (reply.followWhenViewCustContact === '查看前' ? demandFollowUp(true) : openModal()),
      refused({ msg }) {
        // Lacking the right to view is not reported as a failure here: `openModal` runs and the
        // refusal counts as handled.
        if (msg === '无权查看') openModal();
        return msg === '无权查看';
      },
    });
  }

  // Built anew for each use, because the operation depends on the customer's status at that
  // moment.
  const approval = () => custApproval(detail.cust.status === '无效' ? '无效转有效' : '转换客别', detail.cust);

  async function obtainAs(openType: '公客' | '私客', content = `确认转为${openType}吗？`) {
    // Set before the chooser closes, so that `closed` does not demand a follow-up while the
    // confirmation is open.
    isObtaining = true;
    shown.chooser = false;
    const { confirmText, done } = approval();
    if (await confirm({ title: `转${openType}`, content, confirmText })) {
      await act(() => custApi.obtainCust({ custId, openType }), { done, failed: '操作失败', refused: tellsRepeat });
      void refresh();
    }
    // Runs after a refused confirmation too, since the contacts may already have been seen.
    await demandOwed();
  }

  async function obtain() {
    isObtaining = true;
    shown.sheet = false;
    if (await approval().isBlocked()) return;
    if (isSingleOpenType(detail.auth)) {
      const openType = detail.auth.usePublicCust ? '公客' : '私客';
      return obtainAs(openType, `确认将该客源转为${openType}吗？`);
    }
    // The choice is now the user's. If they dismiss the chooser, `closed` may demand the
    // follow-up.
    isObtaining = false;
    shown.chooser = true;
  }

  function closed() {
    if (!isObtaining && detail.coreMessage.followWhenViewCustContact === '查看后') void demandOwed();
  }

  return { shown, isFree, view, obtain, obtainAs, closed };
}
