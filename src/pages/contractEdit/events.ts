/*
 * Types what the contract editor and its search pages answer with: the editor's own events carry
 * no data, the searches return the chosen record.
 */
import type { ContractCust, ContractHouse } from '@/services/contract/formApi';

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/contractEdit/index': { answers: { success: void; save: void } };
    '/pages/contractEdit/custSearchSelect/index': { answers: { getSearch: ContractCust } };
    '/pages/contractEdit/houseSearchSelect/searchHouse': { answers: { save: ContractHouse } };
    '/pages/contractEdit/houseSearchSelect/searchSection': { answers: { save: ContractHouse } };
  }
}
