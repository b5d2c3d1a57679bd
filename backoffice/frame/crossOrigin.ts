/*
 * Lets the app on a phone call this server from its localhost origin. The hook adds the headers
 * before any handler runs and answers preflight requests itself.
 */
import type { FastifyInstance } from 'fastify';
import { appSetCookie } from './cookies';

/** The app on a phone has another origin than this server, but calls it during development. */
const phoneOrigin = /^(capacitor|https?):\/\/localhost(:\d+)?$/;

export function crossOrigin(app: FastifyInstance) {
  app.addHook('onRequest', async (request, reply) => {
    const { origin } = request.headers;
    if (!origin || !phoneOrigin.test(origin)) return;
    reply.headers({
      'access-control-allow-origin': origin,
      'access-control-expose-headers': appSetCookie,
      vary: 'origin',
    });
    // Other methods go on to their handler with the headers already set.
    if (request.method !== 'OPTIONS') return;
    return reply
      .headers({
        'access-control-allow-methods': 'GET, POST, PUT, DELETE',
        'access-control-allow-headers': request.headers['access-control-request-headers'] ?? '*',
        'access-control-max-age': '600',
      })
      .code(204)
      .send();
  });
}
