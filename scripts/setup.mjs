import { execFileSync, spawnSync } from 'node:child_process';
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));
const isWindows = process.platform === 'win32';

export const run = (command, args, options = {}) => execFileSync(command, args, { stdio: 'inherit', ...options });

/**
 * The arguments with which Node runs the program of an installed package: `run(process.execPath, program('vite', 'build'))`.
 * It works on every system, while the links in node_modules/.bin differ.
 */
export function program(name, ...args) {
  const folder = join(root, 'node_modules', name);
  const { bin } = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8'));
  return [join(folder, bin[name] ?? bin), ...args];
}

/** npm and npx are scripts of the system's shell on Windows. */
export const runNpm = (command, args) => run(command, args, { shell: isWindows });

const changed = (path) => (existsSync(path) ? statSync(path).mtimeMs : 0);

/** Installs the packages when they are missing or older than the lock file. */
export function installPackages() {
  if (changed('node_modules/.package-lock.json') >= changed('package-lock.json')) return;
  console.log('Installing packages …');
  runNpm('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']);
}

const sources = ['src', 'build', 'pictures', 'public', 'index.html', 'vite.config.ts', 'package.json'];

/** The values in these files become part of the build. The phone builds have files of their own. */
const settings = () => readdirSync('.').filter((name) => name.startsWith('.env') && !name.includes('phone'));

function newest(path) {
  if (!existsSync(path)) return 0;
  if (!statSync(path).isDirectory()) return changed(path);
  return Math.max(0, ...readdirSync(path).map((name) => newest(`${path}/${name}`)));
}

/** Builds the app for the local back office when a source is newer than the last build. */
export function build({ always = false } = {}) {
  if (!always && changed('dist/index.html') > Math.max(...[...sources, ...settings()].map(newest))) return;
  console.log('Building the app …');
  run(process.execPath, program('vite', 'build', '--logLevel', 'warn'), { env: { ...process.env, VITE_BENCH: '1' } });
}

const browserNames = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** Where browsers are that are not on the PATH. */
const browserPlaces = {
  darwin: ['Google Chrome', 'Chromium', 'Microsoft Edge'].map((name) => `/Applications/${name}.app/Contents/MacOS/${name}`),
  win32: [process.env.ProgramFiles, process.env['ProgramFiles(x86)'], process.env.LOCALAPPDATA]
    .filter(Boolean)
    .flatMap((folder) => [join(folder, 'Google/Chrome/Application/chrome.exe'), join(folder, 'Microsoft/Edge/Application/msedge.exe')]),
};

const onPath = (name) => (process.env.PATH ?? '').split(delimiter).map((folder) => join(folder, name));

export const findChromium = () =>
  process.env.CHROMIUM || [...browserNames.flatMap(onPath), ...(browserPlaces[process.platform] ?? [])].find((path) => existsSync(path));

/** macOS and Windows always have one. */
const hasChineseFont = () => process.platform !== 'linux' || !!spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' }).stdout?.trim();

/** The browser tests need Chromium and a Chinese font. Installs them if that is allowed, else tells what is missing. */
export function installBrowser() {
  const missing = [...(findChromium() ? [] : ['chromium']), ...(hasChineseFont() ? [] : ['fonts-noto-cjk'])];
  if (!missing.length) return;
  if (process.getuid?.() === 0 && onPath('apt-get').some((path) => existsSync(path))) {
    console.log(`Installing ${missing.join(' and ')} …`);
    const quiet = { stdio: ['ignore', 'ignore', 'inherit'], env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } };
    run('apt-get', ['update', '-qq'], quiet);
    run('apt-get', ['install', '-y', '-qq', ...missing], quiet);
  } else {
    console.error(`Please install ${missing.join(' and ')} (or name the browser in CHROMIUM): the browser tests need it.`);
    process.exit(1);
  }
}
