import type { bench } from './bench';
import { uniqueName } from './files';

const retryAfter = 5000;

/** In a browser the local back office reaches the app over a socket, as the push service reaches a phone. */
export function hearBackOffice(device: NonNullable<typeof bench>) {
  const id = device.setting('pushClientId') ?? uniqueName();
  const socket = new WebSocket(`${location.origin.replace('http', 'ws')}/push/${id}`);
  // The id is set only when messages can be received, as on a phone.
  socket.onopen = () => window.device!.set('pushClientId', id);
  socket.onmessage = ({ data }) => {
    const { event, payload } = JSON.parse(data) as { event: 'push' | 'pushTapped'; payload: unknown };
    window.device!.emit(event, payload);
  };
  socket.onclose = () => setTimeout(() => hearBackOffice(device), retryAfter);
}
