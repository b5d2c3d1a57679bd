/** A finger that has moved less than this, in px, may still be tapping. */
const slop = 6;

/** Where a finger has gone since it came down; a drag keeps its first direction. */
export function directionOf(start: Touch, now: Touch) {
  const right = now.clientX - start.clientX;
  const down = now.clientY - start.clientY;
  if (Math.hypot(right, down) < slop) return undefined;
  if (Math.abs(right) >= Math.abs(down)) return right > 0 ? 'right' : 'left';
  return down > 0 ? 'down' : 'up';
}

/** Something between the touched element and `outer` has been scrolled, or turns or draws by itself, and so keeps the finger. */
export function keepsFinger(touched: EventTarget | null, outer: Element | null) {
  for (let at = touched as Element | null; at && at !== outer; at = at.parentElement) {
    if (at.scrollTop > 0 || getComputedStyle(at).touchAction === 'none') return true;
  }
  return false;
}
