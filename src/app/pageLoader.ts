import type { Component } from 'vue';
import Workbench from '@/pages/workbench/index.vue';
import { entryPage } from './pages';

/** The table of all other pages grows with the app, so it is not loaded at the start. */
const pageFiles = () => import('@/pageFiles');

const loaded = new Map<string, Component>([[entryPage, Workbench]]);

export const loadedPage = (path: string) => loaded.get(path);

export async function loadPage(path: string) {
  const page = loaded.get(path) ?? (await (await pageFiles()).fetchPage(path)).default;
  loaded.set(path, page);
  return page;
}

/** Loads the pages that are opened most. A page that fails here is loaded again when it is opened. */
export const loadAhead = () =>
  Promise.allSettled([
    loadPage('/pages/houseList/index'),
    loadPage('/pages/houseDetails/index'),
    pageFiles().then(({ fetchListingBlocks }) => fetchListingBlocks()),
  ]);
