import { defineStore } from 'pinia';
import { messageApi, type Message, type MessageSession } from '@/services/message/api';
import type { Id } from '@/utils/api';

/** A message of the open chat with the card of what it is about. */
export interface ChatRecord extends Message {
  sessionId?: Id;
  block?: Record<string, unknown>;
}

interface Sought {
  sessionType?: number;
  fromId?: Id;
  sessionId?: Id;
  /** Brings the session, and the chat if it is open, up to date. */
  updateItem?: boolean;
  callback?: (sessionId: Id, openSessionId: Id) => void;
}

/** Ids come as numbers from the service and as text from page queries. */
const same = (one?: Id, other?: Id) => !!one && String(one) === String(other);

/** The user's message sessions and the records of the chat that is open. */
export const useMessage = defineStore('message', {
  state: () => ({
    /** Empty while no chat is open. */
    sessionId: '' as Id,
    messageList: [] as MessageSession[],
    /** Oldest first. */
    recordList: [] as ChatRecord[],
    /** "5-0" → the session of listings; filled by every loaded session list. */
    sessionTypeNFromIdMap: {} as Record<string, Id>,
  }),
  actions: {
    /** Finds the session that a pushed message belongs to. Without one nothing follows. */
    async exchangeSessionId({ sessionType, fromId, sessionId, updateItem, callback }: Sought) {
      const id = sessionId || this.sessionTypeNFromIdMap[`${sessionType}-${fromId || 0}`] || (await askSessionId(sessionType, fromId));
      if (!id) return;
      if (updateItem) void this.getMessageItem(id);
      callback?.(id, this.sessionId);
    },

    async getMessageItem(sessionId: Id) {
      await Promise.allSettled([this.loadSession(sessionId), same(sessionId, this.sessionId) && this.loadNewRecords(sessionId)]);
    },

    async loadSession(sessionId: Id) {
      const { ok, data } = await messageApi.getMessageItem(sessionId);
      if (!ok || !data?.session) return;
      const isOpen = same(data.session.id, this.sessionId);
      this.setMessageItem(isOpen ? { ...data.session, unreadNum: 0 } : data.session);
    },

    async loadNewRecords(sessionId: Id) {
      const maxContentId = this.recordList.at(-1)?.contentId;
      const { ok, data } = await messageApi.getMessageDetail({ sessionId, maxContentId });
      if (!ok || !data) return;
      for (const { message, table } of [...data.contents].reverse()) this.setRecordItem({ ...message, sessionId, block: table?.data });
    },

    setRecordItem(record: ChatRecord) {
      const known = this.recordList.some(({ contentId }) => same(contentId, record.contentId));
      if (same(record.sessionId, this.sessionId) && !known) this.recordList = [...this.recordList, record];
    },

    /** Puts a session on top of the list, in place of what the list had of it. */
    setMessageItem(session: MessageSession) {
      const isSame = ({ id, sessionType }: MessageSession) => (id ? same(id, session.id) : sessionType === session.sessionType);
      const known = this.messageList.filter(isSame);
      this.messageList = [Object.assign({}, ...known, session), ...this.messageList.filter((entry) => !isSame(entry))];
    },
  },
});

async function askSessionId(sessionType?: number, fromId?: Id) {
  try {
    const { ok, data } = await messageApi.getSessionIdBySessionTypeNFromId(sessionType, fromId);
    return ok ? data?.sessionId : undefined;
  } catch {
    return undefined;
  }
}
