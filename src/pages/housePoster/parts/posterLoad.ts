import { usePage } from '@/app/page';
import { useLoad } from '@/composables/load';
import { useHousePoster } from '@/modules/housePoster';

/**
 * Makes sure that the store tells of the page's own listing, also after a page above has shown another one.
 * `afresh` loads it even if it is there; `num` is how many photos a load puts on the poster.
 */
export function usePosterLoad({ afresh = false, num = 0 }) {
  const page = usePage<'houseId' | 'bizType'>();
  const store = useHousePoster();
  const { houseId = '' } = page.query;
  const subject = { houseId, bizType: page.query.bizType ?? (store.houseId === houseId ? store.bizType : undefined) };

  const load = useLoad(async () => {
    if (!houseId || (!afresh && store.loaded && store.holds(subject))) return;
    await store.load(subject);
    if (store.holds(subject)) store.setTempImages(num);
  });
  page.onShow(() => houseId && !store.holds(subject) && load.restart());
  return { load, subject };
}
