import { usePage } from '@/app/page';
import { useLoad } from '@/composables/load';
import { useHousePoster } from '@/modules/housePoster';

/** Loads the listing or project in the page's query; the gallery and the preview share one load. */
export function usePosterLoad(then?: () => void) {
  const { houseId = '', bizType } = usePage<'houseId' | 'bizType'>().query;
  const subject = { houseId, bizType };
  const store = useHousePoster(subject);
  const load = useLoad(async () => houseId && store.load(subject), { then });
  return { load, subject, store };
}
