import { CapacitorHttp } from '@capacitor/core';
import { fileName, freshPath, pathOf, removeFile } from './files';
import type { HttpResponse, Transport } from './http';

const lowerCased = (headers: Record<string, string> = {}): HttpResponse['header'] =>
  Object.fromEntries(Object.entries(headers).map(([name, value]) => [name.toLowerCase(), value]));

/** The system's client accepts only ASCII characters in an address. */
const escaped = (url: string) => new URL(url).href;

/**
 * In ms. The phone gets a longer time limit, so that the app's own timer ends a call first. The phone's time-out messages are in
 * its own language.
 */
const grace = 10_000;

const limitsOf = (timeout: number) => ({ connectTimeout: timeout + grace, readTimeout: timeout + grace });

/**
 * Android reads a JSON answer that is only a number as a 32-bit integer. If the number is longer, such as a phone number, the call
 * fails, and only the failure's message contains the answer.
 */
function longNumber(failure: unknown): HttpResponse {
  const { code, message = '' } = failure as { code?: string; message?: string };
  const number = code === 'NumberFormatException' && /^For input string: "(-?\d+)"$/.exec(message)?.[1];
  if (!number) throw failure;
  return { statusCode: 200, header: {}, data: number };
}

/** When the phone transfers a whole file, it reports an HTTP error as a failure that contains the answer. */
interface RefusedTransfer {
  data?: { httpStatus?: number; headers?: Record<string, string>; body?: string };
}

function refusal(error: unknown) {
  const { httpStatus, headers, body = '' } = (error as RefusedTransfer).data ?? {};
  if (!httpStatus) throw error;
  return { statusCode: httpStatus, header: lowerCased(headers), data: body };
}

async function transfer(url: string, type: 'upload' | 'download', onProgress: (bytes: number, total: number) => void) {
  const { FileTransfer } = await import('@capacitor/file-transfer');
  const listening = await FileTransfer.addListener('progress', (status) => {
    if (status.url === url && status.type === type) onProgress(status.bytes, status.contentLength);
  });
  return { FileTransfer, end: () => void listening.remove() };
}

/** The phone cannot stop a call. It finishes, but its result is ignored. */
export const phoneTransport: Transport = {
  async send({ url, method, headers, body }, _signal, timeout) {
    const call = { url: escaped(url), method, headers, data: body, responseType: 'text' as const, ...limitsOf(timeout) };
    return CapacitorHttp.request(call).then(
      (answer) => ({ statusCode: answer.status, header: lowerCased(answer.headers), data: answer.data }),
      longNumber,
    );
  },

  async upload({ url, headers, body }, _signal, onProgress, timeout) {
    const address = escaped(url);
    const { FileTransfer, end } = await transfer(address, 'upload', onProgress);
    // An iPhone takes a name without an extension for a folder, and neither sends nor deletes it.
    const path = await pathOf(body, 'form.data');
    // The file contains the whole form. Only with this spelling of the header does the phone send it as it is, not inside another form.
    const { 'content-type': type = '', ...others } = headers;
    const form = { url: address, path, headers: { ...others, 'Content-Type': type } };
    try {
      const answer = await FileTransfer.uploadFile({ ...form, progress: true, ...limitsOf(timeout) });
      return { statusCode: Number(answer.responseCode), header: lowerCased(answer.headers), data: answer.response ?? '' };
    } catch (error) {
      return refusal(error);
    } finally {
      end();
      void removeFile(path);
    }
  },

  async download({ url, headers }, _signal, onProgress, timeout) {
    const address = escaped(url);
    const { FileTransfer, end } = await transfer(address, 'download', onProgress);
    try {
      const path = await freshPath(fileName(url));
      await FileTransfer.downloadFile({ url: address, path, headers, progress: true, ...limitsOf(timeout) });
      return { statusCode: 200, tempFilePath: path };
    } catch (error) {
      return { statusCode: refusal(error).statusCode, tempFilePath: '' };
    } finally {
      end();
    }
  },
};
