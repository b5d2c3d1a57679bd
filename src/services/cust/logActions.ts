/*
 * Builds the pin, delete and edit actions for the entries of a customer's log. Pinning and
 * deleting go through `act`, which gets the call, the message texts and a `then` that hands the
 * entry to `changed`. Editing opens the follow-up page instead and reports back through that
 * page's `update` event.
 */
import { open } from '@/app/stack';
import { useAct } from '@/composables/act';
import { useGlobal } from '@/modules/global';
import type { Id } from '@/utils/api';
import { custApi } from './detailApi';
import type { CustLog } from './log';

export type CustLogActions = ReturnType<typeof useCustLogActions>;

/** What the user may do with the entries of a customer's log. `changed` is called after each change. */
export function useCustLogActions(changed: (log: CustLog, change: 'pinned' | 'deleted' | 'edited') => void) {
  const { act } = useAct();
  const { pauseAudio } = useGlobal();

  // The call is a parameter because the endpoint depends on the entry: `delFollow` picks
  // `delLookedHouse` for a `logType` of "带看" and `delCustLog` for the others.
  function remove(log: CustLog, call: typeof custApi.delCustLog) {
    pauseAudio();
    return act(() => call(log.id), { done: '删除成功', failed: '删除失败', then: () => changed(log, 'deleted') });
  }

  return {
    setTop: (log: CustLog) =>
      act(() => (log.top ? custApi.cancelTop : custApi.setTop)(log.id), {
        done: log.top ? '取消置顶成功' : '置顶成功',
        failed: '提交出错。',
        then: () => changed(log, 'pinned'),
      }),
    delFollow: (log: CustLog) => remove(log, log.logType === '带看' ? custApi.delLookedHouse : custApi.delCustLog),
    delInterview: (log: CustLog) => remove(log, custApi.delCustInterview),
    /** Opens a follow-up to be changed. */
    recall(log: CustLog, custId: Id) {
      const { id, bizType, content, imgs } = log;
      pauseAudio();
      // The images travel as an event, apart from the page's parameters; an entry without images
      // sends an empty string.
      const events = { send: { initFollowFile: imgs ?? '' }, on: { update: () => changed(log, 'edited') } };
      open('/pages/custDetails/follow/follow', { id, bizType, content, custId }, events);
    },
  };
}
