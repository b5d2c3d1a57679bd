// All checks of the project: types, lint and unit tests side by side, then the build, then the whole app in Chromium.
import { spawn } from 'node:child_process';
import { build, installBrowser, installPackages, program } from './setup.mjs';

/** Runs a step, and prints its output when it has ended. */
function step(name, command, ...args) {
  const started = Date.now();
  const env = { ...process.env, FORCE_COLOR: undefined, NO_COLOR: '1' };
  const child = spawn(process.execPath, program(command, ...args), { env });
  let output = '';
  for (const stream of [child.stdout, child.stderr]) stream.on('data', (text) => (output += text));
  return new Promise((resolve) =>
    child.on('close', (code) => {
      console.log(`\n${code ? '✗' : '✓'} ${name} (${Math.round((Date.now() - started) / 1000)} s)`);
      console.log(output.trimEnd());
      resolve(code === 0);
    }),
  );
}

const finish = (results) => results.every(Boolean) || process.exit(1);

installPackages();
finish(
  await Promise.all([
    step('Types', 'tsx', 'scripts/types.ts'),
    step('Lint', 'eslint', 'src', 'build', 'scripts', 'tests', 'backoffice'),
    step('Format', 'prettier', '--check', '--log-level', 'warn', '.'),
    step('Unit tests', 'vitest', 'run'),
  ]),
);
installBrowser();
build({ always: true });
finish([await step('Browser tests', 'vitest', 'run', '--config', 'tests/browser/vitest.config.ts')]);
