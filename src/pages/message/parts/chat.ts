import { computed, ref, watch } from 'vue';
import { $toast } from '@/app/overlay';
import { usePage } from '@/app/page';
import { useLoad } from '@/composables/load';
import { useGlobal } from '@/modules/global';
import { useMessage } from '@/modules/message';
import { messageApi } from '@/services/message/api';
import { accepted, wordsOf } from '@/utils/replies';

/** One chat for as long as its page stands. Its records lie in the store, where pushes reach them. */
export function useChat(sessionId: string) {
  const page = usePage();
  const global = useGlobal();
  const store = useMessage();

  const records = computed(() => (store.isOpen(sessionId) ? store.recordList : []));
  const hasOlder = ref(true);

  /** The service marks the chat as read, even if the page closes before the reply. */
  function read() {
    store.setSingleUnread({ id: sessionId, unreadNum: 0 });
    return store.getRecordList(sessionId).finally(() => void global.initMessageUnread());
  }

  const load = useLoad(() => Promise.all([messageApi.getRecordUser(sessionId), read()]), { then: () => (hasOlder.value = true) });
  const older = useLoad(() => store.loadRecordItem(sessionId), {
    manual: true,
    quiet: true,
    then: ({ data }) => (hasOlder.value = !!data?.contents?.length),
  });

  // Another chat that stood on top has taken the store's records.
  page.onShow(() => load.loaded && !store.isOpen(sessionId) && load.reload());
  page.onUnload(() => store.closeChat(sessionId));

  // What arrives in the open chat is read too.
  const newestId = computed(() => records.value.at(-1)?.contentId);
  watch(newestId, (id) => id && global.initMessageUnread());

  const text = ref('');

  async function send() {
    const content = text.value;
    if (!content.trim()) return;
    text.value = '';
    try {
      accepted(await store.sendRecordItem({ id: sessionId, content }));
    } catch (failure) {
      text.value ||= content;
      $toast(wordsOf(failure, '发送失败，请重试'));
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
