/*
 * Takes the uploads that the app sends to an object store and keeps them with `storeObject`. A
 * posted form brings one file, and its signature, key and policy are checked before the bytes are
 * kept. A multipart upload is opened by a POST with `uploads`, filled by PUTs that take stored
 * files as parts, and closed by a POST that lists those parts; `openUploads` holds its state in
 * memory between these calls. Failures are thrown as `StoreError`, which one error handler turns
 * into XML.
 */
import { randomUUID } from 'node:crypto';
import multipart from '@fastify/multipart';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { rooted } from './rooted';
import { faultOf } from './storeKeys';
import { discard, keepPiece, storedFile, storeObject, type Piece } from './uploads';

const bucket = 'tarnwick';
/**
 * In bytes, so 1 GiB. A policy can lower this limit but not raise it.
 */
const largest = 2 ** 30;

/** The store sends its errors as XML, with codes of its own. */
class StoreError extends Error {
  constructor(
    readonly code: string,
    readonly statusCode = 403,
  ) {
    super(code);
  }
}

const xml = (root: string, fields: Record<string, string>) =>
  `<?xml version="1.0" encoding="UTF-8"?>\n<${root}>${Object.entries(fields)
    .map(([name, value]) => `<${name}>${value}</${name}>`)
    .join('')}</${root}>`;

/** An object's key must be a plain path below the bucket. */
function pathOf(key = '') {
  const path = rooted(key);
  // A key that `rooted` changes is refused, not stored under another name than the one asked for.
  // A missing key is refused too, since the pattern needs a character after the slash.
  if (!/^\/[\w./-]+$/.test(path) || path !== `/${key}`) throw new StoreError('InvalidObjectName', 400);
  return path;
}

function checkPolicy(policy: string) {
  const { expiration, conditions } = JSON.parse(Buffer.from(policy, 'base64').toString()) as {
    expiration: string;
    conditions: [string, number, number][];
  };
  // Written as a negation so that an unreadable date is refused as well: it parses to NaN, and NaN
  // is not greater than anything.
  if (!(Date.parse(expiration) > Date.now())) throw new StoreError('AccessDenied');
  // `['content-length-range', 0, 3]` gives 3; without such a condition `largest` applies.
  const [, , most = largest] = conditions.find(([name]) => name === 'content-length-range') ?? [];
  return Math.min(most, largest);
}

/** A form with a signed policy and one file, which follows the other fields. */
async function takeForm(request: FastifyRequest) {
  const fields: Record<string, string> = {};
  for await (const part of request.parts({ limits: { fileSize: largest, fieldSize: 10_000 } })) {
    if (part.type === 'field') {
      // Forms send names such as `OSSaccessKeyId`, and the lookup below expects lower case.
      fields[part.fieldname.toLowerCase()] = String(part.value);
      continue;
    }
    const { key, policy = '', signature, ossaccesskeyid: accessKey, 'x-oss-security-token': securityToken } = fields;
    const fault = faultOf({ accessKey, securityToken, signature, text: policy });
    if (fault) {
      // Drains the unread file, because the parser cannot finish the request while a part is
      // waiting.
      part.file.resume();
      throw new StoreError(fault);
    }
    const path = pathOf(key);
    const most = checkPolicy(policy);
    const piece = await keepPiece(part.file);
    // The size is known only once the piece is kept, so a piece that is too large is removed
    // again. A file cut off at `largest` is not above that limit, which is why `truncated` is
    // checked too.
    if (piece.size > most || part.file.truncated) {
      discard(piece);
      throw new StoreError('EntityTooLarge', 400);
    }
    storeObject(path, { type: part.mimetype, pieces: [piece] });
    // "200" gives 200; a missing or non-numeric value gives 204.
    return Number(fields.success_action_status) || 204;
  }
  throw new StoreError('IncorrectNumberOfFilesInPOSTRequest', 400);
}

/** Parts by their number. */
interface OpenUpload {
  path: string;
  type: string;
  parts: Map<number, { piece: Piece; eTag: string }>;
}
const openUploads = new Map<string, OpenUpload>();

