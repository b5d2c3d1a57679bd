import { normalize } from 'node:path';
import type { FastifyInstance } from 'fastify';
import { pictureAt } from './pictures';
import { storedFile } from './uploads';

/** The file host under /files and, by its short name, /f: uploads as they came, pictures drawn at the size asked for. */
export async function fileHost(app: FastifyInstance) {
  for (const prefix of ['/files', '/f']) {
    app.get(`${prefix}/*`, async (request, reply) => {
      const path = normalize(`/${(request.params as { '*': string })['*']}`);
      const process = (request.query as Record<string, string>)['x-oss-process'] ?? '';
      if (path.startsWith('/missing/')) return reply.code(404).send();
      if (process.startsWith('video/snapshot')) return reply.type('image/png').send(await pictureAt(firstFrame, 480));
      const upload = storedFile(path);
      if (upload) return reply.type(upload.type).send(upload.bytes);
      return reply
        .type('image/png')
        .header('cache-control', 'max-age=3600')
        .send(await pictureAt(path, askedWidth(process)));
    });
  }
}

/** Stands for the first frame of every video. */
const firstFrame = '/photo/living/1.jpg';

/** "image/resize,m_fill,h_160,w_240" → 240; a height alone counts as that of a square. */
function askedWidth(process: string) {
  const [size] = process.match(/(?<=\bw_)\d+/) ?? process.match(/(?<=\bh_)\d+/) ?? [];
  return size ? Math.min(Number(size), 1920) : undefined;
}
