import { isNotEmpty } from './emptiness';

/** "80-120㎡", "80㎡以上" or "120㎡以下"; empty without bounds. */
export function rangeText(begin: unknown, end: unknown, unit: string) {
  if (isNotEmpty(begin) && isNotEmpty(end)) return `${begin}-${end}${unit}`;
  if (isNotEmpty(begin)) return `${begin}${unit}以上`;
  return isNotEmpty(end) ? `${end}${unit}以下` : '';
}
