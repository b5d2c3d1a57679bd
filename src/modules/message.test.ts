/*
 * Checks how the session list and the records of an open chat change when pushed messages make
 * them load again. The service is replaced by spies with prepared pages. `sessionId` in the
 * session store decides whether a push also loads chat records and whether the session counts as
 * read.
 */
import { createPinia, setActivePinia } from 'pinia';
import { beforeEach, expect, it, vi } from 'vitest';
import { messageApi } from '@/services/message/api';
import { useChatRecords, useMessage } from './message';

beforeEach(() => void setActivePinia(createPinia()));

const ok = <Data>(data: Data) => ({ ok: true, code: 1, msg: '', data });
/**
 * Ids are given newest first, the order in which the store expects a page before it reverses it.
 */
const page = (...contentIds: number[]) => ok({ contents: contentIds.map((contentId) => ({ message: { contentId } })) });

it('shows each record of the open chat once when pushes overlap, and keeps its session read', async () => {
  vi.spyOn(messageApi, 'getMessageDetail').mockResolvedValueOnce(page(2, 1)).mockResolvedValueOnce(page(3)).mockResolvedValue(page(4, 3));
  vi.spyOn(messageApi, 'getMessageItem').mockResolvedValue(ok({ session: { id: 7, sessionType: 2, unreadNum: 2 } }));
  const [store, chat] = [useMessage(), useChatRecords('7')];
  // Text here and the number 7 below: ids are compared as text.
  store.sessionId = '7';
  await chat.getRecordList('7');
  // Both loads start from record 2 and get 3 and 4, 3. The repeated 3 is skipped.
  await Promise.all([store.getMessageItem(7), store.getMessageItem(7)]);
  expect(chat.recordList.map(({ contentId }) => contentId)).toEqual([1, 2, 3, 4]);
  expect(store.messageList).toEqual([{ id: 7, sessionType: 2, unreadNum: 0 }]);

  // While the chat is covered, its records stay, and the service is not told that the new message was read.
  store.closeChat('7');
  await store.getMessageItem(7);
  expect(chat.recordList).toHaveLength(4);
  // One call for the first page and two for the overlapping pushes; the covered chat adds none.
  expect(messageApi.getMessageDetail).toHaveBeenCalledTimes(3);
  expect(store.messageList).toMatchObject([{ unreadNum: 2 }]);
});

it('puts a pushed session in the place of its empty kind, on top; a reply without one adds no row', async () => {
  // The row without an id stands for its kind, so it is matched by `sessionType` 5 and replaced by
  // session 9.
  vi.spyOn(messageApi, 'getMessageList').mockResolvedValue(ok({ sessions: [{ id: 1, sessionType: 3 }, { sessionType: 5 }] }));
  vi.spyOn(messageApi, 'getMessageItem')
    .mockResolvedValueOnce(ok({ session: { id: 9, sessionType: 5 } }))
    .mockResolvedValueOnce(ok({}));
  const store = useMessage();
  await store.getMessageList();
  await store.getMessageItem(9);
  await store.getMessageItem(10);
  expect(store.messageList.map(({ id }) => id)).toEqual([9, 1]);
});
