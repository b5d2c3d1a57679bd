import { execFileSync, spawnSync } from 'node:child_process';
import { existsSync, readdirSync, statSync } from 'node:fs';

export const run = (command, args, options = {}) => execFileSync(command, args, { stdio: 'inherit', ...options });

const changed = (path) => (existsSync(path) ? statSync(path).mtimeMs : 0);

/** Installs the packages when they are missing or older than the lock file. */
export function installPackages() {
  if (changed('node_modules/.package-lock.json') >= changed('package-lock.json')) return;
  console.log('Installing packages …');
  run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']);
}

const sources = ['src', 'build', 'pictures', 'public', 'index.html', 'vite.config.ts', 'package.json'];

/** Their values are built in; a phone's settings have files of their own. */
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
  run('node_modules/.bin/vite', ['build', '--logLevel', 'warn'], { env: { ...process.env, VITE_BENCH: '1' } });
}

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

export const findChromium = () =>
  process.env.CHROMIUM || names.map((name) => spawnSync('which', [name], { encoding: 'utf8' }).stdout.trim()).find(Boolean);

const hasChineseFont = () => spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' }).stdout?.trim();

/** The browser tests need Chromium and a Chinese font: installed where that is allowed, else named. */
export function installBrowser() {
  const missing = [...(findChromium() ? [] : ['chromium']), ...(hasChineseFont() ? [] : ['fonts-noto-cjk'])];
  if (!missing.length) return;
  if (process.getuid?.() === 0 && spawnSync('which', ['apt-get']).status === 0) {
    console.log(`Installing ${missing.join(' and ')} …`);
    const quiet = { stdio: ['ignore', 'ignore', 'inherit'], env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } };
    run('apt-get', ['update', '-qq'], quiet);
    run('apt-get', ['install', '-y', '-qq', ...missing], quiet);
  } else {
    console.error(`Please install ${missing.join(' and ')} (or name the browser in CHROMIUM): the browser tests need it.`);
    process.exit(1);
  }
}
