import { usePage } from '@/app/page';
import { useLoad } from '@/composables/load';
import { useHousePoster } from '@/modules/housePoster';

/** `afresh` loads the listing even if it is there; `num` is how many photos a load puts on the poster. */
export function usePosterLoad({ afresh = false, num = 0 }) {
  const { houseId = '', bizType } = usePage<'houseId' | 'bizType'>().query;
  const subject = { houseId, bizType };
  const store = useHousePoster(subject);

  const load = useLoad(async () => {
    if (!houseId || (!afresh && store.loaded)) return;
    await store.load(subject);
    store.setTempImages(num);
  });
  return { load, subject, store };
}
