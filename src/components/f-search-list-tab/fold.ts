const cellsInRow = 4;

/** How many chips fit in so many rows, the last of which keeps some cells free; a wide chip takes two. */
export function fitting(widths: number[], rows: number, free = 0) {
  let row = 1;
  let used = 0;
  const tooMany = widths.findIndex((cells) => {
    if (used + cells > cellsInRow) {
      row += 1;
      used = 0;
    }
    used += cells;
    return row > rows || (row === rows && used > cellsInRow - free);
  });
  return tooMany < 0 ? widths.length : tooMany;
}
