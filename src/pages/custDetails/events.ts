/*
 * Adds the customer detail pages and one app-wide event to the shared event types, so that the
 * names and data of their messages are checked at compile time. It consists of types alone and
 * does nothing at run time.
 */
import type { ContactReply } from '@/services/cust/detail';
import type { CustFields } from '@/services/cust/record';
import type { Agent } from '@/services/staff/agent';
import type { AgentsPickerEvents } from '@/services/staff/pickers';

/**
 * The interface merges with the entries declared elsewhere. Its keys are page paths and must match
 * the paths used in calls letter by letter.
 */
declare module '@/app/pageEvents' {
  interface PageEvents {
    /** "success": the customer has been deleted. */
    '/pages/custDetails/index': { answers: { success: void; loaded: object } };
    '/pages/custDetails/editInfo/editInfo': { answers: { success: void } };
    '/pages/custDetails/editInfo/editCustomInfo': { gets: { initData: CustFields }; answers: { save: Record<string, string> } };
    /** "success": the contacts are unlocked. "update": a follow-up has been changed. */
    '/pages/custDetails/follow/follow': { gets: { initFollowFile: string }; answers: { success: ContactReply; update: void } };
    '/pages/custDetails/newsfilter/newsfilter': { gets: { initData: string }; answers: { save: string } };
    '/pages/custDetails/partnerEdit/index': { answers: { update: void } };
    '/pages/custDetails/searchAgent/searchAgent': { answers: { save: Agent & { label: string; value: number } } };
    '/pages/custDetails/searchAgentMulti/index': AgentsPickerEvents;
  }
}

declare module '@/app/events' {
  // The event carries no data, so a listener has to get the changed customer by itself.
  interface AppEvents {
    refreshCustDetail: void;
  }
}
