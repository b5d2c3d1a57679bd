/*
 * Runs what a user can start on a signing record: edit, send, archive, view the archive, preview
 * and delete. All but the preview pass through `judgeAuth`, which first looks for a local reason
 * against it and then asks the service; only a true result leads on to a page, a question or the
 * deletion. Edit and send are returned as functions of their own, the others as a menu whose
 * entries carry the key of their action.
 */
import { computed, type Ref } from 'vue';
import { confirm } from '@/app/overlay';
import { usePage } from '@/app/page';
import { open } from '@/app/stack';
import { useAct } from '@/composables/act';
import { signApi, type SignOperation } from '@/services/sign/api';
import { Status, type Sign } from '@/services/sign/record';
import { refreshSignList, showContract, tip } from '../common';

/** What the status does not allow. In these cases the service is not asked. */
const barred: Record<'remove' | 'edit' | 'send', Record<number, string | undefined>> = {
  remove: {
    [Status.signing]: '当前合同已发起电子签约，可撤销签署后再删除！',
    [Status.signed]: '合同已签署完成，不允许删除！',
  },
  edit: {
    [Status.inApproval]: '当前合同正在审批中，若要编辑需撤回后再试',
    [Status.signing]: '当前合同正在电子签约中，可撤销签署后再编辑',
    [Status.signed]: '当前合同已完成电子签约，无法编辑',
  },
  send: {
    [Status.inApproval]: '当前合同正在审批中，可审批完成后再发起签约！',
    [Status.rejected]: '当前合同电子签约的审批已被拒绝，请前往审批查看拒绝原因后再发起！',
  },
};

/** Everything that the user can do with a record on its page. */
export function useActions(signId: string | undefined, sign: Ref<Sign>) {
  const page = usePage();
  const { act } = useAct(page);
  // Read anew at each call, so a record that was replaced meanwhile counts with its new status. A
  // missing status counts as 0.
  const status = () => sign.value.signStatus ?? 0;

  /** Asks the service whether the user may do this. Resolves with false if not, or if the user has left the page meanwhile. */
  async function judgeAuth(type: SignOperation, tips: (typeof barred)['edit'] = {}) {
    // A status without an entry gives undefined, and the service decides. Callers that pass no
    // table leave every status to the service.
    const reason = tips[status()];
    if (reason) {
      void tip(reason);
      return false;
    }
    const reply = await act(() => signApi.checkAuth({ signId, type }), {
      failed: '操作失败',
      // Returns true when it has shown the service's own text, and false when the reply had none
      // to show.
      refused({ data }) {
        if (data?.msg) void tip(data.msg, data.title);
        return !!data?.msg;
      },
    });
    // Without the second condition, a late reply could open a page on top of the one the user has
    // moved on to.
    return !!reply && page.isCurrent();
  }

  async function edit() {
    if (await judgeAuth('editSign', barred.edit)) open('/pages/sign/signDetail/signDetail', { signId });
  }

  async function send() {
    // A saved or withdrawn record goes to the editing page, under the permission for editing
    // instead of the one for sending.
    if (status() === Status.saved || status() === Status.withdrawn) return edit();
    if (await judgeAuth('createSignFlow', barred.send)) open('/pages/sign/sendContract/sendContract', { signId });
  }

  async function archive() {
    const { bizType } = sign.value;
    if (!(await judgeAuth('pigeonholeSign'))) return;
    const question = { title: '提示', content: '当前合同还未电签或电签未结束，是否归档？', confirmText: '确定' };
    // The status is read after the wait for the service. A signed contract skips the question; for
    // others it comes after the permission, so nobody confirms something that is then refused.
    if (status() === Status.signed || (await confirm(question))) open('/pages/contractEdit/index', { bizType, signId });
  }

  async function viewArchive() {
    const { contractId, bizType } = sign.value;
    if (await judgeAuth('viewSignPigeonhole')) open('/pages/contractDetails/index', { contractId, contractType: bizType });
  }

  async function remove() {
    // The permission comes first here too, so the warning about a final deletion appears only
    // where deleting is allowed.
    if (!(await judgeAuth('deleteSign', barred.remove))) return;
    const ask = { title: '提示', content: '确认删除当前签约合同，不可恢复', confirmText: '确认删除', danger: true };
    await act(() => signApi.remove({ signId }), { ask, failed: '删除失败', then: refreshSignList, back: true });
  }

  const menuActions = { 签约归档: archive, 查看归档: viewArchive, 预览: () => showContract(signId, sign.value), 删除: remove };
  // The key is both type and label, so renaming one in `menuActions` also changes the text in the
  // menu.
  const entry = (type: keyof typeof menuActions, icon: string, color: string) => ({ type, label: type, icon, color });
  // The first entry turns from 签约归档 into 查看归档 as soon as the record has a `contractId`.
  const menuList = computed(() => [
    entry(sign.value.contractId ? '查看归档' : '签约归档', 'iconqianyueguidang', '#007AFF'),
    entry('预览', 'iconyulan', '#6236FF'),
    entry('删除', 'iconyidongduan-shanchufangdan', '#FF3A31'),
  ]);

  return { edit, send, menuList, menuActions };
}
