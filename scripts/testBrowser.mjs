// Browser tests against the sources, without a build: `npm run test:browser -- houseList [-t "part of a name"]`.
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { installBrowser } from './setup.mjs';

installBrowser();
const args = process.argv.slice(2).map((arg) => (existsSync(`tests/browser/${arg}/`) ? `tests/browser/${arg}/` : arg));
const { status } = spawnSync('node_modules/.bin/vitest', ['run', '--config', 'tests/browser/vitest.config.ts', ...args], {
  stdio: 'inherit',
  env: { ...process.env, FROM_SOURCES: '1' },
});
process.exit(status ?? 1);
