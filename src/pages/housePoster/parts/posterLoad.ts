import { usePage } from '@/app/page';
import { useLoad } from '@/composables/load';
import { useHousePoster } from '@/modules/housePoster';

/** The listing or project of the page's query; gallery and preview share one load of it. */
export function usePosterLoad(then?: () => void) {
  const { houseId = '', bizType } = usePage<'houseId' | 'bizType'>().query;
  const subject = { houseId, bizType };
  const store = useHousePoster(subject);
  const load = useLoad(async () => houseId && store.load(subject), { then });
  return { load, subject, store };
}
