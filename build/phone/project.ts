import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { MobileProject } from '@trapezedev/project';
import { declareAndroid } from './android.ts';
import { declareIos } from './ios.ts';
import type { PhoneSettings, PhoneSystem } from './settings.ts';

// Else the library prints every file that it reads.
process.env.VERBOSE ??= 'false';

/** Runs Capacitor's command-line tool in the settings' folder. */
type Tool = (command: 'add' | 'sync', system: PhoneSystem) => unknown;

/** Makes the native project when it is missing, copies the built app into it and declares what the app needs. */
export async function makeProject(system: PhoneSystem, settings: PhoneSettings, capacitor: Tool) {
  await capacitor(existsSync(join(settings.root, system)) ? 'sync' : 'add', system);
  const project = new MobileProject(settings.root, system === 'ios' ? { ios: { path: 'ios/App' } } : { android: { path: 'android' } });
  await project.load();
  await (system === 'ios' ? declareIos(project.ios!, settings) : declareAndroid(project.android!, settings));
  await project.commit();
}
