/*
 * Types the messages between the listing pages and their openers, and one event for the whole app.
 * An opener passes data under `gets`, and the page reports under `answers`. Many answers are
 * `void`: they only tell the opener to load something again, and the opener fetches the new state
 * itself. `ChangesListing` and `WritesLog` name the two most frequent answers once, so that the
 * pages using them stay alike.
 */
import type { Recording } from '@/services/call/recording';
import type { Agent } from '@/services/staff/agent';
import type { AgentsPickerEvents, Store } from '@/services/staff/pickers';
import type { OwnerData } from '@/services/house/owners';

/**
 * Here `houseId` is a number, but `RevivalTerms` has it as text, so convert before comparing ids
 * from different messages.
 */
export interface PricedHouse {
  houseId: number;
  bizType: 'sell' | 'rent';
  price?: number;
  priceUnit?: string;
  fieldMap?: { price?: { optionList?: string[] } };
  /** If the price falls by at least this percentage, the user becomes the negotiator of a sale; 0 for never. */
  negotiatorAdjustment?: number;
}

/**
 * Which of the two addresses is set depends on the kind of picture, so a reader has to check both.
 */
export interface DictionaryImage {
  /** Of an outdoor picture. */
  url?: string;
  /** Of a floor plan. */
  layoutImg?: string;
  room?: number;
  area?: number;
}

/**
 * `bizId` belongs to a listing or a client depending on `bizType`, so the id means nothing without
 * it.
 */
export interface NoticeSubject {
  bizType: '房源' | '客源';
  bizId: number | string;
  serviceUser?: Partial<Agent>;
  currentUser?: Partial<Agent>;
}

/**
 * Every term is optional, so a flag that was left out reads as undefined, which is falsy.
 */
export interface RevivalTerms {
  usePublicMode?: boolean;
  usePrivateMode?: boolean;
  needAudit?: boolean;
  houseId?: string;
}

/** Tells the opener to load the listing again. */
type ChangesListing = { answers: { initHouseDetail: void } };

/** Tells the opener to load the listing's log again. */
type WritesLog = { answers: { initFollowLogs: void } };

/**
 * The imports above make this a module, so the block adds to the existing `PageEvents` instead of
 * declaring `@/app/pageEvents` anew.
 */
declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/houseDetails/index': { answers: { update: void; loaded: object } };
    '/pages/houseDetails/addNotice/index': { gets: { initData: NoticeSubject } };
    '/pages/houseDetails/editCheckNo/index': ChangesListing;
    '/pages/houseDetails/editOwner/index': { gets: { data: OwnerData }; answers: { save: void; initFollowLogs: void } };
    '/pages/houseDetails/editPapers/index': { answers: { initHousePapers: void } };
    '/pages/houseDetails/editPerson/index': ChangesListing;
    '/pages/houseDetails/editPortalDesc/index': { answers: { initHousePortal: void } };
    '/pages/houseDetails/editVideo/index': { answers: { initHouseImg: void } };
    '/pages/houseDetails/houseTopList/index': { answers: { initHouseTop: void } };
    '/pages/houseDetails/invalidReason/index': ChangesListing & {
      /**
       * The intersection keeps the answer of `ChangesListing` and adds the data that the page is
       * given.
       */
      gets: { initData: { houseId: string; bizType?: string; invalidType?: string; invalidReason?: string } };
    };
    '/pages/houseDetails/manageJoint/editJointSale/index': { gets: { initData: Partial<Agent> }; answers: { update: void } };
    '/pages/houseDetails/manageKey/deptSection/index': {
      /**
       * The key is required although its value may be undefined: having no initial value is
       * stated, not left out.
       */
      gets: { initData: number | undefined };
      answers: { onSelect: Store };
    };
    '/pages/houseDetails/manageKey/lookType/index': ChangesListing;
    '/pages/houseDetails/manageKey/uploadKey/index': ChangesListing;
    '/pages/houseDetails/manageKey/uploadType/index': ChangesListing;
    '/pages/houseDetails/manageLog/dynamicFilter/index': { answers: { onSelect: string } };
    '/pages/houseDetails/manageLog/dynamicList/index': WritesLog;
    '/pages/houseDetails/manageLog/editFollow/index': {
      gets: { initFollowFile: string | undefined };
      answers: { initFollowLogs: void; onSuccess: void; backSuccess: void };
    };
    '/pages/houseDetails/manageLook/aloneLook/index': WritesLog;
    '/pages/houseDetails/manageLook/takeLook/index': WritesLog;
    '/pages/houseDetails/managePic/editImage/index': { answers: { initHouseImg: void; updateImg: string[] } };
    '/pages/houseDetails/managePic/selectDictionaryImage/index': {
      gets: { initData: { tabsType: 'house' | 'section'; section: string } };
      answers: { update: DictionaryImage[] };
    };
    '/pages/houseDetails/managePrice/editPrice/index': { gets: { initData: PricedHouse }; answers: { update: void } };
    '/pages/houseDetails/manageSeal/cancelSeal/index': ChangesListing;
    '/pages/houseDetails/manageSeal/setSeal/index': ChangesListing;
    '/pages/houseDetails/manageTrust/trustDetail/index': ChangesListing;
    '/pages/houseDetails/manageTrust/trustEdit/index': { answers: { update: void } };
    '/pages/houseDetails/searchAgent/index': {
      /**
       * The two answers differ in use: `getAgent` hands over the chosen agent, while
       * `initHouseDetail` carries nothing and only asks for a new load.
       */
      gets: { initData: { likeUser?: Agent[] } };
      answers: { getAgent: Agent; initHouseDetail: void };
    };
    '/pages/houseDetails/searchAgentMulti/index': AgentsPickerEvents;
    '/pages/houseDetails/selectAudio/index': {
      /**
       * The answer may be undefined, so the opener must accept that no recording is selected.
       */
      gets: { initData: { houseId?: string | number; audio?: Recording } };
      answers: { onSelect: Recording | undefined };
    };
    '/pages/houseDetails/turnInvalid/index': ChangesListing;
    '/pages/houseDetails/turnValid/index': {
      /**
       * The terms describe the modes with two flags, but the answer names the chosen one as text,
       * '公盘' or '私盘'. `remark` is always part of the answer, `recording` may be missing.
       */
      gets: { initData: RevivalTerms };
      answers: { onSubmit: { openType: '公盘' | '私盘'; remark: string; recording?: Recording } };
    };
  }
}

/**
 * Unlike the entries above, this event is not tied to the route of a page.
 */
declare module '@/app/events' {
  interface AppEvents {
    /** The listing's page skips its next check for required follow-ups. */
    stopCheck: void;
  }
}
