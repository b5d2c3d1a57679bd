/*
 * Serves the built app, with scripts and styles gzipped for browsers that accept it. A file
 * directly under /assets takes the route below, which compresses it on first use and keeps the
 * bytes in memory. Other paths go to the static plugin.
 */
import { readFile } from 'node:fs/promises';
import { basename, extname, join } from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';
import serveStatic from '@fastify/static';
import type { FastifyInstance } from 'fastify';

const compressible: Record<string, string | undefined> = { '.js': 'text/javascript', '.css': 'text/css' };

/** The built app. The names of files under /assets change with their content, so a browser may keep these files forever. */
export async function builtApp(app: FastifyInstance, { root }: { root: string }) {
  await app.register(serveStatic, { root });
  const assets = join(root, 'assets');
  const compressed = new Map<string, Buffer>();

  app.get<{ Params: { name: string } }>('/assets/:name', async ({ params, headers }, reply) => {
    // An encoded slash arrives here decoded. Only what follows the last one is kept, so "x/y.js"
    // becomes "y.js".
    const name = basename(params.name);
    const type = compressible[extname(name)];
    // Needed on the plain and the gzipped reply alike, so that a shared cache keeps the two forms
    // apart.
    reply.header('vary', 'accept-encoding');
    if (!type || !/\bgzip\b/.test(headers['accept-encoding'] ?? '')) return reply.sendFile(name, assets, { maxAge: '1y', immutable: true });
    // A failed read gives undefined and ends in a 404. Nothing is stored then, so the next request
    // tries the disk again.
    const bytes = compressed.get(name) ?? (await readFile(join(assets, name)).then(promisify(gzip), () => undefined));
    if (!bytes) return reply.code(404).send();
    compressed.set(name, bytes);
    return reply
      .type(`${type}; charset=utf-8`)
      .headers({ 'content-encoding': 'gzip', 'cache-control': 'public, max-age=31536000, immutable' })
      .send(bytes);
  });
}
