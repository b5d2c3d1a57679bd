import type { Component } from 'vue';
import { bench } from '@/platform/bench';
import { kitPage } from './pages';

type Loader = () => Promise<{ default: Component }>;

/** What only one page uses lies in a folder `parts` beside it. */
const loaders = import.meta.glob(['../pages/**/*.vue', '!../pages/**/parts/**']) as Record<string, Loader>;

if (bench) loaders[`..${kitPage}.vue`] = () => import('../kit/index.vue');

const loaded = new Map<string, Component>();

export const loadedPage = (path: string) => loaded.get(path);

export async function loadPage(path: string) {
  const loader = loaders[`..${path}.vue`] ?? (() => import('./PageMissing.vue'));
  const page = (await loader()).default;
  loaded.set(path, page);
  return page;
}
