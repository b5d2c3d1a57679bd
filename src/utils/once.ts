/** The same function, closed while it runs: a second tap does nothing. */
export function once<Args extends unknown[]>(run: (...args: Args) => Promise<unknown> | undefined) {
  let running = false;
  return async (...args: Args) => {
    if (running) return;
    running = true;
    try {
      await run(...args);
    } finally {
      running = false;
    }
  };
}
