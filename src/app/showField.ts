/** So much of a long text, in px, is enough. */
const longest = 150;

const scrolls = (element: Element) =>
  element.scrollHeight > element.clientHeight && /auto|scroll/.test(getComputedStyle(element).overflowY);
const box = (element: Element) => element.getBoundingClientRect();

/**
 * Scrolls the field in which the user writes above the keyboard, and above a bottom bar that lies over the content. Chromium does
 * the former by itself when the keyboard makes the view smaller, but an iPhone doesn't.
 */
export function showField() {
  const field = document.activeElement;
  if (!field?.matches('input, textarea')) return;
  let frame = field.parentElement;
  while (frame && !scrolls(frame)) frame = frame.parentElement;
  if (!frame) return;
  // Bars without a height belong to closed menus.
  const bars = [...frame.querySelectorAll('.bottom-bar')].filter((bar) => bar.clientHeight && !bar.contains(field));
  const end = Math.min(box(frame).bottom, ...bars.map((bar) => box(bar).top));
  const { top, bottom } = box(field);
  const hidden = Math.min(bottom, top + longest) - end;
  if (hidden > 0) frame.scrollTop += Math.ceil(hidden);
}
