import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { join, normalize } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { FastifyInstance } from 'fastify';
import { renderPicture } from '../../build/pictures';
import { storedFile } from './uploads';

const pictures = fileURLToPath(new URL('../../pictures', import.meta.url));
const rendered = new Map<string, Buffer>();

/** The file host under /files and its short name /f: pictures by path, drawn from `pictures/`, and uploads. */
export async function fileHost(app: FastifyInstance) {
  for (const prefix of ['/files', '/f']) {
    app.get(`${prefix}/*`, async (request, reply) => {
      const path = normalize(`/${(request.params as { '*': string })['*']}`);
      const upload = storedFile(path);
      if (upload) return reply.type(upload.type).send(upload.bytes);
      if (path.startsWith('/missing/')) return reply.code(404).send();
      return reply
        .type('image/png')
        .header('cache-control', 'max-age=3600')
        .send(await picture(path));
    });
  }
}

async function picture(path: string) {
  const known = rendered.get(path);
  if (known) return known;
  const source = join(pictures, path.replace(/\.\w+$/, '.svg'));
  const png = renderPicture(existsSync(source) ? await readFile(source, 'utf8') : placeholder);
  rendered.set(path, png);
  return png;
}

const placeholder =
  '<svg xmlns="http://www.w3.org/2000/svg" width="240" height="160"><rect width="240" height="160" fill="#F0F1F3"/></svg>';
