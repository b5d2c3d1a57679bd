import type { Range } from '@/composables/filter';

export const isGiven = ({ begin, end, chosen }: Range) => !!(begin || end || chosen.length);

/** "3 项" if three of the conditions are true; empty if none is. */
export function countText(conditions: unknown[]) {
  const count = conditions.filter(Boolean).length;
  return count ? `${count} 项` : '';
}
