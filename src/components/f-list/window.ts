/** The rows that stand in the document, and the room that those before and after them take, in px. */
interface RowWindow {
  start: number;
  end: number;
  before: number;
  after: number;
}

/** Rows never shown are taken to be as high as the others on average. */
const guess = 100;

/** Runs at every frame of a scroll, so it leaves nothing behind for the collector. */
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

/** What must stand between `from` and `to`, measured from the first row's top; rows from `limit` on don't stand yet. */
export function windowOf(count: number, heights: readonly number[], from: number, to: number, limit = count): RowWindow {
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
    } else if (top < to && row < limit) window.end = row + 1;
    else window.after += height;
  }
  window.end = Math.max(window.end, window.start);
  return window;
}
