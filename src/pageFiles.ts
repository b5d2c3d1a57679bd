import type { Component } from 'vue';
import { kitPage } from './app/pages';
import { bench } from './platform/bench';

type Loader = () => Promise<{ default: Component }>;

/** Files in a `parts` folder are used by the pages beside it and are not pages themselves. The workbench is loaded with the start. */
const loaders = import.meta.glob(['./pages/**/*.vue', '!./pages/**/parts/**', '!./pages/workbench/index.vue']) as Record<string, Loader>;

if (bench) loaders[`.${kitPage}.vue`] = () => import('./kit/index.vue');

export const fetchPage = (path: string) => (loaders[`.${path}.vue`] ?? (() => import('./app/PageMissing.vue')))();

export const fetchListingBlocks = () => import('./pages/houseDetails/parts/HouseBlocks.vue');
