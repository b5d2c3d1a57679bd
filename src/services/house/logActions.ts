import { useAct } from '@/composables/act';
import { choose } from '@/app/overlay';
import type { ApiReply } from '@/utils/request';
import { houseApi } from './api';
import type { HouseLog, LoggedCall } from './log';

interface LogAction {
  text: string;
  danger?: boolean;
  /** The question before the action. */
  question?: string;
  done?: string;
  call: () => Promise<ApiReply>;
  /** How the entry changes; without it, the entry is deleted. */
  change?: Partial<HouseLog>;
}

function pinning({ id, houseLogTop }: HouseLog): LogAction {
  const fields = { houseLogId: id };
  return houseLogTop
    ? { text: '取消置顶', done: '取消成功', call: () => houseApi.cancelHouseLogTop(fields), change: { houseLogTop: false } }
    : { text: '设为置顶', done: '置顶成功', call: () => houseApi.setHouseLogTop(fields), change: { houseLogTop: true } };
}

function deleting({ id, logType }: HouseLog): LogAction[] {
  const action = (name: string, call: LogAction['call']) => [
    { text: `删除${name}`, danger: true, question: `确定删除本条${name}吗？`, done: '删除成功', call },
  ];
  if (logType.includes('跟进')) return action('跟进', () => houseApi.delHouseLog({ houseLogId: id }));
  return logType.includes('面访') ? action('面访', () => houseApi.delHouseOwnerInterview(id)) : [];
}

function encrypting({ id }: HouseLog, call: LoggedCall): LogAction {
  const encrypt = !call.encrypt;
  return {
    text: encrypt ? '录音加密' : '录音解密',
    call: () => houseApi.encryptAudio({ houseLogId: id, encrypt }),
    change: { call: { ...call, encrypt } },
  };
}

interface LogActionOptions {
  /** The user may pin follow-ups, and the entries shown are follow-ups. */
  mayPin: () => boolean;
  /** An entry has changed, or was deleted if there is no change. */
  changed: (log: HouseLog, change?: Partial<HouseLog>) => void;
}

/** What the user may do with the entries of a listing's log. */
export function useLogActions({ mayPin, changed }: LogActionOptions) {
  const { act } = useAct();

  const actionsOf = (log: HouseLog): LogAction[] =>
    log.call
      ? [...(log.encryptAuth ? [encrypting(log, log.call)] : [])]
      : [...(mayPin() ? [pinning(log)] : []), ...(log.canDelete ? deleting(log) : [])];

  async function manage(log: HouseLog) {
    const actions = actionsOf(log);
    const position = await choose(actions);
    if (position === undefined) return;
    const { question, call, done, change } = actions[position]!;
    if (question && (await choose([{ text: '删除', danger: true }], question)) === undefined) return;
    await act(call, { done, failed: '操作失败', then: () => changed(log, change) });
  }

  return { actionsOf, manage };
}
