/** Moves a strip that is wider than the screen along with its tabs, so that the chosen one is always seen. */
export function showTab(strip: Element | null, position: number, count: number) {
  if (!strip || position < 0 || count < 2) return;
  strip.scrollTo({ left: ((strip.scrollWidth - strip.clientWidth) * position) / (count - 1), behavior: 'smooth' });
}
