const cellsInRow = 4;

/** How many chips fit into this number of rows, if `free` cells of the last row stay empty. A wide chip takes two cells. */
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
