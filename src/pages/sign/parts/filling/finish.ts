import { confirm, tell } from '@/app/overlay';
import { usePage } from '@/app/page';
import { replace } from '@/app/stack';
import { useAct } from '@/composables/act';
import { signApi } from '@/services/sign/api';
import { isOverpaid } from '@/services/sign/content';
import type { Id } from '@/utils/api';
import { refreshSignList, tip } from '../common';
import type { Filling } from './filling';
import { tellNoSeals } from './seals';

/** What the user can do with a filled template: save it, or start the signing. */
export function useFinish({ load, opened, signOrgs, filled, content, record }: Filling) {
  const page = usePage();
  const { act, acting } = useAct(page);
  const identities = () => Object.values(filled.value.IDcardArr);
  /** The user has agreed to go on although some signers have no identity data. */
  let alsoSend = false;

  const tellOverpaid = (title: string) => tip('首付款加贷款金额不能大于成交金额', title);

  async function save() {
    if (isOverpaid(content())) return tellOverpaid('无法保存');
    await act(() => signApi.save(record()), { needs: load, busy: '保存中', failed: '保存失败', then: refreshSignList, back: true });
  }

  /** Tells the user the first reason why the signing cannot start; returns whether there is one. */
  function isHindered() {
    const { alias, id } = filled.value.orgSeal ?? {};
    if (isOverpaid(content())) void tellOverpaid('无法发起电签');
    else if (!opened.value.auth?.createSignFlow) void tip('你暂无发起签约的权限，可前往电脑端系统设置中配置');
    else if (alias && !signOrgs.value.length) void tellNoSeals();
    else if (alias && !id) void tip('当前合同没有配置公章，请点击公章区配置公章');
    else return false;
    return true;
  }

  async function isStopped() {
    if (isHindered()) return true;
    if (!alsoSend && identities().some((identity) => !identity?.name || !identity.IDcard)) {
      const question = '当前模板有配置签名区，你还未补充签署人员身份信息，是否继续发起？';
      alsoSend = await confirm({ title: '提示', content: question, confirmText: '继续发起' });
      if (!alsoSend) return true;
    }
    if (!opened.value.auth?.needAudit) return false;
    return !(await confirm({ title: '发起审批', content: '当前合同已设置审批通知后才可发起电签，确认发起？', confirmText: '发起审批' }));
  }

  const create = () =>
    signApi.createSign({
      sign: { ...record(), signOrgSealId: filled.value.orgSeal?.id },
      signerAccounts: identities().map(({ name, IDtype, IDcard } = {}) => ({ name, idType: IDtype, idNumber: IDcard })),
    });

  /** If the reply has no record to open, the user goes back to the list. */
  function moveOn({ needAudit, bizId, signId }: { needAudit?: boolean; bizId?: Id; signId?: Id } = {}) {
    if (needAudit && bizId) {
      page.giveWay(() => replace('/pages/approvalDetails/index', { bizType: 99, bizId, type: 'pending', fromSign: 1 }));
    } else if (!needAudit && signId) {
      page.giveWay(() => replace('/pages/sign/sendContract/sendContract', { signId }));
    } else {
      page.back();
    }
  }

  const start = () =>
    act(create, {
      needs: load,
      unless: isStopped,
      failed: '发起签约失败',
      refused({ msg }) {
        void tell(msg || '发起签约失败');
        return true;
      },
      then: ({ data }) => moveOn(data),
    });

  return { save, start, acting };
}
