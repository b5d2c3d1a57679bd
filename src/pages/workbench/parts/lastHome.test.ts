import { expect, test } from 'vitest';
import { lastHomeKey } from '@/app/memory';
import { remembered } from '@/composables/remembered';
import { setStorage } from '@/platform/storage';
import { shieldList } from '@/services/house/shieldList';
import { useGlobal } from '@/modules/global';
import { storeToken } from '@/utils/request';
import { recallHome } from './lastHome';

test('what another version of the app has stored is passed over', () => {
  // Without a token, `recallHome` returns an empty object before it reads the storage, and the
  // check below would prove nothing.
  storeToken('token');
  // There is a user but no `layout.auth`, so the entry is dropped before its user reaches the
  // global state.
  setStorage(lastHomeKey, { user: { userId: 7 }, date: new Date().toDateString(), today: {} });
  expect(recallHome()).toEqual({});

  useGlobal().updateGlobal({ user: { userId: 7 } });
  setStorage('7_房源', { 110: true });
  expect(shieldList.isShielded('房源', 110)).toBe(false);
  setStorage('7_history', '110');
  expect(remembered('history', {}).items.value).toEqual([]);
});
