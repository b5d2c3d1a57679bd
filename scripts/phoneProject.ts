// Builds the app for a phone system and brings its native project up to date with the settings.
import { makeProject } from '../build/phone/project.ts';
import { faultsOf, hasWechat, phoneSettings, type PhoneSystem } from '../build/phone/settings.ts';
import { program, run, runNpm } from './setup.mjs';

const system = process.argv[2] as PhoneSystem;
const settings = phoneSettings(process.cwd());

/** Capacitor's tool needs Node 22. If this Node is older, npm downloads Node 22 for this tool alone. */
function capacitor(...args: string[]) {
  const tool = ['node_modules/@capacitor/cli/bin/capacitor', ...args];
  // `parseInt` stops at the first dot, so "22.11.0" counts as 22.
  if (parseInt(process.versions.node) >= 22) run(process.execPath, tool);
  else runNpm('npx', ['--yes', '--package', 'node@22', 'node', ...tool]);
}

/**
 * All faults are printed together, and the script ends before anything is built or changed.
 */
const faults = faultsOf(settings, system);
if (faults.length) {
  console.error(faults.join('\n'));
  process.exit(1);
}

/**
 * The settings come after the spread, so they win over variables of the same name in the shell.
 * Vite hands variables that begin with `VITE_` to the app's code.
 */
const env = {
  ...process.env,
  VITE_ENV: settings.stage,
  VITE_BACKUP_API_ROOT: settings.backupApiRoot,
  VITE_WECHAT_APP_ID: settings.wechatAppId,
  VITE_WECHAT_UNIVERSAL_LINK: settings.universalLink,
};
run(process.execPath, program('vite', 'build', '--mode', 'phone', '--logLevel', 'warn', '--outDir', 'dist-phone'), { env });
// Gets `capacitor` as a function, so the choice of Node stays in this script.
await makeProject(system, settings, capacitor);

/**
 * Unlike the faults above, these gaps do not stop the build. Each condition gives a text or
 * something falsy, which the filter drops: push is named only for Android, and only if its setting
 * is empty.
 */
const lacks = [
  ...settings.missingHosts,
  !hasWechat(settings, system) && "WeChat's kit (PHONE_WECHAT_…)",
  system === 'android' && !settings.googleServices && 'push (PHONE_GOOGLE_SERVICES)',
  !settings.updateKey && 'a check of updates (VITE_UPDATE_PUBLIC_KEY)',
].filter(Boolean);
console.log(`\n${settings.name} ${settings.version} (${settings.packageName}) talks to ${settings.apiRoot} as "${settings.stage}".`);
if (lacks.length) console.log(`It goes without: ${lacks.join(', ')}.`);
console.log(system === 'ios' ? 'Open ios/App/App.xcodeproj in Xcode and run it.' : 'Open android/ in Android Studio and run it.');
