import type { FastifyReply, FastifyRequest } from 'fastify';

/**
 * A browser may neither set "Cookie" nor read "Set-Cookie", so there the app sends and reads
 * the same texts under names of its own. Phones use the real headers.
 */
export const appCookie = 'x-app-cookie';
export const appSetCookie = 'x-app-set-cookie';

export function readCookie(request: FastifyRequest, name: string) {
  const text = String(request.headers[appCookie] ?? request.headers.cookie ?? '');
  const pair = text
    .split(';')
    .map((part) => part.trim())
    .find((part) => part.startsWith(`${name}=`));
  return pair?.slice(name.length + 1);
}

export function sendCookie(reply: FastifyReply, name: string, value: string) {
  const cookie = `${name}=${encodeURIComponent(value)}; Path=/; HttpOnly`;
  reply.header(appSetCookie, cookie);
  if (!(appCookie in reply.request.headers)) reply.header('set-cookie', cookie);
}
