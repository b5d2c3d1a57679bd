import { directionOf, keepsFinger, placeOf, type Place } from '@/utils/drag';

/** A sheet closes when the finger leaves it beyond this part of its height, or with more than this speed in px per ms. */
const farEnough = 0.3;
const fastEnough = 0.5;

/**
 * Lets a sheet follow a finger that pulls it down; it goes back up unless `close` resolves with true. It changes the style
 * directly, so that the content isn't drawn again.
 */
export function useDragDown(allowed: () => boolean, close: () => Promise<boolean>) {
  let start: Place | undefined;
  let dragging = false;
  let last = { y: 0, time: 0, speed: 0 };

  const move = (panel: HTMLElement, distance: number) => {
    panel.style.translate = distance ? `0 ${distance}px` : '';
    panel.parentElement!.style.setProperty('--pulled', String(distance / panel.offsetHeight));
  };

  function letGo(event: TouchEvent) {
    if (!dragging) return;
    dragging = false;
    const panel = event.currentTarget as HTMLElement;
    const isFar = last.y - start!.y > panel.offsetHeight * farEnough;
    panel.style.transition = '';
    // A finger that is still there doesn't pull the sheet again.
    start = undefined;
    const closing = event.type === 'touchend' && (isFar || last.speed > fastEnough) ? close() : Promise.resolve(false);
    void closing.then((closed) => closed || move(panel, 0));
  }

  return {
    touchstart({ touches, timeStamp }: TouchEvent) {
      // The sheet goes on following the first finger.
      if (dragging && touches.length > 1) return;
      const finger = placeOf(touches[0]!);
      start = allowed() && touches.length === 1 ? finger : undefined;
      dragging = false;
      last = { y: finger.y, time: timeStamp, speed: 0 };
    },
    touchmove(event: TouchEvent) {
      if (!start) return;
      const panel = event.currentTarget as HTMLElement;
      const finger = placeOf(event.touches[0]!);
      if (!dragging) {
        const direction = directionOf(start, finger);
        if (!direction) return;
        dragging = direction === 'down' && !event.defaultPrevented && !keepsFinger(event.target, panel.parentElement);
        if (!dragging) {
          start = undefined;
          return;
        }
        panel.style.transition = 'none';
      }
      event.preventDefault();
      const { y } = finger;
      last = { y, time: event.timeStamp, speed: (y - last.y) / Math.max(event.timeStamp - last.time, 1) };
      move(panel, Math.max(0, y - start.y));
    },
    touchend: letGo,
    touchcancel: letGo,
  };
}
