import { leaveAll } from '@/app/overlay';
import { open, replace, topRoute } from '@/app/stack';
import { forgetCookies } from '@/platform/cookies';
import { send, upload, type HttpResponse, type TransferProgress, type Upload } from '@/platform/http';
import { getSecret, removeSecret, setSecret } from '@/platform/secrets';
import { getStorage, setStorage } from '@/platform/storage';
import { system } from '@/platform/system';
import { appConfig } from '@/app/appConfig';
import { getConfig, hosts } from './config';
import { readCookies } from './cookies';
import { dropNulls } from './replies';

/** What every endpoint answers; some put further fields beside `data`. */
export interface ApiReply<Data = unknown> {
  ok: boolean;
  code: number;
  msg?: string;
  /** It may be missing, even in an `ok` reply. */
  data?: Data;
}

export interface RequestOptions {
  data?: object | string;
  method?: string;
  contentType?: string;
  header?: Record<string, string>;
  timeout?: number;
  /** Any answer with status 200 is accepted, even plain text or an empty one. */
  plainText?: boolean;
}

const sessionLength = 7_200_000;
const expiryKey = 'JSESSIONID_EXPIRE_TIME';

const formType = 'application/x-www-form-urlencoded';

export const getToken = () => getSecret('Authorization');
export const storeToken = (token: string) => setSecret('Authorization', token);
export const clearToken = () => removeSecret('Authorization');

/** Called when a user signs out. The session's id must go too, because it alone is enough to sign in. */
export async function forgetSession() {
  clearToken();
  removeSecret('JSESSIONID');
  await forgetCookies();
}

const prolongSession = () => setStorage(expiryKey, Date.now() + sessionLength);

/** The session's headers. They are only sent to the service's own hosts. */
function sessionHeaders(url: string): Record<string, string> {
  const session = getSecret('JSESSIONID');
  const token = getToken();
  const own = [getConfig().root, hosts.backupApi].some((root) => root && `${url}/`.startsWith(`${root}/`));
  return {
    ...(own ? { Cookie: session ? `JSESSIONID=${session}` : '', ...(token ? { Authorization: token } : {}) } : {}),
    'Bundle-ID': system.packageName,
    'X-Requested-With': 'XMLHttpRequest',
    'Request-From': '3',
  };
}

function saveCookie(header: HttpResponse['header']) {
  try {
    const text = header['set-cookie'] ?? '';
    const fresh = readCookies(text.replace('JSESSIONID=deleteMe', ''));
    const session = fresh.JSESSIONID || fresh['[JSESSIONID'];
    if (session) {
      setSecret('JSESSIONID', session);
      prolongSession();
    }
    const { guideStatus } = readCookies(text);
    if (guideStatus) setStorage('guideStatus', guideStatus);
  } catch {
    // a malformed cookie stores nothing more
  }
}

const tracked = new Set<{ abort(): void }>();
let refreshing: Promise<void> | undefined;

function endSession() {
  clearToken();
  leaveAll();
  if (topRoute() !== 'pages/login/index') replace('/pages/login/index');
  tracked.forEach((call) => call.abort());
  tracked.clear();
  // Calls that wait for this session end with it. Calls of the next session must not wait for the old refresh.
  refreshing = undefined;
}

const dropEmpty = (data: object) => Object.fromEntries(Object.entries(data).filter(([, value]) => value !== null && value !== undefined));

const never = new Promise<never>(() => {});

/** In ms. */
let lastAnswer = 0;

/** Whether the service has answered any call since that time. */
export const hasAnsweredSince = (time: number) => lastAnswer >= time;

async function sendCall<Reply>(path: string, options: RequestOptions, isTracked: boolean): Promise<Reply> {
  const { data, method = 'post', contentType = formType, header, timeout } = options;
  const url = getConfig().root + path;
  const call = send({
    url,
    method,
    headers: {
      ...header,
      'content-type': contentType,
      'app-device-no': getStorage<string>('APP_UUID') ?? '',
      'app-version': system.appVersion,
      ...sessionHeaders(url),
    },
    data: typeof data === 'object' && !Array.isArray(data) ? dropEmpty(data) : data,
    timeout: timeout || appConfig.networkTimeout.request,
  });
  if (isTracked) tracked.add(call);
  const response = await call.response.finally(() => tracked.delete(call));
  lastAnswer = Date.now();
  saveCookie(response.header);
  // Callers may write a failed response to the console, and the session id must not appear there.
  delete response.header['set-cookie'];
  if (response.statusCode === 316) {
    endSession();
    return never;
  }
  if (response.statusCode !== 200) throw response;
  // A proxy or the login page of a hotspot also answers with status 200, but with a web page or nothing.
  if (!options.plainText && typeof (response.data ?? '') === 'string') throw response;
  return dropNulls(response.data) as Reply;
}

