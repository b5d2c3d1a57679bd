/*
 * Adds the answers of the customer list's selection and search pages to the shared map of page
 * events. Note that a search's `type` is text from one search page and a number from the other.
 */
import type { Agent } from '@/services/staff/agent';

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/custList/agentSelect/index': { answers: { getAgent: Agent } };
    '/pages/custList/searchSelect/index': { answers: { getSearch: { str: string; type: string } } };
    '/pages/custList/sectionSelect/index': { answers: { getSection: { label: string; value: string; title?: string; sub?: string } } };
    '/pages/custList/xiansuoSearch/xiansuoSearch': { answers: { getSearch: { str: string; type: number } } };
    '/pages/custList/zoneSelect/index': { answers: { getZone: { label: string; value: number } } };
  }
}
