/** A place on the screen, in px. */
export interface Place {
  x: number;
  y: number;
}

/** The place of a finger now. An iPhone changes the `Touch` while the finger moves, so nobody may keep the `Touch` itself. */
export const placeOf = ({ clientX, clientY }: Touch): Place => ({ x: clientX, y: clientY });

/** A finger that has moved less than this, in px, may still be tapping. */
const slop = 6;

/** The direction in which a finger has moved since it touched the screen. A drag keeps its first direction. */
export function directionOf(start: Place, now: Place) {
  const right = now.x - start.x;
  const down = now.y - start.y;
  if (Math.hypot(right, down) < slop) return undefined;
  if (Math.abs(right) >= Math.abs(down)) return right > 0 ? 'right' : 'left';
  return down > 0 ? 'down' : 'up';
}

/**
 * Whether an element between the touched one and `outer` uses the drag itself: because it has been scrolled, is a wheel, or is
 * drawn on.
 */
export function keepsFinger(touched: EventTarget | null, outer: Element | null) {
  for (let at = touched as Element | null; at && at !== outer; at = at.parentElement) {
    if (at.scrollTop > 0 || getComputedStyle(at).touchAction === 'none') return true;
  }
  return false;
}
