import { relaunch } from '@/app/stack';

/** Closes all pages and opens the listings tab, which searches for this estate. */
export const showListingsOf = (sectionName: string | undefined, bizType: 'sell' | 'rent') =>
  relaunch('/pages/houseList/index', { sectionName, bizType, from: '楼盘字典' });
