import type { FastifyReply, FastifyRequest } from 'fastify';

/**
 * The app in a browser cannot set the header "Cookie" or read "Set-Cookie". There it uses headers with other names for the
 * same texts. Phones use the real headers.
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
