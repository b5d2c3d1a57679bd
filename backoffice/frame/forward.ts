import { request as callHttp, type IncomingHttpHeaders } from 'node:http';
import { request as callHttps } from 'node:https';
import type { FastifyInstance } from 'fastify';
import { appCookie, appSetCookie } from './cookies';

/** Passes /api on to a real service. Bodies are streamed, and cookies use header names that a browser allows. */
export async function forward(app: FastifyInstance, { serviceUrl, prefix }: { serviceUrl: string; prefix: string }) {
  app.removeAllContentTypeParsers();
  app.addContentTypeParser('*', (_request, _body, done) => done(null));

  app.all('/*', (request, reply) => {
    const target = targetOf(request.url, prefix, serviceUrl);
    if (!target) return void reply.code(404).send();
    const call = target.protocol === 'https:' ? callHttps : callHttp;
    reply.hijack();
    const outgoing = call(target, { method: request.method, headers: requestHeaders(request.headers, target.host) }, (answer) => {
      reply.raw.writeHead(answer.statusCode ?? 502, {
        ...reply.getHeaders(),
        ...replyHeaders(answer.headers),
      } as IncomingHttpHeaders);
      answer.pipe(reply.raw);
    });
    outgoing.on('error', (error) => {
      request.log.error(error, `${target.host} does not answer`);
      if (reply.raw.headersSent) reply.raw.destroy();
      else reply.raw.writeHead(502).end();
    });
    reply.raw.on('close', () => outgoing.destroy());
    request.raw.pipe(outgoing);
  });
}

/** Only the path and the query of the request are used, so that it cannot choose the server or leave the service's path. */
function targetOf(asked: string, prefix: string, serviceUrl: string) {
  const { pathname, search } = new URL(asked, serviceUrl);
  if (!pathname.startsWith(`${prefix}/`)) return undefined;
  const target = new URL(serviceUrl);
  target.pathname = target.pathname.replace(/\/$/, '') + pathname.slice(prefix.length);
  target.search = search;
  return target;
}

function requestHeaders({ [appCookie]: cookie, origin: _origin, referer: _referer, ...headers }: IncomingHttpHeaders, host: string) {
  return { ...headers, host, ...(cookie === undefined ? {} : { cookie }) };
}

function replyHeaders(headers: IncomingHttpHeaders) {
  const cookies = headers['set-cookie'];
  return cookies ? { ...headers, [appSetCookie]: cookies.join(',') } : headers;
}
