import { onScopeDispose } from 'vue';
import { signal } from '@/platform/signal';

interface AppEvent {
  name: string;
  data?: unknown;
}

const events = signal<AppEvent>();

/** App-wide events, such as "refreshSignList": for pages that don't know each other. */
export const emitApp = (name: string, data?: unknown) => events.emit({ name, data });

/** Listens as long as the component lives; other listeners are left alone. */
export function useAppEvent<Data = void>(name: string, run: (data: Data) => void) {
  onScopeDispose(events.on((event) => event.name === name && run(event.data as Data)));
}
