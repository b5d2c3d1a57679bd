// Browser tests of the sources as they are now: `npm run test:browser -- houseList [-t "part of a name"]`.
// Each run has a build of its own. While some page cannot be built, the sources are served one by one, which is slower.
import { spawnSync } from 'node:child_process';
import { existsSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { installBrowser } from './setup.mjs';

const run = (command, args, env, stdio = 'inherit') =>
  spawnSync(`node_modules/.bin/${command}`, args, { stdio, env: { ...process.env, ...env } });

installBrowser();
const dist = mkdtempSync(join(tmpdir(), 'kestrum-'));
const buildApp = () => run('vite', ['build', '--logLevel', 'error', '--outDir', dist], { VITE_BENCH: '1' }, 'pipe');
let build = buildApp();
// Vite builds a project once at a time: a test run beside this one has its turn first.
while (String(build.stderr).includes('another Vite build')) {
  await sleep(1000);
  build = buildApp();
}
const built = build.status === 0;
if (!built) console.log(`${String(build.stderr).split('\n').slice(0, 12).join('\n')}\n\nNo build: serving the sources.`);

const args = process.argv.slice(2).map((arg) => (existsSync(`tests/browser/${arg}/`) ? `tests/browser/${arg}/` : arg));
const { status } = run(
  'vitest',
  ['run', '--config', 'tests/browser/vitest.config.ts', ...args],
  built ? { OWN_BUILD: dist } : { FROM_SOURCES: '1' },
);
rmSync(dist, { recursive: true });
process.exit(status ?? 1);
