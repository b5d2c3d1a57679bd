/*
 * Adds the events of the lead-gaining pages to the shared map: what the share and template pages
 * are given at the start, and what pages answer to their opener.
 */
import type { Article, ParsedArticle } from '@/services/share/articles';
import type { Id } from '@/utils/api';

/**
 * For pages that only tell their opener to load again, without data.
 */
type Refreshes = { answers: { refresh: void } };

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/gainInformation/houseBatch/index': { answers: { onSelect: number } };
    '/pages/gainInformation/infoDetail/index': Refreshes;
    '/pages/gainInformation/infoReprint/index': Refreshes;
    '/pages/gainInformation/infoShare/index': { gets: { init: { infoDetail: Article; articleId?: Id } } };
    '/pages/gainInformation/infoTemp/index': Refreshes & { gets: { init: ParsedArticle } };
  }
}
