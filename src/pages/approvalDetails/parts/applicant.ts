/*
 * Works out the one button that the title bar offers for the approval on the screen: withdraw it,
 * edit it, or nothing. The button is computed from the row, so it follows a change of row and each
 * new reply. Withdrawing reloads the row, which in turn decides the button anew.
 */
import { computed, type Ref } from 'vue';
import { confirm, tell } from '@/app/overlay';
import { open, replace } from '@/app/stack';
import { useAct } from '@/composables/act';
import { auditApi } from '@/services/audit/api';
import type { Row } from './rows';

export const actionFailed = '操作失败，请稍后重试！';

/** Opens the editor of what was sent for approval; undefined if the app has none. */
function editorOf({ business, dataSource: { sign, contract, house }, progressInst }: Row) {
  // The question is asked only while the status is 0. With another status, or without an instance,
  // the editor opens at once.
  const onceAgreed = (edit: () => unknown) => async () => {
    const question = { title: '撤回并编辑', content: '重新提交审批并撤回原审批', confirmText: '前往编辑' };
    if (progressInst?.status !== 0 || (await confirm(question))) edit();
  };
  // A sign item ends here even without its data, so it can't reach the house editor below. It
  // replaces the page and asks nothing.
  if (business?.item === 'sign') return sign && (() => replace('/pages/sign/signDetail/signDetail', { signId: sign.signId }));
  if (business?.item === 'newContract' && contract) {
    const query = { bizType: contract.type, contractId: contract.contractId };
    return onceAgreed(() => open('/pages/contractEdit/index', query));
  }
  if (!house?.houseId) return undefined;
  const query = { bizType: house.bizType, houseType: house.houseType, houseId: house.houseId };
  return onceAgreed(() => open('/pages/houseEdit/index', query));
}

/** The button of the title bar: what the applicant can still do about the approval on the screen. */
export function useApplicantButton(row: Ref<Row | undefined>) {
  const { act } = useAct();

  const revoke = (progressId: number, { bizType, load }: Row) =>
    act(() => auditApi.auditRevoke({ progressId, bizType }), {
      ask: { title: '撤回审批', content: '确定要撤回审批吗？', confirmText: '撤回', danger: true },
      failed: actionFailed,
      then: load.reload,
      // The reload brings in the state that the server has now, so a button that no longer applies
      // can go. It is not awaited, and the message appears meanwhile.
      refused({ msg }) {
        void load.reload();
        void tell(msg || actionFailed, '撤回失败', '确认');
        return true;
      },
    });

  return computed(() => {
    const shown = row.value;
    if (!shown?.progressInst) return undefined;
    const { progressId, canRevoke, canEdit } = shown.progressInst;
    // Withdrawing comes first: an approval that allows both shows no edit button.
    if (canRevoke) return { text: '撤回', run: () => revoke(progressId, shown) };
    const run = canEdit && editorOf(shown);
    return run ? { text: '编辑', run } : undefined;
  });
}