async function refreshToken() {
  const appLoginToken = getToken();
  if (appLoginToken) {
    try {
      const reply = await sendCall<ApiReply<{ appLoginToken?: string }>>('/applogin/refresh-token.json', { data: { appLoginToken } }, true);
      if (!reply.ok) console.warn('refresh-token', reply.msg);
      else if (reply.data?.appLoginToken) storeToken(reply.data.appLoginToken);
    } catch {
      // the waiting calls succeed or fail on their own
    }
  }
  prolongSession();
}

/**
 * If the session has expired, waits until it has been refreshed; there is only one refresh for all calls. Resolves with whether
 * the call had to wait.
 */
async function passGate() {
  const expiry = Number(getStorage(expiryKey)) || 0;
  if (!expiry || Date.now() <= expiry) return false;
  refreshing ??= refreshToken().then(() => (refreshing = undefined));
  await refreshing;
  return true;
}

/** Endpoints with these names only read. Any other endpoint may change data. */
const readingName = /\/(get|list|pc-list|page|search|detail|count|init)(?![a-z])[^/]*$/;

/** These are named "get…" too, but each starts a call, or is recorded in the log of who has seen a number or a door plate. */
const recorded = /virtualTel|owner|contact|password|cell-info/i;

const onlyReads = (path: string) => readingName.test(path) && !recorded.test(path);

/**
 * Calls the service within the session. If the call had to wait for a refresh and fails, it is repeated, but only if it just
 * reads: a write may have succeeded although its answer was lost.
 */
export async function request<Reply = ApiReply>(path: string, options: RequestOptions = {}): Promise<Reply> {
  const call = () => sendCall<Reply>(path, options, true);
  const hasWaited = await passGate();
  return hasWaited && onlyReads(path) ? call().catch(call) : call();
}

/** Calls the service before there is a session. */
export const requestPure = <Reply = ApiReply>(path: string, options: RequestOptions = {}) => sendCall<Reply>(path, options, false);

interface FileUpload extends Pick<Upload, 'filePath' | 'name' | 'formData'> {
  /** A path of the service, or a full address. */
  url: string;
  header?: Record<string, string>;
  /** Every HTTP status is a response; its `data` is the body as text. */
  success?: (response: HttpResponse<string>) => void;
  fail?: (failure: unknown) => void;
}

/** Uploads a file after the session has been refreshed, if necessary. It can be aborted until the upload starts, but not later. */
export function uploadErpFile({ url, header, success, fail, ...file }: FileUpload) {
  let aborted = false;
  let onProgress: ((progress: TransferProgress) => void) | undefined;
  let onHeaders: ((header: HttpResponse['header']) => void) | undefined;

  async function run() {
    await passGate();
    if (aborted) throw '中断执行';
    const address = url.startsWith('http') ? url : getConfig().root + url;
    return upload({
      ...file,
      url: address,
      headers: { ...header, ...sessionHeaders(address) },
      timeout: appConfig.networkTimeout.uploadFile,
      onProgress: (progress) => onProgress?.(progress),
      onHeaders: (received) => onHeaders?.(received),
    }).response;
  }
  run().then(success, fail);

  return {
    abort: () => void (aborted = true),
    onProgressUpdate: (handler: typeof onProgress) => void (onProgress = handler),
    onHeadersReceived: (handler: typeof onHeaders) => void (onHeaders = handler),
  };
}

/** The user has signed in on another phone. Shows the notice, unless the instruction names the current session. */
export function kickOut(sessionId: string) {
  const own = getSecret('JSESSIONID');
  if (sessionId && own && sessionId !== own) open('/pages/login/logoutInfo/index');
}

/** Calls to the outside listing platform go through the company's own back office. */
export const cooperationRequest = request;
