import type { Range } from '@/composables/filter';

export const isGiven = ({ begin, end, chosen }: Range) => !!(begin || end || chosen.length);

/** "3 项" for three conditions that hold; empty for none. */
export function countText(conditions: unknown[]) {
  const count = conditions.filter(Boolean).length;
  return count ? `${count} 项` : '';
}
