import { computed, ref, watch } from 'vue';
import { $toast } from '@/app/overlay';
import { usePage } from '@/app/page';
import { useLoad } from '@/composables/load';
import { useGlobal } from '@/modules/global';
import { useChatRecords, useMessage } from '@/modules/message';
import { messageApi } from '@/services/message/api';
import { accepted, failureText } from '@/utils/replies';

/** One chat, while its page is open. Its records are in the store, so that push messages can change them. */
export function useChat(sessionId: string) {
  const page = usePage();
  const global = useGlobal();
  const store = useMessage();
  const chat = useChatRecords(sessionId);
  const records = computed(() => chat.recordList);
  const hasOlder = ref(true);

  const clearCount = () => store.setSingleUnread({ id: sessionId, unreadNum: 0 });

  /**
   * The service marks the chat as read, even if the page closes before the reply. The list may have loaded the old count meanwhile,
   * so it is cleared again.
   */
  async function read() {
    clearCount();
    try {
      const reply = await chat.getRecordList(sessionId);
      clearCount();
      return reply;
    } finally {
      void global.initMessageUnread();
    }
  }

  const load = useLoad(() => Promise.all([messageApi.getRecordUser(sessionId), read()]), { then: () => (hasOlder.value = true) });
  const older = useLoad(() => chat.loadRecordItem(sessionId), {
    manual: true,
    quiet: true,
    then: ({ data }) => (hasOlder.value = !!data?.contents?.length),
  });

  // Messages that come while the chat is covered stay unread until the user comes back.
  page.onShow(() => {
    store.sessionId = sessionId;
    if (load.loaded) void store.getMessageItem(sessionId);
  });
  const leave = () => store.closeChat(sessionId);
  page.onHide(leave);
  page.onUnload(leave);

  // New messages in the open chat count as read.
  const newestId = computed(() => records.value.at(-1)?.contentId);
  watch(newestId, (id) => {
    if (id) global.initMessageUnread();
  });

  const text = computed({
    get: () => store.drafts[sessionId] ?? '',
    set: (written) => (store.drafts[sessionId] = written),
  });

  async function send() {
    const content = text.value;
    if (!content.trim()) return;
    text.value = '';
    try {
      accepted(await store.sendRecordItem({ id: sessionId, content }));
    } catch (failure) {
      // The user may have begun the next message.
      text.value = content + text.value;
      $toast(failureText(failure, '发送失败，请重试'));
    }
  }

  return {
    load,
    visitor: computed(() => load.reply?.[0].data?.from ?? {}),
    agent: computed(() => load.reply?.[0].data?.to ?? {}),
    records,
    newestId,
    older,
    loadOlder: () => hasOlder.value && records.value.length && !older.loading && older.reload(),
    text,
    send,
  };
}
