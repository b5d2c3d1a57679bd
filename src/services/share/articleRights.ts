import { $toast } from '@/app/toast';
import { useLoad } from '@/composables/load';
import { articleApi } from './articles';

/**
 * Resolves with whether the user has a right to the company's articles. Resolves with nothing if this could not be loaded; the
 * user has been told.
 */
export function useArticleRights() {
  const load = useLoad(articleApi.getGainInfoAuth, { quiet: true });

  return async function may(right: 'editPortalNewsContent' | 'delPortalNews') {
    if (!load.loaded) await load.reload();
    if (load.loaded) return !!load.reply?.data?.[right];
    if (load.failed) $toast(load.failed);
    return undefined;
  };
}
