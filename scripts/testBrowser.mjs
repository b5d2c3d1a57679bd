// Browser tests of the sources as they are now: `npm run test:browser -- houseList [-t "part of a name"]`. Each run makes
// its own build. If that fails, the sources are served one by one, which is slower.
import { spawnSync } from 'node:child_process';
import { existsSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { installBrowser, installPackages, program } from './setup.mjs';

installPackages();
installBrowser();
const dist = mkdtempSync(join(tmpdir(), 'kestrum-'));
const build = spawnSync(process.execPath, ['scripts/buildTo.mjs', dist], { encoding: 'utf8', env: { ...process.env, VITE_BENCH: '1' } });
const built = build.status === 0;
if (!built) console.log(`${build.stderr.split('\n').slice(0, 12).join('\n')}\n\nNo build: serving the sources.`);

const args = process.argv.slice(2).map((arg) => (existsSync(`tests/browser/${arg}/`) ? `tests/browser/${arg}/` : arg));
const { status } = spawnSync(process.execPath, program('vitest', 'run', '--config', 'tests/browser/vitest.config.ts', ...args), {
  stdio: 'inherit',
  env: { ...process.env, ...(built ? { OWN_BUILD: dist } : { FROM_SOURCES: '1' }) },
});
rmSync(dist, { recursive: true });
process.exit(status ?? 1);
