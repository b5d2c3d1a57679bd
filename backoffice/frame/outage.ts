import type { FastifyInstance } from 'fastify';

/** The API host that takes calls and answers none, while the other one goes on. */
export const outage = { silentHost: '' as '' | '/api' | '/backup-api' };

/** After this, in ms, a call is dropped: a browser keeps few connections open to one server. */
const patience = 5000;

export function silenceHosts(app: FastifyInstance) {
  app.addHook('onRequest', async (request, reply) => {
    if (!outage.silentHost || !request.url.startsWith(`${outage.silentHost}/`)) return;
    reply.hijack();
    setTimeout(() => reply.raw.destroy(), patience).unref();
  });
}
