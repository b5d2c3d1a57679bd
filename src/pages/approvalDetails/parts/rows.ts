/*
 * Holds the approvals that the page can step through and loads the one on the screen. The list
 * starts with the approval from the address, and take exchanges it when the opener sends its own.
 * A change of row and each showing of the page lead to refresh, which decides whether a request is
 * needed.
 */
import { computed, getCurrentScope, markRaw, reactive, ref, shallowRef, watch } from 'vue';
import { usePage } from '@/app/page';
import { freshness } from '@/composables/fresh';
import { useLoad } from '@/composables/load';
import { auditApi, type ItemKey } from '@/services/audit/api';
import { businessOf, isAttendance, type Mode } from '@/services/audit/businesses';
import type { ApprovalRecord } from '@/services/audit/record';

const itemGone = 93;

/** One approval of the page. Each has its own load, so a late reply cannot change another approval. */
function useRow({ bizId, bizType }: ItemKey, mode: Mode) {
  const known = businessOf(bizType, mode);
  // Without markRaw, reactive() below would hand out a proxy of the business, and a comparison by
  // === with the original object would fail.
  const business = known && markRaw(known);
  const emptyMsg = ref('');
  const fresh = freshness('detail', ['audit', 'house', 'cust', 'contract']);

  function ask() {
    fresh.begins();
    return (mode === 'audit' ? auditApi.getAuditInfo : auditApi.getPendingInfo)({ bizType, bizId });
  }
  const load = useLoad(ask, {
    manual: true,
    failed: '请求失败',
    then({ data }) {
      if (!data) throw new Error('The reply lacks the approval');
      emptyMsg.value = '';
    },
    refused({ code, msg }) {
      // Only this code leaves a message in emptyMsg and returns true; for others the result is
      // false.
      if (code === itemGone) emptyMsg.value = msg || '已删除';
      return code === itemGone;
    },
  });
  // Where both parts have a field, pendingData wins. Before the first reply this is an empty
  // object, never undefined.
  const dataSource = computed((): ApprovalRecord => ({ ...load.reply?.data?.auditData, ...load.reply?.data?.pendingData }));
  const progressInst = computed(() => load.reply?.data?.progressInst);
  return reactive({ bizId, bizType, business, load, isOld: fresh.isOld, emptyMsg, dataSource, progressInst });
}

export type Row = ReturnType<typeof useRow>;

/** First the approval in the address, and then the opener's whole list. Only the row on the screen is loaded. */
export function useRows() {
  const page = usePage<'/pages/approvalDetails/index', 'bizId' | 'bizType' | 'type'>();
  const { bizId = '', bizType = '', type } = page.query;
  const mode: Mode = type === 'audit' ? 'audit' : 'pending';
  // Kept for take, which also runs from an event, when no scope is active. Rows made there would
  // otherwise outlive the page. useRows must therefore be called inside a scope, such as a
  // component's setup.
  const scope = getCurrentScope()!;
  const rows = shallowRef<Row[]>([]);
  const position = ref(0);
  const row = computed(() => rows.value[position.value]);
  const isNamed = (item: ItemKey) => String(item.bizId) === bizId;

  function take(items: ItemKey[]) {
    // Found before the list is overwritten: the row from the address is reused with its reply, so
    // it need not load twice.
    const named = rows.value.find(isNamed);
    rows.value = items
      .map((item) => ({ bizId: item.bizId, bizType: String(item.bizType) }))
      .filter((item) => item.bizId && !isAttendance(item.bizType))
      .map((item) => (isNamed(item) && named) || scope.run(() => useRow(item, mode))!);
    // findIndex gives -1 if the named approval is not in the list; the first row is shown then.
    position.value = Math.max(0, rows.value.findIndex(isNamed));
  }

  take([{ bizId, bizType }]);
  page.on('acceptDataFromOpenerPage', take);

  function refresh() {
    const { load, isOld } = row.value ?? {};
    if (load && !load.loading && (!load.loaded || load.failed || isOld?.())) void load.reload();
  }
  // Fires for a different row object only. When take keeps the named row, nothing is requested
  // again.
  watch(row, refresh, { immediate: true });
  page.onShow(refresh);

  return { mode, rows, position, row };
}
