/*
 * Plays the native side of a phone in Node, with answers drawn from variables in memory and a
 * temporary folder. Each call of the factory makes this state anew, so phones share nothing.
 * Methods are found by plug-in and method name; they may return a promise, and what they throw
 * reaches the app as a failed call. The lists handed out are the very objects that the methods
 * use, so a test can fill the gallery or read the album directly. Requests to the service's
 * address are diverted to the back office.
 */
import {
  appendFileSync,
  cpSync,
  mkdirSync,
  mkdtempSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  unlinkSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { basename, dirname, join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { version } from '../../../package.json';
import { service } from './build';

/** The options of all calls of the app. Each call has some of them. */
export interface Options {
  url: string;
  method?: string;
  headers: Record<string, string>;
  /**
   * Base64 for the file methods, plain text for a request body or a secret.
   */
  data: string;
  path: string;
  directory?: string;
  recursive?: boolean;
  offset: number;
  length: number;
  from: string;
  to: string;
  limit: number;
  name: string;
  prefixedKey: string;
  notifications: object[];
  appId: string;
  bundleId: string;
}

export type Plugins = Record<string, Record<string, (options: Options) => unknown>>;

const done = () => {};
const granted = (name: string) => {
  const answer = () => ({ [name]: 'granted' });
  return { checkPermissions: answer, requestPermissions: answer };
};

/** Simulated plug-ins, written from their Android sources. They answer from the phone's data below, which a test may read. */
export function phonePlugins(backOffice: string) {
  const disk = mkdtempSync(join(tmpdir(), 'kestrum-phone-'));
  /** Files of the user, which the choosers offer. */
  const gallery: string[] = [];
  // Paths, not copies: a saved photo is read from where the app put it.
  const album: string[] = [];
  const secrets = new Map<string, string>();
  /** Packages of new resources, by their ids. The app runs on its own resources while `running` is missing. */
  const bundles: { downloaded: Set<string>; next?: string; running?: string } = { downloaded: new Set() };
  let wechatAppId: string | undefined;

  /** The phone's own HTTP client, which has no rules about origins. */
  const ask = (url: string, init: RequestInit) => fetch(url.replace(service, backOffice), init);
  // With a directory, the path is relative: CACHE and a/b.jpg give CACHE/a/b.jpg inside the disk
  // folder. Without one, it must be a file address such as uriOf returns, where a space is written
  // as %20.
  const pathOf = ({ path, directory }: Options) => (directory ? join(disk, directory, path) : fileURLToPath(path));
  const uriOf = (place: Options) => ({ uri: pathToFileURL(pathOf(place)).href });

  /** The chooser allows several files only with the limit 0. The address that it returns is not a path. */
  function pick({ limit }: Options) {
    // Any other limit, or none, gives the first file alone.
    const chosen = limit === 0 ? gallery : gallery.slice(0, 1);
    const typeOf = (file: string) => (file.endsWith('.mp4') ? 'video/mp4' : 'image/jpeg');
    return {
      files: chosen.map((file) => ({
        path: `content:${file}`,
        name: basename(file),
        mimeType: typeOf(file),
        size: statSync(file).size,
      })),
    };
  }

  const plugins: Plugins = {
    CapacitorHttp: {
      async request({ url, method, headers, data }) {
        // A GET request must go without a body, or fetch throws.
        const reply = await ask(url, { method, headers, body: method === 'GET' ? undefined : data });
        // Records may name the file host by plain HTTP, which a phone blocks.
        const text = (await reply.text()).replaceAll(`${backOffice}/files/`, `${service.replace('https', 'http')}/files/`);
        // An empty reply stays an empty text, since parsing it as JSON would throw.
        const isJson = reply.headers.get('content-type')?.includes('application/json');
        return { status: reply.status, headers: Object.fromEntries(reply.headers), data: isJson && text ? JSON.parse(text) : text };
      },
    },
    CapacitorCookies: { clearAllCookies: done },
    FileTransfer: {
      async downloadFile({ url, headers, path }) {
        writeFileSync(fileURLToPath(path), Buffer.from(await (await ask(url, { headers })).arrayBuffer()));
      },
      async uploadFile({ url, headers, path }) {
        // With another spelling of this header, the plug-in would put the whole form into another form.
        if (!headers['Content-Type']) throw new Error('No Content-Type');
        // The file is the finished body of the request, form and all, and goes out unchanged.
        const reply = await ask(url, { method: 'POST', headers, body: readFileSync(fileURLToPath(path)) });
        return { responseCode: String(reply.status), headers: Object.fromEntries(reply.headers), response: await reply.text() };
      },
    },
    Filesystem: {
      ...granted('publicStorage'),
      getUri: uriOf,
      writeFile(file) {
        mkdirSync(dirname(pathOf(file)), { recursive: true });
        writeFileSync(pathOf(file), file.data, 'base64');
        return uriOf(file);
      },
      // Each piece is decoded by itself and so must be complete Base64. A missing file is created,
      // a missing folder is not.
      appendFile: (file) => appendFileSync(pathOf(file), file.data, 'base64'),
      // Offset and length count bytes before the encoding. The last piece may be shorter: offset
      // 90 and length 20 in a file of 100 bytes give 10 bytes, and an offset beyond the end gives
      // an empty text.
      readFile: (file) => ({
        data: readFileSync(pathOf(file))
          .subarray(file.offset, file.offset + file.length)
          .toString('base64'),
      }),
      stat: (file) => ({ size: statSync(pathOf(file)).size }),
      // Without the recursive option, an existing folder or a missing parent makes the call fail.
      mkdir: (folder) => void mkdirSync(pathOf(folder), { recursive: folder.recursive }),
      rmdir: (folder) => rmSync(pathOf(folder), { recursive: true }),
      deleteFile: (file) => unlinkSync(pathOf(file)),
      rename: ({ from, to }) => renameSync(fileURLToPath(from), fileURLToPath(to)),
    },
    FilePicker: {
      pickImages: pick,
      pickVideos: pick,
      // Takes the address that pick returned and removes its prefix to get a real path.
      copyFile: ({ from, to }) => cpSync(from.replace('content:', ''), fileURLToPath(to)),
    },
    Media: {
      getAlbums: () => ({ albums: [{ name: 'Kestrum', identifier: 'Kestrum' }] }),
      savePhoto: ({ path }) => void album.push(fileURLToPath(path)),
    },
    SecureStorage: {
      internalGetPrefixedKeys: () => ({ keys: [...secrets.keys()] }),
      internalGetItem: ({ prefixedKey }) => ({ data: secrets.get(prefixedKey) ?? null }),
      internalSetItem: ({ prefixedKey, data }) => void secrets.set(prefixedKey, data),
      internalRemoveItem: ({ prefixedKey }) => ({ success: secrets.delete(prefixedKey) }),
    },
    InAppBrowser: { openWebView: () => ({ id: 'view' }), close: done },
    AppLauncher: { canOpenUrl: () => ({ value: true }), openUrl: () => ({ completed: true }) },
    App: { getInfo: () => ({ version }) },
    Device: {
      getId: () => ({ identifier: 'phone' }),
      getInfo: () => ({ platform: 'android', manufacturer: 'Maker', model: 'One', osVersion: '15', webViewVersion: '141' }),
    },
    StatusBar: { getInfo: () => ({ height: 32 }) },
    Network: { getStatus: () => ({ connected: true, connectionType: 'wifi' }) },
    Clipboard: { read: () => ({ type: 'text/plain', value: '' }), write: done },
    LocalNotifications: { ...granted('display'), schedule: done },
    Camera: granted('camera'),
    CapacitorWechat: {
      initialize: ({ appId }) => void (wechatAppId = appId),
      // Sharing fails until initialize has set an id. After that the promise stays open for good,
      // because done never settles it, and code that awaits it does not go on.
      share: () => (wechatAppId ? new Promise(done) : Promise.reject(new Error('WeChat SDK is not configured.'))),
    },
    PushNotifications: { register: done },
    LiveUpdate: {
      ready: done,
      getBlockedBundles: () => ({ bundleIds: [] }),
      getCurrentBundle: () => ({ bundleId: bundles.running ?? null }),
      getDownloadedBundles: () => ({ bundleIds: [...bundles.downloaded] }),
      downloadBundle({ bundleId }) {
        // The downloaded ids stay known when the phone falls back to the app's own resources, so
        // the app has to look at them before it asks again.
        if (bundles.downloaded.has(bundleId)) throw new Error('bundle already exists.');
        bundles.downloaded.add(bundleId);
      },
      setNextBundle: ({ bundleId }) => void (bundles.next = bundleId),
      // The order is download, set next, reload. The page itself is not loaded again here, and
      // without a next bundle the app counts as running on its own resources.
      reload: () => void (bundles.running = bundles.next),
    },
    SplashScreen: { hide: done },
    ScreenOrientation: { lock: done },
    Badge: { set: done },
  };

  return { plugins, disk, gallery, album, bundles };
}
