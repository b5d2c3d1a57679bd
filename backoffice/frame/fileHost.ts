import { buffer } from 'node:stream/consumers';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { mapTileAt } from '../world/estate/cityMap';
import { animationAt } from './animations';
import { documentAt } from './documents';
import { objectStore } from './objectStore';
import { pictureAt } from './pictures';
import { process } from './pictureSteps';
import { rooted } from './rooted';
import { readObject, sizeOf, storedFile, type StoredObject } from './uploads';

/** The file host under /files and its short name /f: uploads, text pages, and pictures that are drawn on request. */
export async function fileHost(app: FastifyInstance) {
  await app.register(objectStore);
  for (const prefix of ['/files', '/f']) {
    app.get(`${prefix}/*`, async (request, reply) => {
      const path = rooted((request.params as { '*': string })['*']);
      const [, kind, steps = ''] = /^(image|video)\/(.*)$/.exec((request.query as Record<string, string>)['x-oss-process'] ?? '') ?? [];
      reply.header('cache-control', 'max-age=3600');
      if (path.startsWith('/missing/')) return reply.code(404).send();
      const document = await documentAt(path);
      if (document) return reply.type('text/html; charset=utf-8').send(document);
      const tile = mapTileAt(path);
      if (tile) return reply.type('image/svg+xml').send(tile);
      const animation = animationAt(path);
      if (animation) return reply.type('image/gif').send(await animation);

      const upload = storedFile(path);
      // An uploaded page or SVG must not run scripts on the app's origin. Videos have no scripts, and do not play in a sandbox.
      if (upload && !/^(video|audio)\/\w+$/.test(upload.type)) reply.header('content-security-policy', 'sandbox');
      const isPicture = !upload || upload.type.startsWith('image/');
      if (kind === 'video') return sendPicture(await pictureAt(still(path), askedWidth(steps)), reply);
      if (isPicture && (kind || !upload)) return sendPicture(await picture(path, steps), reply);
      return sendRange(upload!, request, reply);
    });
  }
}

const original = async (path: string) => {
  const upload = storedFile(path);
  return upload ? buffer(readObject(upload)) : pictureAt(path);
};

/** A watermark names its picture by a full address, but that picture is on this host too. */
const load = (address: string) => original(rooted(address.replace(/^https?:\/\/[^/]+\/(files|f)\//, '')));

/** A drawn picture that is only resized is drawn at that size. Everything else goes through the steps one by one. */
async function picture(path: string, steps: string) {
  const onlySized = steps.split('/').every((step) => /^(resize|auto-orient|$)/.test(step));
  return onlySized && !storedFile(path) ? pictureAt(path, askedWidth(steps)) : process(await original(path), steps, load);
}

/** "resize,m_fill,h_160,w_240" → 240. Without a width, the height is used. */
function askedWidth(steps: string) {
  const [size] = steps.match(/(?<=\bw_)\d+/) ?? steps.match(/(?<=\bh_)\d+/) ?? [];
  return size ? Math.min(Number(size), 1920) : undefined;
}

/** Videos are not read here: the picture of a room is used as the first frame. */
const still = (path: string) => `/photo/living/${[...path].reduce((sum, letter) => sum + letter.charCodeAt(0), 0)}.jpg`;

const sendPicture = (bytes: Buffer, reply: FastifyReply) =>
  reply.type(bytes[0] === 0xff ? 'image/jpeg' : bytes[0] === 0x52 ? 'image/webp' : 'image/png').send(bytes);

/** A video player asks for a file in parts. */
function sendRange(upload: StoredObject, { headers }: FastifyRequest, reply: FastifyReply) {
  const size = sizeOf(upload);
  reply.type(upload.type).header('accept-ranges', 'bytes');
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(headers.range ?? '') ?? [];
  if (!first && !last) return reply.header('content-length', size).send(readObject(upload));
  const start = first ? Number(first) : Math.max(0, size - Number(last));
  const end = first && last ? Math.min(Number(last), size - 1) : size - 1;
  if (start > end) return reply.code(416).header('content-range', `bytes */${size}`).send();
  return reply
    .code(206)
    .headers({ 'content-range': `bytes ${start}-${end}/${size}`, 'content-length': end - start + 1 })
    .send(readObject(upload, start, end));
}
