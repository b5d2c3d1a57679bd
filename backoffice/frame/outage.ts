import type { FastifyInstance } from 'fastify';

/** This API host accepts calls but never answers, while the other host works. */
export const outage = { silentHost: '' as '' | '/api' | '/backup-api' };

/** In ms. Then the call is dropped, because a browser opens only a few connections to one server. */
const patience = 5000;

export function silenceHosts(app: FastifyInstance) {
  app.addHook('onRequest', async (request, reply) => {
    if (!outage.silentHost || !request.url.startsWith(`${outage.silentHost}/`)) return;
    reply.hijack();
    setTimeout(() => reply.raw.destroy(), patience).unref();
  });
}
