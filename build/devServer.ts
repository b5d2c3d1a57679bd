import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { createServer, loadConfigFromFile, mergeConfig, type InlineConfig, type Plugin } from 'vite';

const read = (file: string) => (existsSync(file) ? readFileSync(file, 'utf8') : '');

/**
 * All packages that the app imports. If Vite found a package only when a page needs it, it would load a second copy of the
 * framework. Vite's own search stops at the first unfinished page.
 */
function importedPackages() {
  const installed = Object.keys((JSON.parse(read('package.json')) as { dependencies: object }).dependencies);
  const imported = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.test)\.(ts|vue)$/.test(file))
    .flatMap((file) => read(`src/${file}`).match(/(?<=(?:from |import |import\()')[^']+(?<!\.css)(?=')/g) ?? [])
    .filter((path) => installed.some((name) => `${path}/`.startsWith(`${name}/`)));
  const vantStyles = readdirSync('node_modules/vant/es')
    .filter((part) => existsSync(`node_modules/vant/es/${part}/style`))
    .map((part) => `vant/es/${part}/style/index`);
  return [...new Set([...imported, 'vant/es', ...vantStyles])].sort();
}

/** An open page does not change. The next load gets the current sources, also new pages. */
function noHotReload(): Plugin {
  const readFolders = new Set<string>();
  return {
    name: 'no-hot-reload',
    enforce: 'pre',
    transform(code, id) {
      if (id.endsWith('vite/dist/client/client.mjs')) return code.replace(/^transport\.connect\(.*$/m, '');
      if (code.includes('import.meta.glob')) readFolders.add(id);
    },
    configureServer({ watcher, environments }) {
      const readAgain = () => readFolders.forEach((file) => environments.client.moduleGraph.onFileChange(file));
      watcher.on('add', readAgain).on('unlink', readAgain);
    },
  };
}

export interface DevOptions {
  /** Edits are sent to the open page over this port. Without a port they show at the next load. */
  hotPort?: number;
  /** Reads the sources only once. This is for a server that runs only during a test. */
  once?: boolean;
}

/** The app from its sources. Any number of these run side by side in one checkout. */
export async function createDevServer({ hotPort, once }: DevOptions) {
  const include = importedPackages();
  // Servers share their bundled packages only if all of this is the same.
  const bundle = [include, !hotPort, process.env.NODE_ENV, read('package-lock.json'), read('vite.config.ts')];
  const config: InlineConfig = {
    appType: 'spa',
    cacheDir: `node_modules/.vite-dev/${createHash('sha1').update(JSON.stringify(bundle)).digest('hex').slice(0, 10)}`,
    optimizeDeps: { include, noDiscovery: true },
    server: { middlewareMode: true, forwardConsole: false },
  };
  if (hotPort) return createServer(mergeConfig(config, { server: { ws: { port: hotPort } } }));

  const project = await loadConfigFromFile({ command: 'serve', mode: 'development' });
  const cold: InlineConfig = { configFile: false, plugins: [noHotReload()], server: { hmr: false, ws: false } };
  const merged: InlineConfig = mergeConfig(mergeConfig(project!.config, config), cold);
  if (once) merged.server!.watch = null;
  return createServer(merged);
}
