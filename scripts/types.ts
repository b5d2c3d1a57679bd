/*
 * Writes the component types, then checks with vue-tsc; a run without a status exits with 1.
 */
import { spawnSync } from 'node:child_process';
import { writeComponentTypes } from '../build/components';
import { program } from './setup.mjs';

writeComponentTypes();
process.exit(spawnSync(process.execPath, program('vue-tsc', '--noEmit'), { stdio: 'inherit' }).status ?? 1);