function checkSignature({ method, headers, params, url }: FastifyRequest) {
  const own = Object.entries(headers).filter(([name]) => name.startsWith('x-oss-'));
  const query = url.split('?')[1] ?? '';
  // The caller signs the same lines in the same order, so absent headers leave an empty line and
  // the x-oss- headers are sorted.
  const text = [
    method,
    headers['content-md5'] ?? '',
    headers['content-type'] ?? '',
    headers['x-oss-date'] ?? headers.date ?? '',
    ...own.map(([name, value]) => `${name}:${value}`).sort(),
    `/${bucket}/${(params as { '*': string })['*']}?${query}`,
  ].join('\n');
  const [, accessKey, signature] = /^OSS (\w+):(.+)$/.exec(headers.authorization ?? '') ?? [];
  const fault = faultOf({ accessKey, signature, text, securityToken: headers['x-oss-security-token'] as string });
  if (fault) throw new StoreError(fault);
}

function uploadOf({ uploadId = '' }: Query, path: string) {
  const upload = openUploads.get(uploadId);
  // Catches an unknown id and also a known id that is used with another key.
  if (upload?.path !== path) throw new StoreError('NoSuchUpload', 404);
  return upload;
}

interface Query {
  uploads?: string;
  uploadId?: string;
  partNumber?: string;
}

/** What the app asks of the hosted object store: posted forms, and the steps of a multipart upload. */
export async function objectStore(app: FastifyInstance) {
  await app.register(multipart);
  app.addContentTypeParser('*', { parseAs: 'string' }, (_request, body, done) => done(null, body));
  app.setErrorHandler((error: Error & { statusCode?: number; code?: string }, request, reply) => {
    if (!(error instanceof StoreError)) request.log.error(error, `${request.url} failed`);
    return reply
      .code(error.statusCode ?? 500)
      .type('application/xml')
      .send(xml('Error', { Code: error.code ?? 'InternalError' }));
  });

  for (const host of ['/files', '/f']) {
    app.post(host, async (request, reply) => reply.code(await takeForm(request)).send());
  }

  // A scope of its own keeps the hook away from the posted forms, which sign their policy instead
  // of the request.
  app.register(async (steps) => {
    steps.addHook('preHandler', async (request) => checkSignature(request));

    steps.put('/bucket/*', async (request, reply) => {
      const key = (request.params as { '*': string })['*'];
      const query = request.query as Query;
      const source = storedFile(String(request.headers['x-oss-copy-source']).replace(`/${bucket}`, ''));
      if (!source) throw new StoreError('NoSuchKey', 404);
      const eTag = `"${randomUUID().replaceAll('-', '').toUpperCase()}"`;
      // No bytes are copied here: the part points to the source's piece. Sending a part number
      // again replaces the earlier part.
      uploadOf(query, pathOf(key)).parts.set(Number(query.partNumber), { piece: source.pieces[0]!, eTag });
      return reply
        .header('etag', eTag)
        .type('application/xml')
        .send(xml('CopyPartResult', { ETag: eTag }));
    });

    steps.post('/bucket/*', async (request, reply) => {
      const key = (request.params as { '*': string })['*'];
      const query = request.query as Query;
      reply.type('application/xml');
      // `?uploads` has no value and arrives as an empty text, so a truthiness test would miss it.
      if (query.uploads !== undefined) {
        const uploadId = randomUUID().replaceAll('-', '').toUpperCase();
        openUploads.set(uploadId, { path: pathOf(key), type: request.headers['content-type']!, parts: new Map() });
        return xml('InitiateMultipartUploadResult', { Bucket: bucket, Key: key, UploadId: uploadId });
      }
      const { path, type, parts } = uploadOf(query, pathOf(key));
      const listed = [...String(request.body).matchAll(/<PartNumber>(\d+)<\/PartNumber>\s*<ETag>([^<]+)<\/ETag>/g)];
      // Pieces are joined in the order of the list, not by part number. An unknown number fails
      // like a wrong ETag.
      const pieces = listed.map(([, number, eTag]) => {
        const part = parts.get(Number(number));
        if (part?.eTag !== eTag) throw new StoreError('InvalidPart', 400);
        return part!.piece;
      });
      if (!pieces.length) throw new StoreError('MalformedXML', 400);
      storeObject(path, { type, pieces });
      // Removed only after storing, so a refused completion can be sent again.
      openUploads.delete(query.uploadId!);
      return xml('CompleteMultipartUploadResult', { Bucket: bucket, Key: key });
    });
  });
}
