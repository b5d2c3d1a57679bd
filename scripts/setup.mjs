import { spawnSync } from 'node:child_process';
import { existsSync, lstatSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { userInfo } from 'node:os';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));
const isWindows = process.platform === 'win32';

// An older Node fails inside the packages, with a message that does not tell why.
const oldestNode = JSON.parse(readFileSync(join(root, 'package.json'), 'utf8')).engines.node.replace('>=', '');
if (process.versions.node.localeCompare(oldestNode, 'en', { numeric: true }) < 0) {
  console.error(`Kestrum needs Node.js ${oldestNode} or newer. This is Node.js ${process.versions.node}.`);
  process.exit(1);
}

// In a container the user may have a number but no name. Packages that ask for the name would fail.
try {
  userInfo();
} catch {
  const option = `--import=${new URL('namelessUser.mjs', import.meta.url)}`;
  process.env.NODE_OPTIONS = `${process.env.NODE_OPTIONS ?? ''} ${option}`;
}

/** Runs a command. If it fails, this process ends too, without another message: the command has told why. */
export function run(command, args, options = {}) {
  const { status, error } = spawnSync(command, args, { stdio: 'inherit', ...options });
  if (error) console.error(error.message);
  if (status !== 0) process.exit(status ?? 1);
}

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

/**
 * Installs the packages when they are missing or older than the lock file. A linked folder belongs to another checkout, and npm
 * would empty it there.
 */
export function installPackages() {
  if (lstatSync('node_modules', { throwIfNoEntry: false })?.isSymbolicLink()) return;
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
