// Sets up what is missing, builds the app when it is older than its sources, and starts the local back office.
import { spawn } from 'node:child_process';
import { build, installPackages } from './setup.mjs';

const dev = process.argv.includes('--dev');
installPackages();
if (!dev) build();
const server = spawn('node_modules/.bin/tsx', ['backoffice/main.ts'], {
  stdio: 'inherit',
  env: { ...process.env, ...(dev ? { DEV: '1' } : {}) },
});
server.on('exit', (code) => process.exit(code ?? 0));
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => server.kill(signal));
