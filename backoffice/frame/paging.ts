import type { Fields } from './endpoints';

/** One page of a list, as the fields `current` (from 1) and `size` ask for it. */
export function pageOf<Row>(rows: Row[], { current, size }: Fields) {
  const page = Math.max(1, Number(current) || 1);
  const length = Math.min(1000, Math.max(1, Number(size) || 10));
  return { records: rows.slice((page - 1) * length, page * length), total: rows.length, current: page, size: length };
}
