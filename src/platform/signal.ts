/** A source of events: `on` listens and gives back the way to stop, `emit` tells everybody who listens. */
export function signal<Payload = void>() {
  const listeners = new Set<(payload: Payload) => void>();
  return {
    on(listener: (payload: Payload) => void): () => void {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    emit(payload: Payload) {
      for (const listener of [...listeners]) listener(payload);
    },
  };
}
