/*
 * Keeps one customer's record, partners, recent logs and contacts in a store shared by the pages
 * about that customer. `initCust` sets the id and loads the record and logs; the record's load
 * also starts that of the partners, while contacts come only on request. Each kind of call has its
 * own guard, so a late answer cannot replace a newer one. A failed reload leaves the loaded data
 * in place.
 */
import { defineStore } from 'pinia';
import { onScopeDispose } from 'vue';
import { perRecord } from '@/app/memory';
import { $toast } from '@/app/toast';
import { freshness } from '@/composables/fresh';
import { protectionOf } from '@/services/call/virtualTel';
import { shownCust, type ContactReply, type CustAuth, type CustDetailReply, type CustPerson, type ShownCust } from '@/services/cust/detail';
import { custApi } from '@/services/cust/detailApi';
import { recentOf, type CustLog } from '@/services/cust/log';
import type { CustFields } from '@/services/cust/record';
import type { Agent } from '@/services/staff/agent';
import type { Id } from '@/utils/api';
import { newest } from '@/utils/newest';
import { accepted, optional, failureText } from '@/utils/replies';
import type { ApiReply } from '@/utils/request';

const noRight = 80;

/**
 * `ownerList` stays empty unless the second argument is true, even if the reply carries contacts.
 * `coreMessageOf({})` is thus the locked state a store starts with.
 */
const coreMessageOf = (reply: Partial<ContactReply>, hasAuthViewCoreOwner = false) => ({
  protection: protectionOf(reply),
  followWhenViewCustContact: reply.followWhenViewCustContact,
  followProgressToken: reply.followProgressToken,
  hasAuthViewCoreOwner,
  ownerList: (hasAuthViewCoreOwner && reply.custContactList) || [],
});

/**
 * A function, so that no two stores share the same lists and objects.
 */
const state = () => ({
  custId: '',
  cust: undefined as ShownCust | undefined,
  serviceUser: undefined as CustPerson | undefined,
  createUser: undefined as CustPerson | undefined,
  partnerList: [] as Agent[],
  auth: {} as CustAuth,
  ...({ fieldMap: {}, customFields: [], customFieldMap: {} } as Required<CustFields>),
  recentLogs: [] as CustLog[],
  /** The error text if they could not be loaded. */
  logsFailed: '',
  /** Whether and how the contacts may be shown. */
  coreMessage: coreMessageOf({}),
  /** 1 when the customer is gone. */
  delStatus: 0,
  isNoAuth: false,
  /** The error text if there is no record for another reason. */
  failed: '',
});

/** Only the newest call of a kind counts. After the customer's last page has closed, none does. */
function newestOfPage() {
  const calls = newest();
  onScopeDispose(calls.drop);
  return calls;
}

/** A customer, for all pages that are about them: `useCustDetails(custId)`. */
export const useCustDetails = perRecord('custDetails', (name) => {
  // Separate guards, so that reloading the logs does not discard a record still on its way. They
  // are made here and not in the actions because `onScopeDispose` needs the scope that is active
  // while this function runs.
  const calls = { record: newestOfPage(), partners: newestOfPage(), logs: newestOfPage(), contacts: newestOfPage() };
  const fresh = freshness('detail', 'cust');

  return defineStore(name, {
    state,
    actions: {
      /** Each time the customer's page shows, and for each page above it. */
      async initCust({ custId }: { custId: Id }) {
        // An empty `custId` marks a store not loaded yet. Later calls return here until the data
        // is old.
        if (this.custId && !fresh.isOld()) return;
        // Must come before the loads, which read `this.custId`. The number 1 and the text "1" both
        // end as "1".
        this.$patch({ custId: String(custId), failed: '' });
        await Promise.all([this.custupdata(), this.custlogdata()]);
      },

      /** After a change to this customer. */
      async refreshPage() {
        await Promise.all([this.custupdata(), this.custlogdata({ page: 1, someLogType: '跟进带看' })]);
      },

      async custupdata() {
        // Not awaited: the record does not wait for the partners.
        void this.loadPartners();
        const isNewest = calls.record.start();
        fresh.begins();
        try {
          const reply = await custApi.getCustById({ custId: this.custId });
          if (isNewest()) this.takeRecord(accepted(reply));
        } catch (failure) {
          // A failure that a newer call has overtaken must neither change the freshness nor show
          // an error.
          if (!isNewest()) return;
          fresh.fails();
          const { code, msg } = failure as Partial<ApiReply>;
          const failed = failureText(failure, '客源加载失败，请检查网络');
          // Without a record, the failure is stored for the page to show. With one, the record
          // stays and a toast tells of the failure, except for a missing right, which passes
          // silently.
          if (!this.cust) this.$patch({ failed, isNoAuth: code === noRight, delStatus: Number(msg === '客源不存在') });
          else if (code !== noRight) $toast(failed);
        }
      },

      // Whatever the reply holds beyond the six named fields becomes `auth`: `{ cust, delCust:
      // true }` gives `auth.delCust` true.
      takeRecord({ cust, serviceUser, createUser, fieldMap = {}, customFields = [], customFieldMap = {}, ...auth }: CustDetailReply) {
        // Thrown before anything is assigned, so the old record stays whole; `custupdata` catches
        // it like a failed request.
        if (!cust) throw new Error('The reply has no customer');
        Object.assign(this, { cust: shownCust(cust, auth), auth, fieldMap, customFields, customFieldMap });
        this.serviceUser = serviceUser && { ...serviceUser, userType: '维护人' };
        this.createUser = createUser && { ...createUser, userType: '录入人' };
      },

      async loadPartners() {
        const isNewest = calls.partners.start();
        const reply = await optional(custApi.getPartnerList({ custId: this.custId }));
        // A failed load keeps the old partners; a reply without `data` empties the list.
        if (reply && isNewest()) this.partnerList = reply.data ?? [];
      },

      async custlogdata(fields: { page?: 1; someLogType?: string } = {}) {
        const isNewest = calls.logs.start();
        try {
          const { data } = accepted(await custApi.listRecentlyLog({ custId: this.custId, ...fields }));
          if (isNewest()) this.$patch({ recentLogs: recentOf(data), logsFailed: '' });
        } catch (failure) {
          if (!isNewest()) return;
          this.logsFailed = failureText(failure, '动态加载失败');
          // The old rows stay, and the toast comes only if there are some; the text is stored
          // either way.
          if (this.recentLogs.length) $toast(this.logsFailed);
        }
      },

      /** Resolves with the reply, and rejects when none came. */
      async getCoreMessage(custId: Id) {
        const isNewest = calls.contacts.start();
        const reply = await custApi.listCustContact({ custId, fromPc: false });
        // With any other value, the contacts stay out of `coreMessage` until `updatCoreMessage`
        // stores them.
        const isReleased = reply.ok && ['不需要', '查看后'].includes(reply.followWhenViewCustContact ?? '');
        if (isNewest()) this.coreMessage = coreMessageOf(reply, isReleased);
        // Returned even if a newer call has started, so each caller gets the answer to its own
        // request.
        return reply;
      },

      /** Stores the contacts that the user may see after writing a follow-up. */
      updatCoreMessage(reply: ContactReply) {
        this.coreMessage = coreMessageOf(reply, true);
      },
    },
  });
});
