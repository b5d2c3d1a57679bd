/*
 * Types the data that the agent and search selection pages answer with, merged into the shared
 * page-event map.
 */
import type { ContractSearch } from '@/services/contract/listApi';
import type { Agent } from '@/services/staff/agent';

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/contract/agentSelect/index': { answers: { getAgent: Agent } };
    '/pages/contract/searchSelect/index': { answers: { getSearch: ContractSearch } };
  }
}
