import { createPinia, setActivePinia } from 'pinia';
import { expect, test, vi } from 'vitest';
import { useHousePoster } from './housePoster';

/** Listing 1 has everything but answers late; listing 2 has neither text nor photos. */
vi.mock('@/utils/request', () => ({
  requestPure: vi.fn(),
  async request(_path: string, { data }: { data: { houseId: string } }) {
    if (data.houseId === '2') return { ok: true, house: { bizType: 'rent', houseType: '商铺', district: '西湖', zone: '文三' } };
    await new Promise((resolve) => setTimeout(resolve));
    return {
      ok: true,
      house: { bizType: 'sell', section: '棠岸' },
      data: { portalDesc: '满五' },
      indoorImg: [{ url: 'a.jpg' }],
      qrCode: 'code',
    };
  },
}));

test.each([true, false])('a poster carries nothing of the listing before it (which has arrived: %s)', async (arrived) => {
  setActivePinia(createPinia());
  const store = useHousePoster();
  const first = store.load({ houseId: '1' });
  if (arrived) await first;
  await Promise.all([first, store.load({ houseId: '2' })]);
  store.setTempImages(3);
  expect(store.poster).toMatchObject({ section: '西湖-文三', desc: undefined, qrCode: undefined, tempImages: [] });
});
