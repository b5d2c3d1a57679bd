/** Beyond this part of its height, or faster than this many px a ms, a sheet that is let go closes. */
const farEnough = 0.3;
const fastEnough = 0.5;

/** What has been scrolled, or turns or draws by itself under the finger, keeps it. */
function keepsFinger(element: Element | null, panel: Element) {
  for (let at = element; at && at !== panel.parentElement; at = at.parentElement) {
    if (at.scrollTop > 0 || getComputedStyle(at).touchAction === 'none') return true;
  }
  return false;
}

/**
 * Lets a sheet follow a finger that pulls it down; it goes back up unless `close` resolves with true.
 * Written to the style directly, so that its content isn't drawn again.
 */
export function useDragDown(allowed: () => boolean, close: () => Promise<boolean>) {
  let start: Touch | undefined;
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
    const isFar = last.y - start!.clientY > panel.offsetHeight * farEnough;
    panel.style.transition = '';
    const closing = event.type === 'touchend' && (isFar || last.speed > fastEnough) ? close() : Promise.resolve(false);
    void closing.then((closed) => closed || move(panel, 0));
  }

  return {
    touchstart({ touches, timeStamp }: TouchEvent) {
      start = allowed() && touches.length === 1 ? touches[0] : undefined;
      dragging = false;
      last = { y: touches[0]!.clientY, time: timeStamp, speed: 0 };
    },
    touchmove(event: TouchEvent) {
      if (!start) return;
      const panel = event.currentTarget as HTMLElement;
      const { clientX, clientY } = event.touches[0]!;
      const down = clientY - start.clientY;
      if (!dragging) {
        if (Math.hypot(down, clientX - start.clientX) < 6) return;
        dragging = down > Math.abs(clientX - start.clientX) && !event.defaultPrevented && !keepsFinger(event.target as Element, panel);
        if (!dragging) return (start = undefined);
        panel.style.transition = 'none';
      }
      event.preventDefault();
      last = { y: clientY, time: event.timeStamp, speed: (clientY - last.y) / Math.max(event.timeStamp - last.time, 1) };
      move(panel, Math.max(0, down));
      return undefined;
    },
    touchend: letGo,
    touchcancel: letGo,
  };
}
