import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Page, Route } from 'playwright-core';
import { dependencies } from '../../../package.json';
import { service } from './build';
import { phonePlugins, type Options } from './plugins';

/** The address of the app itself. It exists only in the phone's web view. */
export const origin = 'https://app.localhost';

interface Call {
  callbackId: string;
  pluginId: string;
  methodName: string;
  options: Options & { eventName: string; callbackId: string };
}

const bridge = readFileSync('node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js', 'utf8');

/** The plug-ins with the methods that their native sources declare: the bridge refuses any other. */
function declaredPlugins() {
  const folders = [...Object.keys(dependencies).map((name) => `${name}/android`), '@capacitor/android/capacitor'];
  const sources = folders
    .map((folder) => `node_modules/${folder}/src/main`)
    .filter((folder) => existsSync(folder))
    .flatMap((folder) => readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => join(folder, file)))
    .filter((file) => /\.(java|kt)$/.test(file))
    .map((file) => readFileSync(file, 'utf8'));
  const always = ['addListener', 'removeListener', 'checkPermissions', 'requestPermissions'];
  return sources.flatMap((source) => {
    if (!/^@CapacitorPlugin/m.test(source)) return [];
    const name = (/^@CapacitorPlugin\(\s*name = "(\w+)"/m.exec(source) ?? /class (\w+)/.exec(source))?.[1];
    const own = [...source.matchAll(/@PluginMethod[^]*?(?:void|fun) (\w+)\(/g)].map(([, method]) => method);
    const kindOf = (method?: string) => (method?.endsWith('Listener') ? undefined : 'promise');
    return [{ name, methods: [...always, ...own].map((method) => ({ name: method, rtype: kindOf(method) })) }];
  });
}

/** In bytes: enough of a video to read its length and size. */
const filmStart = 2 ** 20;

/** The phone's server for the app's own files and, under a path of its own, for those of the phone. */
function serve(route: Route, build: string) {
  const { pathname } = new URL(route.request().url());
  const file = pathname.startsWith('/_capacitor_file_')
    ? fileURLToPath(pathname.replace('/_capacitor_file_', 'file://'))
    : join(build, pathname === '/' ? 'index.html' : decodeURIComponent(pathname));
  if (!existsSync(file)) return route.fulfill({ status: 404, body: 'No such file' });
  const from = /bytes=(\d+)/.exec(route.request().headers().range ?? '')?.[1];
  if (from === undefined) return route.fulfill({ path: file });

  // Only video players ask for a part, and they also accept a smaller one.
  const whole = readFileSync(file);
  const start = Number(from);
  const body = whole.subarray(start, start + filmStart);
  const range = `bytes ${start}-${start + body.length - 1}/${whole.length}`;
  return route.fulfill({ status: 206, body, headers: { 'content-type': 'video/mp4', 'accept-ranges': 'bytes', 'content-range': range } });
}

/**
 * Puts the page into a phone: the real bridge between the app and its plug-ins, and a stand-in for the native side.
 * What the app asks is listed in `asked`; `tell` plays an event of a plug-in.
 */
export async function intoPhone(page: Page, { build, backOffice }: { build: string; backOffice: string }) {
  const { plugins, ...held } = phonePlugins(backOffice);
  const asked: { call: string; options: Options }[] = [];
  const unplayed: string[] = [];
  let listeners: { id: string; event: string }[] = [];
  const waiting: [event: string, data: object][] = [];

  /** The app may have been loaded again in the meantime. */
  const answer = (result: object) => page.evaluate(`Capacitor.fromNative(${JSON.stringify(result)})`).catch(() => {});

  /** An event that nobody listens to waits for the first listener. */
  async function tell(event: string, data: object = {}) {
    const hearing = listeners.filter((listener) => listener.event === event);
    if (!hearing.length) waiting.push([event, data]);
    for (const { id } of hearing) await answer({ callbackId: id, save: true, success: true, data });
  }

  async function run({ callbackId, pluginId, methodName, options }: Call) {
    const call = `${pluginId}.${methodName}`;
    const method = plugins[pluginId]?.[methodName];
    if (!method) unplayed.push(call);
    asked.push({ call, options });
    try {
      await answer({ callbackId, success: true, data: await method?.(options) });
    } catch (error) {
      await answer({ callbackId, success: false, error: { message: String(error) } });
    }
  }

  async function receive(message: string) {
    const call = JSON.parse(message) as Call;
    const { callbackId, pluginId, methodName, options } = call;
    if (methodName === 'removeListener') {
      listeners = listeners.filter(({ id }) => id !== options.callbackId);
    } else if (methodName === 'addListener') {
      listeners.push({ id: callbackId, event: `${pluginId}.${options.eventName}` });
      for (const [event, data] of waiting.splice(0)) await tell(event, data);
    } else {
      await run(call);
    }
  }

  page.on('request', (request) => {
    if (request.isNavigationRequest() && request.frame() === page.mainFrame()) listeners = [];
  });
  await page.exposeFunction('toPhone', receive);
  await page.addInitScript(`if (window === top) {
    window.androidBridge = { postMessage: (message) => void toPhone(message) };
    window.WEBVIEW_SERVER_URL = '${origin}';
    window.Capacitor = { isLoggingEnabled: false, Plugins: {} };
    ${bridge}
    Capacitor.PluginHeaders = ${JSON.stringify(declaredPlugins())};
    for (const { name } of Capacitor.PluginHeaders) Capacitor.Plugins[name] = {};
  }`);
  await page.route(`${origin}/**`, (route) => serve(route, build));
  await page.route(`${service}/**`, async (route) => {
    const url = route.request().url().replace(service, backOffice);
    // A picture may still be on its way when the test ends.
    await route
      .fetch({ url })
      .then((response) => route.fulfill({ response }))
      .catch(() => {});
  });

  return {
    ...held,
    asked,
    unplayed,
    tell,
    options: (call: string) => asked.filter((one) => one.call === call).map(({ options }) => options),
  };
}

export type Phone = Awaited<ReturnType<typeof intoPhone>>;
