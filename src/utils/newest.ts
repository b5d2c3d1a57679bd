/** Marks each call of a kind, so that the reply to an older call can be recognised and ignored. */
export function newest() {
  let last = 0;
  return {
    /** Returns a function that tells whether this call is still the newest. */
    start() {
      const own = ++last;
      return () => own === last;
    },
    /** After this, no running call is the newest. */
    drop: () => void last++,
  };
}
