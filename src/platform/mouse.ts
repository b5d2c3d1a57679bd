const touchOf: Record<string, string> = {
  pointerdown: 'touchstart',
  pointermove: 'touchmove',
  pointerup: 'touchend',
  pointercancel: 'touchcancel',
};

/** The element that a finger would touch, and where the mouse was pressed. */
let pressed: { target: EventTarget; x: number; y: number } | undefined;
/** No click follows: the movement was a swipe, or the page has handled the touch. */
let noClick = false;

function touch(type: string, target: EventTarget, { clientX, clientY, pageX, pageY }: PointerEvent) {
  const finger = { identifier: 0, target, clientX, clientY, pageX, pageY };
  const touches = type === 'touchstart' || type === 'touchmove' ? [finger] : [];
  const event = new Event(type, { bubbles: true, cancelable: true });
  target.dispatchEvent(Object.assign(event, { touches, targetTouches: touches, changedTouches: [finger] }));
  return event;
}

function moved(event: PointerEvent) {
  if (event.pointerType !== 'mouse') return;
  const type = touchOf[event.type] ?? '';
  const { target, button, clientX: x, clientY: y } = event;
  if (type === 'touchstart') {
    noClick = false;
    pressed = target && button === 0 ? { target, x, y } : undefined;
  }
  if (!pressed) return;
  const { defaultPrevented } = touch(type, pressed.target, event);
  if (defaultPrevented || Math.hypot(x - pressed.x, y - pressed.y) > 10) noClick = true;
  if (type === 'touchend' || type === 'touchcancel') pressed = undefined;
}

function clicked(event: MouseEvent) {
  // A key press clicks without a pointer.
  if (!noClick || !event.detail) return;
  event.stopPropagation();
  event.preventDefault();
}

/** In a desktop browser the mouse works like a finger: it turns wheels, swipes pictures and pulls sheets. */
export function letMouseTouch() {
  for (const type of ['pointerdown', 'pointermove', 'pointerup', 'pointercancel'] as const) addEventListener(type, moved, true);
  addEventListener('click', clicked, true);
  // Otherwise the browser would drag a picture as a file.
  addEventListener('dragstart', (event) => event.preventDefault());
}
