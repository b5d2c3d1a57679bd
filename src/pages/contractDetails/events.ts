/*
 * Types the events between the contract details pages and the pages that open them. `gets` holds
 * what a page receives from its opener and `answers` what it sends back; an answer of `void`
 * carries no data and only signals that something happened, so the opener has to load the new
 * state itself.
 */
import type { Assign, IncomeInfo, Receipt, Receivable, SplitEntry, SplitSettings } from '@/services/contract/money';
import type { AgentsPickerEvents } from '@/services/staff/pickers';
import type { Attachment } from '@/utils/files/attachments';

/**
 * This extends the existing interface only because the file is a module, which its imports make
 * it.
 */
declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/contractDetails/index': { answers: { loaded: object } };
    '/pages/contractDetails/assignDetail/index': { gets: { initData: SplitEntry[] } };
    '/pages/contractDetails/assignManage/index': {
      gets: { initData: SplitSettings & { list?: Assign[]; type?: number } };
      /**
       * `updateAssign` hands the edited rows back, whereas `initAssignList` brings none.
       */
      answers: { initAssignList: void; updateAssign: Assign[] };
    };
    '/pages/contractDetails/assignMenu/index': { answers: { initAssignList: void } };
    '/pages/contractDetails/enclosure/index': { gets: { getFileList: { fileList?: Attachment[] } } };
    '/pages/contractDetails/manageLog/dynamicFilter/index': { answers: { onSelect: string } };
    '/pages/contractDetails/manageLog/dynamicList/index': { answers: { initFollowLogs: void } };
    '/pages/contractDetails/manageLog/editFollow/index': { answers: { initFollowLogs: void } };
    '/pages/contractDetails/progressStep/index': { answers: { initProgress: void } };
    /** `initData` tells whether the user may enter receipts. */
    '/pages/contractDetails/receiptsDetail/index': { gets: { initData: boolean }; answers: { initReceiptsList: void } };
    '/pages/contractDetails/receiptsManage/index': {
      /**
       * Both parts are optional, so the receiving page must cope without either.
       */
      gets: { initData: { item?: Receipt; info?: IncomeInfo } };
      answers: { updateReceipts: void };
    };
    '/pages/contractDetails/receivableDetail/index': { gets: { initData: Receivable[] } };
    '/pages/contractDetails/receivableManage/index': { answers: { initReceivableList: void } };
    '/pages/contractDetails/searchAgentMulti/index': AgentsPickerEvents;
  }
}
