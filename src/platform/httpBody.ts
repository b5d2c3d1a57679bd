import { uniqueName } from './files';
import { formText } from './formText';
import type { HttpCall } from './http';

const formType = 'application/x-www-form-urlencoded';

export interface Outgoing {
  url: string;
  method: string;
  headers: Record<string, string>;
  body?: string;
}

/** The call in the form in which it is sent, the same for a phone and a browser. */
export function outgoing({ url, method = 'GET', headers = {}, data }: HttpCall): Outgoing {
  const named = Object.fromEntries(Object.entries(headers).map(([name, value]) => [name.toLowerCase(), String(value)]));
  const call = { url, method: method.toUpperCase(), headers: named };
  if (data === undefined || data === null) return call;

  const asText = (encode: (fields: object) => string) => (typeof data === 'object' ? encode(data) : String(data));
  if (call.method === 'GET') {
    const query = asText(formText);
    return query ? { ...call, url: `${url}${url.includes('?') ? '&' : '?'}${query}` } : call;
  }
  const type = (named['content-type'] ??= formType);
  return { ...call, body: asText(type.includes('json') ? JSON.stringify : formText) };
}

/** JSON text becomes its value; any other text stays as it is. */
export function received(body: unknown): unknown {
  if (typeof body !== 'string') return body;
  try {
    return JSON.parse(body);
  } catch {
    return body;
  }
}

const quoted = (text: string) => `"${text.replace(/["\r\n]/g, encodeURIComponent)}"`;

/** A form with a file in it. The file is the last field, since an object store ignores what follows it. */
export function multipart(fields: Record<string, string | number>, name: string, file: Blob, fileName: string) {
  const boundary = `form-${uniqueName()}`;
  const field = (head: string) => `--${boundary}\r\nContent-Disposition: form-data; name=${head}\r\n`;
  const body = new Blob([
    ...Object.entries(fields).map(([key, value]) => `${field(quoted(key))}\r\n${value}\r\n`),
    `${field(`${quoted(name)}; filename=${quoted(fileName)}`)}Content-Type: ${file.type || 'application/octet-stream'}\r\n\r\n`,
    file,
    `\r\n--${boundary}--\r\n`,
  ]);
  return { body, contentType: `multipart/form-data; boundary=${boundary}` };
}
