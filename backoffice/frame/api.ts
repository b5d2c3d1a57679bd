import multipart from '@fastify/multipart';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { readCookie, sendCookie } from './cookies';
import { staff } from '../world/staff/staff';
import { refuse, Refusal, type Endpoint, type Endpoints, type Fields, type UploadedFile } from './endpoints';
import { endSession, revokeToken, startSession, userOfSession, userOfToken } from './sessions';

/** What the service answers in place of a redirect to its login page. */
const signedOutStatus = 316;

/** All of /api: finds the endpoint by its path, the caller by the session, and turns the answer into a reply. */
export async function api(app: FastifyInstance, { table }: { table: Endpoints }) {
  await app.register(multipart, { limits: { fileSize: 300 * 2 ** 20 } });
  app.addContentTypeParser('application/x-www-form-urlencoded', { parseAs: 'string' }, (_request, body, done) =>
    done(null, Object.fromEntries(new URLSearchParams(body as string))),
  );

  app.setErrorHandler((error: Error & { statusCode?: number }, request, reply) => {
    const status = error.statusCode ?? 500;
    if (status >= 500) request.log.error(error, `${request.url} failed`);
    return reply.code(status).send(refuse(status >= 500 ? '服务器开小差了，请稍后再试' : error.message));
  });

  app.all('/*', async (request, reply) => {
    const path = `/${(request.params as { '*': string })['*']}`;
    const handler = Object.hasOwn(table, path) ? table[path] : undefined;

    let sessionId = readCookie(request, 'JSESSIONID');
    const token = request.headers.authorization;
    const signIn = (userId: number) => {
      sessionId = startSession(userId);
      sendCookie(reply, 'JSESSIONID', sessionId);
    };
    const signOut = () => {
      endSession(sessionId);
      revokeToken(token);
    };

    let userId = userOfSession(sessionId);
    if (userId === undefined) {
      userId = userOfToken(token);
      if (userId !== undefined) signIn(userId);
    }
    const account = staff.get(userId);
    const user = account?.leaveOffice || account?.freeze ? undefined : account;
    if (!user && !handler?.open) return reply.code(signedOutStatus).send(refuse('登录已失效，请重新登录'));
    if (!handler) {
      request.log.warn(`nothing answers ${path}: add it to a file under backoffice/api`);
      return refuse(`接口不存在：${path}`, 404);
    }

    const { headers } = request;
    if (!takesBody(handler, request)) {
      request.log.warn(`${path} does not take ${headers['content-type']}`);
      return reply.code(415).send(refuse('请求格式错误', 415));
    }
    const fileHost = `${request.protocol}://${request.host}/files/`;
    const { data, files } = await readFields(request);
    const call = { data: filePaths(data, fileHost), files, headers, signIn, signOut, user: user! };
    const answer = await answerOf(() => handler(call));
    // Where the app reads nothing from the reply, the service sends an empty body.
    if (answer === undefined) return reply.send('');
    if (typeof answer === 'string')
      return reply.type(`text/${answer.startsWith('<!doctype html') ? 'html' : 'plain'}; charset=utf-8`).send(answer);
    const text = JSON.stringify(isEmptyList(answer) ? null : answer, nullForAbsent);
    return reply.type('application/json; charset=utf-8').send(fileAddresses(text, fileHost));
  });
}

/** An endpoint takes either a form or JSON. A call without a body is always accepted. */
const takesBody = ({ json }: Endpoint, request: FastifyRequest) =>
  !request.body || request.isMultipart() || !!request.headers['content-type']?.includes('json') === !!json;

/** A reply that is only an empty list is sent as `null`. */
const isEmptyList = (answer: unknown) => Array.isArray(answer) && !answer.length;

/** The service sends `null` for what a record lacks. */
const nullForAbsent = (_member: string, value: unknown) => value ?? null;

/** Records store files as paths ("/files/photo/living/7.jpg"). The app gets and sends them with the host that it called. */
const fileAddresses = (json: string, fileHost: string) => json.replace(/(?<!\w)\/files\//g, fileHost);
const filePaths = (data: Fields, fileHost: string) => JSON.parse(JSON.stringify(data).replaceAll(fileHost, '/files/')) as Fields;

async function answerOf(handle: () => unknown) {
  try {
    return await handle();
  } catch (error) {
    if (error instanceof Refusal) return refuse(error.message, error.code);
    throw error;
  }
}

async function readFields(request: FastifyRequest): Promise<{ data: Fields; files: UploadedFile[] }> {
  const data: Fields = { ...(request.query as Fields) };
  const files: UploadedFile[] = [];
  if (request.isMultipart()) {
    for await (const part of request.parts()) {
      if (part.type === 'file') files.push({ name: part.filename, type: part.mimetype, bytes: await part.toBuffer() });
      else data[part.fieldname] = part.value;
    }
  } else if (Array.isArray(request.body)) {
    data.list = request.body;
  } else if (request.body && typeof request.body === 'object') {
    Object.assign(data, request.body);
  }
  return { data, files };
}
