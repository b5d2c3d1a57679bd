/*
 * Brings the report figures to the page in two stages. The first load puts the user's department,
 * model and ranges into the store and picks a scope; the second asks for the figures and repeats
 * itself until the reply says they are calculated. Each request reads time, filter and scope from
 * the store at that moment, so a caller changes the store first and then calls submit. When the
 * surrounding scope ends, the timer is stopped and the store is reset.
 */
import { computed, onScopeDispose, shallowRef, watch } from 'vue';
import { busy } from '@/app/overlay';
import { useLoad } from '@/composables/load';
import { useGlobal } from '@/modules/global';
import { useRptList } from '@/modules/rptList';
import { rptApi, type Indicator } from '@/services/rpt/api';
import { deptRange, userRange } from '@/services/staff/range';
import { accepted } from '@/utils/replies';
import { storedScope } from './scope';
import { periodOf } from './time';

const pollEvery = 1000;
const failed = '数据请求失败';

/** Loads what the user may see. If the figures are old, asks the service to calculate them again. */
async function prepare() {
  const start = accepted(await rptApi.initRptList());
  const { data } = accepted(await rptApi.checkRptDataRefresh());
  if (!start.data || !data) throw new Error('no data');
  // Awaited, so that the first request for figures leaves only after the service has answered this
  // one.
  if (data.needRefresh) await rptApi.refreshRptListData();
  return start.data;
}

/** The figures for the store's scope and filter. The app asks again and again until the service has calculated them. */
export function useFigures() {
  const store = useRptList();
  const { user } = useGlobal();
  const rptData = shallowRef<Partial<Record<string, Indicator[]>>>({});
  let timer: ReturnType<typeof setTimeout> | undefined;

  const start = useLoad(prepare, {
    failed,
    shows: [],
    then({ dept, rptModel = 0, rangeList = [] }) {
      store.update({ rootDeptId: dept?.deptId ?? '', rptModel, rangeList });
      // In the manage model the stored choice goes before the department's range. Without either,
      // or in another model, the user's own range is used.
      const managed = store.isManageModel && (storedScope() || (dept && deptRange(dept)));
      store.updateCurDept(managed || userRange({ userId: user.userId!, userName: user.userName }));
      submit();
    },
  });

  function ask() {
    const { type, status } = store.tempMoreData;
    const filter = { bizType: type.value[0], userStatus: status.value[0] || undefined };
    return rptApi.getRptListData({ ...periodOf(store.tempTimeData), ...filter, ...store.scopeFields });
  }

  const poll = useLoad(ask, {
    failed,
    manual: true,
    quiet: true,
    then({ data }) {
      if (data?.refreshStatus) rptData.value = data.rptUnit ?? {};
      else timer = setTimeout(submit, pollEvery);
    },
  });

  function submit() {
    // Drops a repeat that is still waiting; otherwise a submit by the user would leave two chains
    // of requests running.
    clearTimeout(timer);
    void poll.reload();
  }

  // Remains true in the pause between two requests, when nothing is loading, so the notice below
  // does not flicker.
  const isPreparing = computed(() => !poll.failed && !poll.reply?.data?.refreshStatus);
  const isWaiting = computed(() => poll.loading || (poll.loaded && isPreparing.value));
  // The cleanup runs at the next change and also when the scope ends, so the notice closes even if
  // the user leaves during the wait.
  watch(isWaiting, (waits, _, onCleanup) => {
    if (waits) onCleanup(busy('数据刷新中', { blocks: false }));
  });

  onScopeDispose(() => {
    clearTimeout(timer);
    store.reset();
  });

  return { start, poll, rptData, isPreparing, submit };
}
