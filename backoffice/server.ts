import { existsSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import fastify, { type FastifyInstance } from 'fastify';
import type { DevOptions } from '../build/devServer';
import { api } from './frame/api';
import { builtApp } from './frame/builtApp';
import { crossOrigin } from './frame/crossOrigin';
import { desk } from './frame/desk';
import { fileHost } from './frame/fileHost';
import { forward } from './frame/forward';
import { loadEndpoints } from './frame/load';
import { silenceHosts } from './frame/outage';
import { pushService } from './frame/push';

const root = fileURLToPath(new URL('..', import.meta.url));

export interface BackOfficeOptions {
  /** Serves the app from its sources instead of `dist/`. */
  dev?: DevOptions;
  /** A build that is served instead of `dist/`. */
  ownBuild?: string;
  /** A real service that answers /api in place of this one. */
  serviceUrl?: string;
  quiet?: boolean;
}

/** The whole local service on one port: the app, /api and its backup host, the file hosts. */
export async function createBackOffice({ dev, ownBuild, serviceUrl, quiet }: BackOfficeOptions = {}) {
  const app = fastify({
    logger: quiet ? false : { level: 'warn' },
    bodyLimit: 20 * 2 ** 20,
    forceCloseConnections: true,
  });
  crossOrigin(app);
  silenceHosts(app);
  // While somebody develops, a file that fails to load is skipped.
  const lenient = !!(dev ?? ownBuild);
  const table = await loadEndpoints(lenient);
  for (const prefix of ['/api', '/backup-api']) {
    if (serviceUrl) await app.register(forward, { prefix, serviceUrl });
    else await app.register(api, { prefix, table });
  }
  await app.register(fileHost);
  await app.register(pushService);
  if (!serviceUrl) await app.register(desk, { lenient });

  const built = ownBuild ?? `${root}dist`;
  if (dev) await serveSources(app, dev);
  else if (existsSync(built)) await app.register(builtApp, { root: built });
  return app;
}

async function serveSources(app: FastifyInstance, options: DevOptions) {
  const { createDevServer } = await import('../build/devServer');
  const vite = await createDevServer(options);
  app.addHook('onClose', () => vite.close());
  app.get('/*', (request, reply) => {
    reply.hijack();
    vite.middlewares(request.raw, reply.raw);
  });
}
