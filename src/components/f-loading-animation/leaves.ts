/** The leaves appear one after the other, beginning at the top. */
const order = [4, 3, 2, 1, 0, 7, 6, 5];

/** The opacity of the eight leaves during a pull; at 1 all of them are visible. */
export function leafOpacities(progress: number) {
  const shown = progress * order.length;
  return order.map((_, leaf) => Math.round(Math.min(1, Math.max(0, shown - order.indexOf(leaf))) * 100) / 100);
}

/** Degrees by which a pull beyond the end winds the wheel backwards. */
export const turnBack = (progress: number) => Math.min(0, -Math.round(3 * (progress * 100 - 100)));
