/** The rows that are in the document, and the height of those before and after them, in px. */
interface RowWindow {
  start: number;
  end: number;
  before: number;
  after: number;
}

/** The height of a row while no row has been measured. Later, unknown rows count with the average. */
const guess = 100;

/** Runs in every frame of a scroll, so it creates no objects that must be cleaned up later. */
function averageOf(heights: readonly number[]) {
  let sum = 0;
  let known = 0;
  for (const height of heights) {
    if (height === undefined) continue;
    sum += height;
    known++;
  }
  return known ? sum / known : guess;
}

/** The rows to draw between `from` and `to`, measured from the first row's top; no more than `most` rows. */
export function windowOf(count: number, heights: readonly number[], from: number, to: number, most = count): RowWindow {
  const average = averageOf(heights);

  const window = { start: 0, end: 0, before: 0, after: 0 };
  let bottom = 0;
  for (let row = 0; row < count; row++) {
    const height = heights[row] ?? average;
    const top = bottom;
    bottom += height;
    if (bottom <= from) {
      window.start = row + 1;
      window.before = bottom;
    } else if (top < to && row < window.start + most) window.end = row + 1;
    else window.after += height;
  }
  window.end = Math.max(window.end, window.start);
  return window;
}

/** How far below the first row's top a row begins. */
export const offsetOf = (row: number, heights: readonly number[]) => windowOf(row, heights, Infinity, Infinity).before;

/**
 * When the rows have moved, finds the visible row to which the list should scroll: the one that moved least, as a single row may
 * have moved far (for example after an edit). At the top, or if the first visible row has not moved, there is none.
 */
export function leastMoved<Row>(
  before: readonly Row[],
  after: readonly Row[],
  idOf: (row: Row) => unknown,
  { start, end }: Pick<RowWindow, 'start' | 'end'>,
) {
  const isStill = (place: number) => place < after.length && idOf(before[place]!) === idOf(after[place]!);
  if (!start || start >= end || isStill(start)) return undefined;
  const places = new Map(after.map((row, place) => [idOf(row), place]));
  // Rows without an id cannot be found again.
  places.delete(undefined);
  const moves = before.slice(start, end).flatMap((row, position) => {
    const to = places.get(idOf(row));
    return to === undefined ? [] : { from: start + position, to };
  });
  const distance = ({ from, to }: { from: number; to: number }) => Math.abs(to - from);
  const least = moves.reduce<(typeof moves)[0] | undefined>(
    (best, move) => (best && distance(best) <= distance(move) ? best : move),
    undefined,
  );
  return least && distance(least) ? least : undefined;
}
