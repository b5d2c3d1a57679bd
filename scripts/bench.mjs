// Measures the production build in Chromium on a processor slowed down four times.
import { build, installBrowser, installPackages, program, run } from './setup.mjs';

installPackages();
installBrowser();
build({ always: true });
const env = { ...process.env, BACKOFFICE_LISTINGS: '20000' };
run(process.execPath, program('tsx', 'scripts/bench/main.ts', ...process.argv.slice(2)), { env });
