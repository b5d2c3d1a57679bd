/** The same function, but a call does nothing while an earlier one is running, such as after a second tap. */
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
