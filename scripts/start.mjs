// Sets up what is missing, builds the app when it is older than its sources, and starts the local back office.
// With --dev it serves the sources: edits show at once and the back office restarts on a change, unless HOT=0.
import { spawn } from 'node:child_process';
import { build, installPackages, program } from './setup.mjs';

const dev = process.argv.includes('--dev');
const hot = dev && process.env.HOT !== '0';
installPackages();
if (!dev) build();
const watch = hot ? ['watch', '--clear-screen=false', '--include', 'backoffice/{api,desk}/**/*.ts'] : [];
const server = spawn(process.execPath, program('tsx', ...watch, 'backoffice/main.ts'), {
  stdio: 'inherit',
  env: { ...process.env, ...(dev ? { DEV: '1' } : {}) },
});
server.on('exit', (code) => process.exit(code ?? 0));
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => server.kill(signal));

// npm can end without stopping this server, which would then keep the port.
const parent = process.ppid;
function isAlone() {
  try {
    return process.ppid !== parent || !process.kill(parent, 0);
  } catch {
    return true;
  }
}
if (process.env.npm_lifecycle_event) setInterval(() => isAlone() && server.kill(), 1000).unref();
