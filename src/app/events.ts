import { onScopeDispose } from 'vue';
import { signal } from '@/platform/signal';
import type { Listener } from './pageEvents';

/** App-wide events, for pages that don't know each other, and what each carries. An area adds its own in `pages/<area>/events.ts`. */
export interface AppEvents {
  /** The debug console is switched off. */
  Kxhide: void;
}

type Name = keyof AppEvents;

const events = signal<{ name: Name; data: unknown }>();

export function emitApp<Event extends Name>(
  name: Event,
  ...[data]: undefined extends AppEvents[Event] ? [data?: AppEvents[Event]] : [data: AppEvents[Event]]
) {
  events.emit({ name, data });
}

/** Listens as long as the component lives; other listeners are left alone. */
export function useAppEvent<Event extends Name>(name: Event, run: Listener<AppEvents[Event]>) {
  onScopeDispose(
    events.on((event) => {
      if (event.name === name) run(event.data as AppEvents[Event]);
    }),
  );
}
