/** A tap belongs to the one before if it comes within this time, in ms, and within this distance, in px. */
const soon = 500;
const near = 22;

let last = { time: -soon, x: 0, y: 0 };

/**
 * An element with `data-removes` removes something, and what follows moves to its place: the next row, or the button that answers
 * the question. So after a tap on it, the next taps of a double tap do nothing.
 */
export function stopDoubleTap(event: MouseEvent) {
  const { timeStamp: time, clientX: x, clientY: y, detail } = event;
  // A key press clicks without a finger.
  if (!detail) return;
  const isRepeated = time - last.time < soon && Math.hypot(x - last.x, y - last.y) < near;
  if (isRepeated) {
    event.preventDefault();
    event.stopPropagation();
  } else if ((event.target as Element).closest('[data-removes]')) {
    last = { time, x, y };
  }
}
