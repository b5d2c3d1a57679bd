// Sets up what is missing, then makes the native project of a phone system.
import { spawnSync } from 'node:child_process';
import { installPackages, program } from './setup.mjs';

installPackages();
process.exit(spawnSync(process.execPath, program('tsx', 'scripts/phoneProject.ts', process.argv[2]), { stdio: 'inherit' }).status ?? 1);
