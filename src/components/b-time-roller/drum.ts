/** Height of a row, in px. */
export const rowHeight = 30;
export const radius = 85;

function fitAngle() {
  const chord = (Math.acos((2 * radius ** 2 - rowHeight ** 2) / (2 * radius ** 2)) * 180) / Math.PI;
  let angle = Math.round(chord);
  while (360 % angle) angle++;
  return angle;
}

/** The angle between two rows, in degrees. It is large enough for a row, and a whole number of rows fits around the drum. */
export const rowAngle = fitAngle();

const frame = 1000 / 60;
/** How much speed is lost in each frame, in px per ms. */
const friction = 0.05;

export const nearestRow = (offset: number) => Math.round(offset / rowHeight);

/** Where the drum stops if the finger leaves it at `offset` with this velocity, in px per ms. */
export function restOf(offset: number, velocity: number) {
  let rest = offset;
  for (let speed = Math.abs(velocity); speed > 0; speed -= friction) rest += Math.sign(velocity) * (speed - friction / 2) * frame;
  return nearestRow(rest) * rowHeight;
}

/** The drum has no end: after the last value comes the first. */
export const valueAt = (values: string[], row: number) => values[((row % values.length) + values.length) % values.length]!;
