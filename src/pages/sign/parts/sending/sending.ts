import { computed, ref } from 'vue';
import { confirm, tell } from '@/app/overlay';
import { open } from '@/app/stack';
import { useAct } from '@/composables/act';
import { useFresh } from '@/composables/fresh';
import { useLoad } from '@/composables/load';
import { signApi, type SentSigner } from '@/services/sign/api';
import type { Content } from '@/services/sign/content';
import { Status } from '@/services/sign/record';
import { parsedRecord } from '@/utils/parsed';
import { regTable } from '@/utils/regTable';
import { failureText } from '@/utils/replies';
import { tip } from '../common';
import { shownSigners, signersToSend, type ShownSigner } from './signers';

/** In ms: the service needs this time until it returns the new state. */
const settles = 500;

export function useSending(signId?: string) {
  const signers = ref<ShownSigner[]>([]);
  const errTel = ref<number[]>([]);
  const remarkText = ref<string>();
  /** The user has agreed to complete the contract with the seal alone, without a person's signature. */
  let noSignatory = false;
  let content: Content = {};

  /** Once it is sent, the customers sign outside the app. Before that, the user corrects their numbers here. */
  const fresh = useFresh('detail', 'sign', () => {
    if (state.value.signStatus === Status.signing) void load.reload();
  });
  const load = useLoad(() => signApi.initSendSign({ signId }), {
    then({ data }) {
      if (!data?.sign) throw new Error('The reply lacks the record');
      content = parsedRecord<Content>(data.sign.content);
      signers.value = shownSigners(content, data.signFlowSigners);
      fresh.begins();
    },
  });
  const state = computed(() => load.reply?.data ?? {});

  const { act, acting } = useAct();

  function refused({ msg }: { msg?: string }) {
    if (msg) void tell(msg);
    return !!msg;
  }

  async function offerRemake() {
    const text = '当前电子签约公章已失效，当前合同无法电签，请重新制作合同再发起';
    if (await confirm({ title: '发起电签失败', content: text, confirmText: '重新制作' }))
      open('/pages/sign/signDetail/signDetail', { signId });
  }

  /** Why nothing was sent, by the code of the reply. */
  const hindrances: Record<number, (() => unknown) | undefined> = {
    4: () => tip('无签署人，存在公章'),
    5: () => tip('无签署人，无公章'),
    6: offerRemake,
  };

  async function isStopped(sent: SentSigner[]) {
    errTel.value = signers.value.flatMap(({ telText }, position) => (regTable.telNlineReg.test(telText) ? [] : [position]));
    if (errTel.value.length) return true;
    if (!sent.length) {
      void tip('当前合同无签署人员或公章，无需签约');
      return true;
    }
    if (sent.some(({ signerType }) => signerType === 1)) return false;
    noSignatory ||= await confirm({
      title: '发起签约提示',
      content: '当前合同无签署人员，发起后将自动完成盖章并完成',
      confirmText: '确定',
    });
    return !noSignatory;
  }

  async function post(sent: SentSigner[]): Promise<{ ok: boolean; msg?: string; data?: { code?: number } }> {
    try {
      const reply = await signApi.actionSendSign({ signId, signers: sent, remark: remarkText.value, noSignatory });
      if (reply.ok) await new Promise((resolve) => setTimeout(resolve, settles));
      return reply;
    } catch (failure) {
      return { ok: false, msg: `发送失败：${failureText(failure, '网络异常')}` };
    }
  }

  function send() {
    const sent = signersToSend(content, signers.value);
    return act(() => post(sent), {
      unless: () => isStopped(sent),
      busy: '发送中',
      failed: '发送失败',
      refused,
      // If there is no code, only the record shows whether it was sent. Its old state is removed at once, so that no button can be
      // tapped again.
      then({ data }) {
        if (!data?.code) void load.restart();
      },
      next: ({ data }) => hindrances[data?.code ?? 0]?.(),
    });
  }

  const revoke = (reason: string) =>
    act(() => signApi.rescindSendSign({ signId, reason }), {
      check: () => (reason.trim() ? undefined : '请填写撤销原因'),
      done: '撤销成功！',
      failed: '撤销失败',
      refused,
      then: load.restart,
    });

  return { load, state, signers, errTel, remarkText, acting, send, revoke };
}
