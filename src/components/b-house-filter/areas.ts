import { anyOption } from './kinds';
import type { FilterOption } from '@/composables/filter';

const homes = [50, 70, 90, 110, 130, 150];

/** The first rule that fits the chosen uses gives the bounds, in m². */
const rules: [fits: (uses: string) => boolean, bounds: number[]][] = [
  [(uses) => uses.includes('住宅'), homes],
  [(uses) => uses === '别墅', [200, 250, 300, 400, 500]],
  [(uses) => uses === '写字楼', [100, 200, 300, 500, 800, 1000, 2000]],
  [(uses) => uses === '商铺', [20, 50, 100, 200, 500]],
  [(uses) => /厂房|仓库|土地/.test(uses), [1000, 2000, 5000, 8000, 12000]],
  [(uses) => uses === '车位', [15, 30, 50]],
];

/** Ready-made sizes for some uses; the value holds both bounds, an open side empty: "50,70". */
export function createFastSelectArea(uses: string[]): FilterOption[] {
  const text = uses.join('');
  const bounds = rules.find(([fits]) => fits(text))?.[1] ?? homes;
  return [
    anyOption,
    { name: `${bounds[0]}m²以下`, value: `,${bounds[0]}` },
    ...bounds.slice(1).map((end, before) => ({ name: `${bounds[before]}~${end}m²`, value: `${bounds[before]},${end}` })),
    { name: `${bounds.at(-1)}m²以上`, value: `${bounds.at(-1)},` },
  ];
}
