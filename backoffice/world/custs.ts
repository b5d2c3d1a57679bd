/*
 * Holds three home buyers of company 1 in a table keyed by custId, with the wishes of each as free
 * text in remark.
 */
import { table } from '../frame/table';

/** Somebody who looks for a home. */
export interface Cust {
  custId: number;
  corpId: number;
  custName: string;
  bizType: 'buy' | 'findRent';
  /** What they look for. */
  remark: string;
}

export const custs = table<Cust>('custId', () => [
  { custId: 1, corpId: 1, custName: '周先生', bizType: 'buy', remark: '三室，南向，预算500万以内，考虑学区' },
  { custId: 2, corpId: 1, custName: '吴女士', bizType: 'buy', remark: '两室，近地铁，首次置业' },
  { custId: 3, corpId: 1, custName: '郑先生', bizType: 'buy', remark: '置换，四室，看重小区环境' },
]);
