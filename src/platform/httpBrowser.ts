/*
 * Sends calls, uploads and downloads through XMLHttpRequest. The three methods of the transport
 * differ in body, kind of answer and progress, but share one exchange, which renames or drops the
 * cookie on the way out; the reply's headers come back under lower-case names. The time limit is
 * not handled here: the caller's signal ends a request that takes too long.
 */
import { fileName, pathOf } from './files';
import type { Transport } from './http';

interface Exchange {
  url: string;
  method: string;
  headers: Record<string, string>;
  body?: string | Blob;
  signal: AbortSignal;
  answer: 'text' | 'blob';
  onSent?: (event: ProgressEvent) => void;
  onReceived?: (event: ProgressEvent) => void;
}

/**
 * A browser lets no script set "Cookie" or read "Set-Cookie". Calls to the app's own address carry them
 * under other names, which the server there knows; calls to other hosts go without.
 */
function sendable({ cookie, ...headers }: Record<string, string>, url: string) {
  // A relative address is resolved against the page, so it counts as the app's own.
  const ownAddress = new URL(url, location.href).origin === location.origin;
  return cookie !== undefined && ownAddress ? { ...headers, 'x-app-cookie': cookie } : headers;
}

function headersOf(request: XMLHttpRequest) {
  const lines = request.getAllResponseHeaders().trim().split(/\r?\n/).filter(Boolean);
  const header = Object.fromEntries(
    lines.map((line) => {
      // Only the first colon divides name and value, since a value such as a time may contain
      // more.
      const end = line.indexOf(':');
      return [line.slice(0, end).toLowerCase(), line.slice(end + 1).trim()];
    }),
  );
  const { 'x-app-set-cookie': cookie, ...others } = header;
  return cookie === undefined ? others : { ...others, 'set-cookie': cookie };
}

function exchange({ url, method, headers, body, signal, answer, onSent, onReceived }: Exchange) {
  // An upload reads its file before it gets here, so the abort may have come already, and a
  // listener added now would not hear it.
  signal.throwIfAborted();
  const request = new XMLHttpRequest();
  request.open(method, url);
  request.responseType = answer;
  for (const [name, value] of Object.entries(sendable(headers, url))) request.setRequestHeader(name, value);
  if (onSent) request.upload.onprogress = onSent;
  if (onReceived) request.onprogress = onReceived;
  // After an abort neither handler below runs and the promise stays open; the caller's race
  // against the signal ends the wait.
  signal.addEventListener('abort', () => request.abort());

  return new Promise<XMLHttpRequest>((done, failed) => {
    // This also fires for a status such as 404, which therefore counts as an answer.
    request.onload = () => done(request);
    request.onerror = () => failed(new Error('network error'));
    request.send(body);
  });
}

export const browserTransport: Transport = {
  async send(call, signal) {
    const request = await exchange({ ...call, signal, answer: 'text' });
    return { statusCode: request.status, header: headersOf(request), data: request.response };
  },

  async upload({ url, headers, body }, signal, onProgress) {
    const request = await exchange({
      url,
      method: 'POST',
      headers,
      body,
      signal,
      answer: 'text',
      onSent: ({ loaded, total }) => onProgress(loaded, total),
    });
    return { statusCode: request.status, header: headersOf(request), data: request.response };
  },

  async download({ url, headers }, signal, onProgress) {
    const request = await exchange({
      url,
      method: 'GET',
      headers,
      signal,
      answer: 'blob',
      // If the length is unknown, `total` is 0 and the caller reports 0 percent.
      onReceived: ({ loaded, total }) => onProgress(loaded, total),
    });
    // An address that ends in "/a/b%20c.pdf?x=1" gives the name "b c.pdf".
    return { statusCode: request.status, tempFilePath: await pathOf(request.response, fileName(url)) };
  },
};
