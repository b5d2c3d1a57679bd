import type { FastifyInstance } from 'fastify';

/** While it is silent, /api takes calls and answers none; /backup-api goes on. */
export const mainHost = { silent: false };

/** After this, in ms, a call is dropped: a browser keeps few connections open to one server. */
const patience = 5000;

export function outage(app: FastifyInstance) {
  app.addHook('onRequest', async (request, reply) => {
    if (!mainHost.silent || !request.url.startsWith('/api/')) return;
    reply.hijack();
    setTimeout(() => reply.raw.destroy(), patience).unref();
  });
}
