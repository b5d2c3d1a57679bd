// Makes the native project of a phone system when it is missing and copies the newest app into it.
import { existsSync } from 'node:fs';
import { installPackages, run } from './setup.mjs';

const [system] = process.argv.slice(2);
installPackages();
run('node_modules/.bin/vite', ['build', '--logLevel', 'warn', '--outDir', 'dist-phone'], { env: { VITE_ENV: 'prod', ...process.env } });
if (existsSync(system)) {
  run('node_modules/.bin/cap', ['sync', system]);
} else {
  run('node_modules/.bin/cap', ['add', system]);
  run('node_modules/.bin/tsx', ['scripts/declare.ts', system]);
}
console.log(`\nThe project lies in ${system}/: open it with "npx cap open ${system}" and run it from there.`);
