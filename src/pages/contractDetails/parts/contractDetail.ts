import { computed, inject, provide, reactive, ref, watchEffect } from 'vue';
import { confirm } from '@/app/overlay';
import { usePage } from '@/app/page';
import { open } from '@/app/stack';
import { useLoad } from '@/composables/load';
import { useContractDetails } from '@/modules/contractDetails';
import { userApi } from '@/services/account/user';
import { contractApi } from '@/services/contract/api';
import { approvalFlags } from '@/services/contract/approvalFlags';
import type { IncomeInfo } from '@/services/contract/money';
import type { Contract, ContractAuth } from '@/services/contract/record';

/** What pages opened from this one read by `page.below`. */
export interface ContractDetailPage {
  contract: () => Contract;
  receiptsInfo: () => IncomeInfo | undefined;
}

const noRight = 80;
/** In ms. An editor closes at most this long after its save, which has already made the page load. */
const closesWithin = 1500;

const detailKey = Symbol('contract');

/** The contract of the page that a block stands on. */
export const useContractDetail = () => inject<ReturnType<typeof provideContractDetail>>(detailKey)!;

export function provideContractDetail() {
  const page = usePage<'/pages/contractDetails/index', 'contractId' | 'contractType' | 'isNewContract'>();
  const { contractId = '' } = page.query;
  const refusal = ref('');
  const byHand = { manual: true };

  /**
   * If the first load is refused without a message, the contract has been deleted. Other refusals have a message, and the user may
   * try again.
   */
  function isGone({ code, msg }: { code?: number; msg?: string }): boolean {
    if (code === noRight) refusal.value = '无查看权限';
    else if (!record.loaded && !msg) refusal.value = '合同已删除';
    return !!refusal.value;
  }

  const record = useLoad(() => contractApi.getContractInit({ contractId }), {
    ...byHand,
    refused: isGone,
    then(reply) {
      if (!reply.contract) throw new Error('The reply lacks the contract');
    },
  });
  const followLogs = useLoad(() => contractApi.getFollowLog({ contractId }), { ...byHand, shows: 'contract' });
  const receivables = useLoad(() => contractApi.getContractReceivable({ contractId }), byHand);
  const receipts = useLoad(() => contractApi.getContractReceipts({ contractId }), byHand);
  const split = useLoad(() => contractApi.getAssignList({ contractId }), byHand);
  const settings = useLoad(() => userApi.getAuditAuth(), { ...byHand, quiet: true });
  const blocks = [followLogs, receivables, receipts, split];
  // Each block shows a failure of its first load itself.
  blocks.forEach((load) => load.frame());

  const contract = computed<Contract>(() => record.reply?.contract ?? {});
  const auth = computed<ContractAuth>(() => record.reply?.auth ?? {});
  const bizType = computed(() => contract.value.type ?? page.query.contractType);

  /** A change of money also changes whether the contract may be finished, so the contract is loaded too. */
  const loadMoney = () => [split, receipts, receivables, record].forEach((load) => void load.reload());

  let savedAt = 0;
  /** For the editors above this page. */
  function reloadMoney() {
    savedAt = Date.now();
    loadMoney();
  }

  const editReceivables = () =>
    open(
      '/pages/contractDetails/receivableManage/index',
      { contractId, bizType: bizType.value },
      { on: { initReceivableList: reloadMoney } },
    );

  function init() {
    void settings.reload();
    return Promise.all([record, ...blocks].map((load) => load.reload()));
  }

  async function start() {
    await init();
    if (!record.loaded || !page.isOpen()) return;
    const hooks = { initReceivableList: reloadMoney, updateReceipts: reloadMoney, initAssignList: reloadMoney };
    page.answer('loaded', { ...hooks, initFollowLogs: followLogs.reload });
    const mayOffer = page.query.isNewContract && auth.value.manageContractIncomeReceivable && blocks.every(({ loaded }) => loaded);
    if (!mayOffer || !page.isCurrent()) return;
    if (await confirm({ title: '保存合同成功', content: '是否立即添加应收?', cancelText: '稍后' })) editReceivables();
  }

  const store = useContractDetails(contractId);
  watchEffect(() => {
    store.setContractAuth(auth.value);
    store.setAuditAuth(approvalFlags(settings.reply?.data, bizType.value));
  });

  page.onShow(() => {
    // A customer may have paid online since the last load.
    if (record.loaded && !receipts.loading && !refusal.value && Date.now() - savedAt > closesWithin) loadMoney();
  });
  page.expose({ contract: () => contract.value, receiptsInfo: () => receipts.reply?.incomeInfo } satisfies ContractDetailPage);
  void start();

  const detail = reactive({
    contractId,
    bizType,
    contract,
    auth,
    refusal,
    record,
    followLogs,
    receivables,
    receipts,
    split,
    init,
    reloadMoney,
    editReceivables,
  });
  provide(detailKey, detail);
  return detail;
}
