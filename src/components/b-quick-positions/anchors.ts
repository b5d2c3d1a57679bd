/** Distance of the last anchor from the end, in px. */
const reserve = 10;

/**
 * For each block, the scroll offset from which it counts as the one being read. `limit` is the largest offset of the page. Blocks
 * that start below it share the remaining distance evenly, so that each of them can be marked.
 */
export function anchorsOf(tops: number[], limit: number) {
  const anchors = tops.map((top, position) => (position ? top : 0));
  const firstBeyond = anchors.findIndex((anchor) => anchor >= limit);
  if (firstBeyond < 1) return anchors;
  const base = anchors[firstBeyond - 1]!;
  const step = Math.max(0, limit - reserve - base) / (anchors.length - firstBeyond);
  return anchors.map((anchor, position) => Math.floor(position < firstBeyond ? anchor : base + step * (position - firstBeyond + 1)));
}

/** The last block whose anchor has been passed. */
export const markedAt = (anchors: number[], offset: number) =>
  Math.max(
    0,
    anchors.findLastIndex((anchor) => anchor < offset),
  );
