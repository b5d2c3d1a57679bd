/**
 * A source of events: `on` listens and gives back the way to stop, `emit` tells everybody who listens.
 * `connect` starts what feeds it, once, when somebody first listens.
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
