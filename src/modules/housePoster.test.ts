/*
 * Loads the posters of two listings side by side and checks that neither store takes over or
 * clears data of the other. Replies come from a replaced request module, which answers by listing
 * id. A second load then shows that text changed by hand survives.
 */
import { expect, test, vi } from 'vitest';
import { useHousePoster } from './housePoster';

/** Listing 1 has everything but answers late; listing 2 has neither text nor photos. */
vi.mock('@/utils/request', () => ({
  requestPure: vi.fn(),
  // The path is ignored: details, images, text and code all get one reply, and each action picks
  // its own fields.
  async request(_path: string, { data }: { data: { houseId: string } }) {
    if (data.houseId === '2') return { ok: true, house: { bizType: 'rent', houseType: '商铺', district: '西湖', zone: '文三' } };
    // A timer fires after pending promise callbacks, so listing 2 is answered first.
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

test('the poster of a listing keeps its photos and texts while another one is made above it', async () => {
  const [below, above] = [useHousePoster({ houseId: '1' }), useHousePoster({ houseId: '2' })];
  await Promise.all([below.load({ houseId: '1' }), above.load({ houseId: '2' })]);
  expect(below.poster).toMatchObject({ section: '棠岸', desc: '满五', qrCode: 'code' });
  expect(below.photos).toMatchObject([{ url: 'a.jpg' }]);
  expect(above.poster).toMatchObject({ section: '西湖-文三', desc: undefined, qrCode: undefined });
  expect(above.photos).toEqual([]);

  below.updateData({ desc: '急售' });
  // The finished load is reused, so 满五 is not fetched again over 急售.
  await below.load({ houseId: '1' });
  expect(below.poster.desc).toBe('急售');
});
