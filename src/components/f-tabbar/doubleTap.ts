const gap = 300;

/** Each tab page has its own bar, so the last tap is stored here for all of them. */
let lastTab = '';
let timer: ReturnType<typeof setTimeout>;

/** Answers whether the same tab was tapped a moment ago. */
export function isDoubleTap(tab: string) {
  if (tab === lastTab) return true;
  lastTab = tab;
  clearTimeout(timer);
  timer = setTimeout(() => (lastTab = ''), gap);
  return false;
}
