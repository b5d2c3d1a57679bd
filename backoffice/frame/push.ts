import websocket from '@fastify/websocket';
import type { FastifyInstance } from 'fastify';
import type { WebSocket } from 'ws';
import { staff, type Staff } from '../world/staff/staff';

/** The browsers that listen, by the push client id that the app binds to its user. */
const listening = new Map<string, WebSocket>();

export async function pushService(app: FastifyInstance) {
  await app.register(websocket);
  app.get<{ Params: { cid: string } }>('/push/:cid', { websocket: true }, (socket, { params: { cid } }) => {
    listening.set(cid, socket);
    socket.on('close', () => listening.get(cid) === socket && listening.delete(cid));
  });
}

/** Sends an event to the phone on which the user signed in last; "pushTapped" as if the user had tapped its notification. */
export function push(user: Staff, payload: object, event: 'push' | 'pushTapped' = 'push') {
  const socket = listening.get(staff.get(user.userId)?.cid ?? '');
  const eventTimestamp = Math.floor(Date.now() / 1000);
  socket?.send(JSON.stringify({ event, payload: { eventTimestamp, ...payload } }));
  return !!socket;
}
