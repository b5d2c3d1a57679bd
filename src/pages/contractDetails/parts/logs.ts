/*
 * Reads follow-up entries for display and deletes them. `readLog` adds the text and files found in
 * the JSON of `content` to the entry's own fields, and `useLogRemoval` passes the id of a deleted
 * entry to its caller.
 */
import { choose } from '@/app/overlay';
import { useAct } from '@/composables/act';
import { contractApi } from '@/services/contract/api';
import type { ContractLog } from '@/services/contract/record';
import { parsedRecord } from '@/utils/parsed';

/** An entry together with the data in its `content`. */
export function readLog(log: ContractLog) {
  const { content = '', img } = parsedRecord<{ content: string; img: string[] }>(log.content);
  return { ...log, text: String(content).replaceAll('<br/>', '\n'), files: Array.isArray(img) ? img.filter(Boolean) : [] };
}

export type ReadLog = ReturnType<typeof readLog>;

/** "更多" of a follow-up: deletes it, after asking twice. */
export function useLogRemoval(removed: (logId: number) => unknown) {
  const { act } = useAct();
  const agrees = async (text: string, tip?: string) => (await choose([{ text, danger: true }], tip)) === 0;

  return ({ logId }: ContractLog) =>
    act(() => contractApi.delFollowLog({ logId }), {
      // True as soon as one question is declined; the second is asked only after the first is
      // agreed to.
      unless: async () => !(await agrees('删除跟进')) || !(await agrees('删除', '确定删除本条跟进吗？')),
      done: '删除成功',
      failed: '删除失败',
      then: () => removed(logId),
    });
}
