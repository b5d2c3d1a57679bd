import { spawnSync } from 'node:child_process';
import { writeComponentTypes } from '../build/components';

writeComponentTypes();
process.exit(spawnSync('node_modules/.bin/vue-tsc', ['--noEmit'], { stdio: 'inherit' }).status ?? 1);
