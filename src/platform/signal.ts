/**
 * A source of events: `on` adds a listener and returns the function that removes it, `emit` calls all listeners. `connect` runs
 * once, when the first listener is added.
 */
export function signal<Payload = void>(connect?: (emit: (payload: Payload) => void) => void) {
  const listeners = new Set<(payload: Payload) => void>();
  let connected = false;
  function emit(payload: Payload) {
    for (const listener of [...listeners]) listener(payload);
  }
  return {
    on(listener: (payload: Payload) => void): () => void {
      listeners.add(listener);
      if (!connected) {
        connected = true;
        connect?.(emit);
      }
      return () => void listeners.delete(listener);
    },
    emit,
  };
}
