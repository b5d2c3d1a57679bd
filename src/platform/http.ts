import { fileName, fileOf, readPart, type FilePart, type FilePath } from './files';
import { multipart, outgoing, received, type Outgoing } from './httpBody';
import { browserTransport } from './httpBrowser';
import { phoneTransport } from './httpPhone';
import { native } from './native';

export interface HttpCall {
  url: string;
  /** GET when left out. */
  method?: string;
  headers?: Record<string, string | number>;
  /**
   * An object is sent as the query of a GET; otherwise as JSON or form fields, depending on the content type. A text is sent as it
   * is.
   */
  data?: unknown;
  /** In ms, from the start to the whole answer. */
  timeout?: number;
}

export interface HttpResponse<Data = unknown> {
  statusCode: number;
  /** The headers as they came, under names in lower case: `header['set-cookie']`, `header.etag`. */
  header: Record<string, string>;
  data: Data;
}

export interface TransferProgress {
  /** Whole percent, 0 to 100. */
  progress: number;
  /** Bytes sent or received so far, of `total`. */
  bytes: number;
  total: number;
}

export interface Upload {
  url: string;
  filePath: FilePath;
  /** Sends only these bytes of the file. */
  part?: FilePart;
  /** The form field that carries the file; it follows the others. */
  name: string;
  formData?: Record<string, string | number>;
  headers?: Record<string, string | number>;
  timeout?: number;
  onProgress?: (progress: TransferProgress) => void;
  onHeaders?: (header: HttpResponse['header']) => void;
}

export interface Download {
  url: string;
  headers?: Record<string, string | number>;
  timeout?: number;
  onProgress?: (progress: TransferProgress) => void;
}

export interface Downloaded {
  statusCode: number;
  /** Its name is that of the file on the server. Empty if the server refused the file to a phone. */
  tempFilePath: FilePath;
}

export interface Running<Result> {
  /** Fails only with an `HttpFailure`. Every HTTP status counts as an answer. */
  response: Promise<Result>;
  abort(): void;
}

/** No answer came. */
export class HttpFailure extends Error {
  constructor(
    readonly reason: 'timeout' | 'abort' | 'network',
    readonly errMsg = `request:fail ${reason}`,
  ) {
    super(errMsg);
    this.name = 'HttpFailure';
  }
}

type Moved = (bytes: number, total: number) => void;

/** What sends the calls: the phone's own client, or the browser. */
export interface Transport {
  send(call: Outgoing, signal: AbortSignal, timeout: number): Promise<HttpResponse>;
  upload(
    form: { url: string; headers: Record<string, string>; body: Blob },
    signal: AbortSignal,
    onProgress: Moved,
    timeout: number,
  ): Promise<HttpResponse<string>>;
  download(
    call: { url: string; headers: Record<string, string> },
    signal: AbortSignal,
    onProgress: Moved,
    timeout: number,
  ): Promise<Downloaded>;
}

const transport = native ? phoneTransport : browserTransport;

/** In ms, where the call sets none. */
const limits = { call: 60_000, upload: 600_000, download: 60_000 };

/** In ms. If the app itself was busy at the time limit, the answer may have come already, so it gets this extra time. */
const lastChance = 100;

let rewriteUrl = (url: string) => url;

/** Rewrites the address of every call, upload and download that starts from now on. */
export function interceptUrl(rewrite: (url: string) => string) {
  rewriteUrl = rewrite;
}

/** The same address with HTTPS. A host that is only a number has no certificate, so its address stays. */
export const overHttps = (url: string) => url.replace(/^http:(?!\/\/[\d.]+(?:[:/]|$))/, 'https:');

let secured = (url: string) => url;

/**
 * A phone blocks plain HTTP, but stored addresses of pictures and other files may begin with it. From now on, these files are loaded by
 * HTTPS.
 */
export function loadSecurely() {
  secured = overHttps;
  const policy = document.createElement('meta');
  document.head.append(Object.assign(policy, { httpEquiv: 'Content-Security-Policy', content: 'upgrade-insecure-requests' }));
}

function failureOf(error: unknown): HttpFailure {
  if (error instanceof HttpFailure) return error;
  const message = error instanceof Error ? error.message : String(error);
  const reason = /time(d )?-?out|超时/i.test(message) ? 'timeout' : 'network';
  return new HttpFailure(reason, `request:fail ${reason} ${message}`);
}

function run<Result>(timeout: number, work: (signal: AbortSignal) => Promise<Result>): Running<Result> {
  const stop = new AbortController();
  const stopped = new Promise<never>((_, reject) => {
    stop.signal.addEventListener('abort', () => reject(stop.signal.reason));
  });
  const giveUp = () => stop.abort(new HttpFailure('timeout'));
  let timer = setTimeout(() => (timer = setTimeout(giveUp, lastChance)), timeout);
  const response = Promise.race([work(stop.signal), stopped])
    .catch((error: unknown) => Promise.reject(failureOf(error)))
    .finally(() => clearTimeout(timer));
  return { response, abort: () => stop.abort(new HttpFailure('abort')) };
}

const inPercent =
  (tell?: (progress: TransferProgress) => void): Moved =>
  (bytes, total) =>
    tell?.({ progress: total > 0 ? Math.min(100, Math.round((100 * bytes) / total)) : 0, bytes, total });

export function send<Data = unknown>(call: HttpCall): Running<HttpResponse<Data>> {
  const timeout = call.timeout || limits.call;
  return run(timeout, async (signal) => {
    const answer = await transport.send(outgoing({ ...call, url: rewriteUrl(call.url) }), signal, timeout);
    return { ...answer, data: received(answer.data) as Data };
  });
}

/** Sends a file in a form; the answer's body comes as text. */
export function upload(call: Upload): Running<HttpResponse<string>> {
  const timeout = call.timeout || limits.upload;
  return run(timeout, async (signal) => {
    const file = await (call.part ? readPart(call.filePath, call.part) : fileOf(call.filePath));
    const { body, contentType } = multipart(call.formData ?? {}, call.name, file, fileName(call.filePath));
    const { url, headers } = outgoing({ url: rewriteUrl(call.url), headers: call.headers });
    const form = { url, headers: { ...headers, 'content-type': contentType }, body };
    const answer = await transport.upload(form, signal, inPercent(call.onProgress), timeout);
    call.onHeaders?.(answer.header);
    return answer;
  });
}

export function download(call: Download): Running<Downloaded> {
  const timeout = call.timeout || limits.download;
  return run(timeout, (signal) =>
    transport.download(
      outgoing({ url: secured(rewriteUrl(call.url)), headers: call.headers }),
      signal,
      inPercent(call.onProgress),
      timeout,
    ),
  );
}
