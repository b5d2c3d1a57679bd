import { $toast } from '@/app/toast';
import { useLoad } from '@/composables/load';
import { articleApi } from './articles';

/** Answers whether the user has a right to the company's articles, or nothing when that cannot be learnt: the user has been told. */
export function useArticleRights() {
  const load = useLoad(articleApi.getGainInfoAuth, { quiet: true });

  return async function may(right: 'editPortalNewsContent' | 'delPortalNews') {
    if (!load.loaded) await load.reload();
    if (load.loaded) return !!load.reply?.data?.[right];
    if (load.failed) $toast(load.failed);
    return undefined;
  };
}
