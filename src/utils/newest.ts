/** Marks each call of a kind, so that a reply to an older one can be told and dropped. */
export function newest() {
  let last = 0;
  return {
    /** Answers whether this call is still the newest. */
    start() {
      const own = ++last;
      return () => own === last;
    },
    /** Makes every running call an older one. */
    drop: () => void last++,
  };
}
