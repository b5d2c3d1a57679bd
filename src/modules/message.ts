import { defineStore } from 'pinia';
import { perRecord } from '@/app/memory';
import { messageApi, type MessagePage } from '@/services/message/api';
import { withCards, type CardMessage, type MessageSession } from '@/services/message/record';
import type { Id } from '@/utils/api';
import { optional } from '@/utils/replies';

interface Sought {
  sessionType?: number;
  fromId?: Id;
  sessionId?: Id;
  /** Loads the session again, and the chat if it is open. */
  updateItem?: boolean;
  callback?: (sessionId: Id, openSessionId: Id) => void;
}

/** Ids come as numbers from the service and as text from page queries. */
const same = (one?: Id, other?: Id) => !!one && String(one) === String(other);

const keyOf = ({ sessionType, fromId }: Sought) => `${sessionType}-${fromId || 0}`;

const oldestFirst = (page?: MessagePage) => withCards(page?.contents).reverse();

/** The records of one chat, while its page is open. Actions that call the service resolve with its reply. */
export const useChatRecords = perRecord('chat', (name) =>
  defineStore(name, {
    /** Oldest first. */
    state: () => ({ recordList: [] as CardMessage[] }),
    actions: {
      async getRecordList(sessionId: Id) {
        const reply = await messageApi.getMessageDetail({ sessionId });
        if (reply.ok) this.recordList = oldestFirst(reply.data);
        return reply;
      },

      /** Puts the page before the oldest record in front. */
      async loadRecordItem(sessionId: Id) {
        const oldest = () => this.recordList[0]?.contentId;
        const minContentId = oldest();
        const reply = await messageApi.getMessageDetail({ sessionId, minContentId });
        if (reply.ok && oldest() === minContentId) this.recordList = [...oldestFirst(reply.data), ...this.recordList];
        return reply;
      },

      async loadNewRecords(sessionId: Id) {
        const { ok, data } = await messageApi.getMessageDetail({ sessionId, maxContentId: this.recordList.at(-1)?.contentId });
        if (ok) oldestFirst(data).forEach(this.setRecordItem);
      },

      setRecordItem(record: CardMessage) {
        const isKnown = this.recordList.some(({ contentId }) => same(contentId, record.contentId));
        if (!isKnown) this.recordList = [...this.recordList, record];
      },
    },
  }),
);

/** The user's message sessions. Actions that ask the service resolve with its reply. */
export const useMessage = defineStore('message', {
  state: () => ({
    /** The chat that the user looks at, if any. */
    sessionId: '' as Id,
    messageList: [] as MessageSession[],
    /** "5-0" → the session of listings; filled by every loaded session list. */
    sessionTypeNFromIdMap: {} as Record<string, Id>,
    /** What the user has written in a chat and not sent yet, by session. */
    drafts: {} as Record<string, string>,
  }),
  getters: {
    isOpen: (state) => (sessionId?: Id) => same(sessionId, state.sessionId),
  },
  actions: {
    async getMessageList() {
      const reply = await messageApi.getMessageList();
      if (reply.ok) {
        const sessions = reply.data?.sessions ?? [];
        this.messageList = sessions;
        for (const session of sessions) this.sessionTypeNFromIdMap[keyOf(session)] = session.id ?? '';
      }
      return reply;
    },

    async clearMessageUnread() {
      const reply = await messageApi.readMessageList();
      if (reply.ok) this.setAllUnread();
      return reply;
    },

    /** Finds the session of a pushed message. If there is none, nothing happens. */
    async exchangeSessionId(sought: Sought) {
      const id = sought.sessionId || this.sessionTypeNFromIdMap[keyOf(sought)] || (await askSessionId(sought));
      if (!id) return;
      if (sought.updateItem) void this.getMessageItem(id);
      sought.callback?.(id, this.sessionId);
    },

    async sendRecordItem({ id, content }: { id: Id; content: string }) {
      const reply = await messageApi.sendRecordItem({ sessionId: id, msgType: 101, content });
      if (reply.ok) void this.getMessageItem(id);
      return reply;
    },

    /** If another chat was opened meanwhile, it stays open. */
    closeChat(sessionId: Id) {
      if (this.isOpen(sessionId)) this.sessionId = '';
    },

    /** Loads the session again, and the chat if the user is looking at it. */
    async getMessageItem(sessionId: Id) {
      const chat = this.isOpen(sessionId) ? useChatRecords.held(sessionId) : undefined;
      await Promise.allSettled([this.loadSession(sessionId), chat?.loadNewRecords(sessionId)]);
    },

    async loadSession(sessionId: Id) {
      const { ok, data } = await messageApi.getMessageItem(sessionId);
      if (ok && data?.session) this.setMessageItem(this.isOpen(data.session.id) ? { ...data.session, unreadNum: 0 } : data.session);
    },

    /** Moves a session to the top of the list, with its new data. */
    setMessageItem(session: MessageSession) {
      const isSame = ({ id, sessionType }: MessageSession) => (id ? same(id, session.id) : sessionType === session.sessionType);
      const known = this.messageList.filter(isSame);
      this.messageList = [Object.assign({}, ...known, session), ...this.messageList.filter((entry) => !isSame(entry))];
    },

    setSingleUnread({ id, unreadNum }: { id?: Id; unreadNum: number }) {
      this.messageList = this.messageList.map((session) => (same(session.id, id) ? { ...session, unreadNum } : session));
    },

    setAllUnread() {
      this.messageList = this.messageList.map((session) => ({ ...session, unreadNum: 0 }));
    },
  },
});

const askSessionId = async ({ sessionType, fromId }: Sought) =>
  (await optional(messageApi.getSessionIdBySessionTypeNFromId(sessionType, fromId)))?.data?.sessionId;
