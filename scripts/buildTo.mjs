// Builds the app into the folder that is named, with the environment's settings. Vite runs only one build of a project at a
// time, so a second one waits.
import { spawnSync } from 'node:child_process';
import { setTimeout as sleep } from 'node:timers/promises';
import { program } from './setup.mjs';

const build = () =>
  spawnSync(process.execPath, program('vite', 'build', '--logLevel', 'error', '--outDir', process.argv[2]), { encoding: 'utf8' });

let { status, stderr } = build();
while (stderr.includes('another Vite build')) {
  await sleep(1000);
  ({ status, stderr } = build());
}
process.stderr.write(stderr);
process.exit(status ?? 1);
