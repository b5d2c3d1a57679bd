// @vitest-environment node
import { execFile } from 'node:child_process';
import { cpSync, existsSync, mkdtempSync, readdirSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { promisify } from 'node:util';
import { MobileProject } from '@trapezedev/project';
import sharp from 'sharp';
import { afterAll, expect, test } from 'vitest';
import { filesOf } from './files.ts';
import { makeProject } from './project.ts';
import { faultsOf, phoneSettings, type PhoneSystem } from './settings.ts';

/**
 * The least environment in which faultsOf finds nothing for Android. The package name, the edition
 * name and the stage fall back to phoneSettings' defaults, and without Google or WeChat settings
 * both optional plug-ins stay out of the Android project.
 */
const bare = 'VITE_API_ROOT=https://api.example.com\n';
/**
 * Adds the optional settings to the line above. The ampersand in the name shows whether XML files
 * get it escaped, and the package name is the one in the google.json that checkout writes, as
 * faultsOf demands.
 */
const full = `${bare}VITE_PACKAGE_NAME=com.example.homes
VITE_EDITION_NAME="安家 & Co"
VITE_UPDATE_PUBLIC_KEY=the-key
VITE_APP_ICONS=icon7
PHONE_ICON_FOLDER=icons
PHONE_GOOGLE_SERVICES=google.json
PHONE_WECHAT_APP_ID=wx0123
PHONE_WECHAT_UNIVERSAL_LINK=https://app.example.com/wechat/
`;

/**
 * One parent for the checkouts of all tests, so a single removal at the end clears them.
 */
const scratch = mkdtempSync(join(tmpdir(), 'phone-'));
// The removal deletes the links to node_modules and build as links and does not follow them, so
// the real folders stay.
afterAll(() => rmSync(scratch, { recursive: true }));

/** A separate checkout, with a simple page in place of the built app. */
function checkout() {
  const root = mkdtempSync(join(scratch, 'app-'));
  // The paths are relative to the working directory, so the tests must be started in the folder
  // that holds package.json.
  for (const path of ['package.json', 'capacitor.config.ts']) cpSync(path, join(root, path));
  // The copied configuration imports from ./build, so that folder must lie beside it. The link
  // targets are made absolute, because a relative one would be looked up from the checkout.
  for (const path of ['node_modules', 'build']) symlinkSync(resolve(path), join(root, path));
  const files = filesOf(root);
  files.write('dist-phone/index.html', '<html><head></head></html>');
  files.write('google.json', '{ "package_name": "com.example.homes" }');
  files.write('icons/icon7.svg', '<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"><circle cx="4" cy="4" r="4"/></svg>');
  // Each call replaces the whole .env, so nothing of an earlier environment is left over in the
  // file.
  function settings(env: string) {
    files.write('.env', env);
    return phoneSettings(root);
  }
  // Only the tool's launcher checks for Node 22. Without the launcher, adding and syncing also work on the Node of the tests.
  files.write('tool.cjs', 'require("@capacitor/cli/dist/index").run()');
  // The working directory matters: capacitor.config.ts reads its settings from process.cwd(). A
  // failing command rejects the promise and so fails the test.
  const tool = (...args: string[]) => promisify(execFile)(process.execPath, ['tool.cjs', ...args], { cwd: root });
  // The argument settings(env) is evaluated first, so the new .env is on the disk before the
  // tool's own process reads it.
  return { root, ...files, settings, make: (system: PhoneSystem, env: string) => makeProject(system, settings(env), tool) };
}

/**
 * Splitting gives one piece more than there are matches: "a-b-c" split at "-" has three pieces, so
 * the count is 2.
 */
const count = (text: string, part: string) => text.split(part).length - 1;
const slow = { timeout: 120_000, concurrent: true };

test('the Android project follows the settings at every run, and holds nothing that would stop or crash it', slow, async () => {
  const { root, read, make, settings } = checkout();
  const main = 'android/app/src/main';
  await make('android', bare);
  expect(read(`${main}/assets/capacitor.plugins.json`)).not.toMatch(/push-notifications|wechat/);
  expect(read(`${main}/AndroidManifest.xml`)).not.toContain('WXEntryActivity');

  // The android folder exists by now, so this run syncs where the first one added. The checks
  // after the third run thus see a project that was changed twice.
  await make('android', full);
  expect(read(`${main}/AndroidManifest.xml`)).toContain('@mipmap/icon7"');
  // Phones that show a company's icon have no other entry for the app, so it must stay when the icon is removed.
  await make('android', full.replace('VITE_APP_ICONS=icon7', ''));
  // This rewrites .env but does not make the project again. Only values from package.json are
  // taken, and those are the same for every environment.
  const { version, packages } = settings(full);
  const gradle = read('android/app/build.gradle');
  expect(gradle).toMatch(/namespace = "com.example.homes"[^]*applicationId "com.example.homes"/);
  expect(gradle).toContain(`versionName "${version}"`);
  expect(gradle).toMatch(/versionCode \d{5}/);
  const activity = read(`${main}/java/com/example/homes/AppActivity.java`);
  // The end of the pattern allows at most one line of text between the closing brace of load() and
  // that of the class.
  expect(activity).toMatch(/^package com.example.homes;[^]*class AppActivity [^]*setTextZoom\(100\);\s+}\s+.*\s+}\s*$/);
  // One match after three runs proves that the activity's code is replaced and not added again.
  expect(count(activity, 'setTextZoom')).toBe(1);
  expect(read(`${main}/res/values/strings.xml`)).toContain('"app_name">安家 &amp; Co<');
  expect(read(`${main}/assets/capacitor.plugins.json`)).toMatch(/push-notifications[^]*wechat/);
  expect(read('android/app/google-services.json')).toBe(read('google.json'));
  const config = read(`${main}/assets/capacitor.config.json`);
  expect(JSON.parse(config).plugins.LiveUpdate).toMatchObject({ publicKey: 'the-key' });
  // If WeChat's kit found its id here, it would start before the user has agreed to anything.
  expect(config).not.toContain('wx0123');

  const changed = [...read('android/settings.gradle').matchAll(/new File\(rootDir, '(.+)'\)/g)].map(([, folder]) => folder!);
  // Together with the next line: exactly four plug-in folders are redirected, and each of them
  // really holds a build.gradle.
  expect(changed.filter((folder) => existsSync(join(root, 'android', folder, 'build.gradle')))).toHaveLength(4);
  expect(changed).toHaveLength(4);

  // Takes the number at the end of the first line that has minSdk and ends in a number. A file
  // without such a line counts as 0 and cannot raise the maximum below.
  const oldestOf = (file: string) => Number(/minSdk.*?(\d+)\s*$/m.exec(read(file))?.[1] ?? 0);
  const plugins = packages.map((name) => `node_modules/${name}/android/build.gradle`).filter((file) => existsSync(file));
  // A lower value would break the build, because Android refuses a library that needs a newer
  // system than the app. A higher one would shut out phones for nothing.
  expect(oldestOf('android/variables.gradle')).toBe(Math.max(...plugins.map(oldestOf)));

  const manifest = read(`${main}/AndroidManifest.xml`);
  // Switching the icon disables ".MainActivity": that must not be the activity which notifications open.
  const kindOf = (name: string) => new RegExp(`<([\\w-]+)\\s[^<>]*android:name="\\.${name}"`).exec(manifest)?.[1];
  expect(['AppActivity', 'MainActivity'].map(kindOf)).toEqual(['activity', 'activity-alias']);
  const once = ['.wxapi.WXEntryActivity', '"com.tencent.mm"', '".icon7"', '".iconcommon"', 'permission.CAMERA', '"portrait"'];
  // Filtering for wrong counts, and not comparing numbers, makes a failure name the parts that are
  // missing or doubled.
  expect(once.filter((part) => count(manifest, part) !== 1)).toEqual([]);

  const resources = readdirSync(join(root, main, 'res'), { recursive: true, encoding: 'utf8' });
  const named = [manifest, ...resources.filter((path) => path.endsWith('.xml')).map((path) => read(`${main}/res/${path}`))].join();
  const missing = [...named.matchAll(/@(drawable|mipmap)\/(\w+)/g)].filter(
    ([, kind, name]) => !resources.some((path) => path.startsWith(kind!) && path.includes(`/${name}.`)),
  );
  expect(missing.map(([reference]) => reference)).toEqual([]);
});

test('the iOS project follows the settings at every run, and hears the push service and WeChat', slow, async () => {
  const { root, read, write, make, settings } = checkout();
  // The WeChat id without its universal link: hasWechat is then false for iOS, though it would be
  // true for Android.
  await make('ios', `${bare}PHONE_WECHAT_APP_ID=wx0123`);
  expect(read('ios/App/CapApp-SPM/Package.swift')).not.toContain('wechat');
  // In projects of earlier releases Xcode treats the privacy manifest as a source file.
  const xcode = 'ios/App/App.xcodeproj/project.pbxproj';
  // The comma at the end picks the entry in the build phase's list, not the definition of the
  // build file, which goes on with an equals sign.
  const [manifest] = /\n.*PrivacyInfo.xcprivacy in Resources \*\/,/.exec(read(xcode))!;
  // Moves that entry to the top of the list of source files, so the next run has something to put
  // right.
  write(
    xcode,
    read(xcode)
      .replace(manifest, '')
      .replace(/PBXSourcesBuildPhase;[^(]*\(/, `$&${manifest}`),
  );

  await make('ios', full);
  expect(read('ios/App/CapApp-SPM/Package.swift')).toMatch(/push-notifications[^]*wechat/);
  // Loads the project afresh from the disk, so the checks see what was committed.
  const project = new MobileProject(root, { ios: { path: 'ios/App' } });
  await project.load();
  for (const build of ['Debug', 'Release']) {
    const property = (key: string) => project.ios!.getBuildProperty('App', build, key);
    expect(property('PRODUCT_BUNDLE_IDENTIFIER')).toBe('com.example.homes');
    expect(property('MARKETING_VERSION')).toBe(settings(full).version);
    expect(property('ASSETCATALOG_COMPILER_ALTERNATE_APPICON_NAMES')).toBe('iconcommon icon7');
    expect(read(`ios/App/${property('CODE_SIGN_ENTITLEMENTS')}`)).toMatch(/aps-environment[^]*applinks:app.example.com</);
  }
  // The lookahead cannot pass a closing bracket, so it finds just the phases whose own list holds
  // the manifest.
  expect(read(xcode).match(/\w+(?=BuildPhase;[^)]*PrivacyInfo.xcprivacy)/g)).toEqual(['PBXResources']);
  expect(read('ios/App/App/PrivacyInfo.xcprivacy')).toMatch(/C617.1[^]*CA92.1/);

  const info = read('ios/App/App/Info.plist');
  expect(info).not.toContain('Landscape');
  // The plug-in's README names the purposes that it needs. If an update adds one, the next check
  // fails until the app declares it.
  const purposes = [...read('node_modules/@capacitor/geolocation/README.md').matchAll(/NS\w+UsageDescription/g)].map(([key]) => key);
  expect([...purposes, '安家 &amp; Co', 'wx0123', 'weixinULAPI'].filter((part) => count(info, part) !== 1)).toEqual([]);

  expect(count(read('ios/App/App/AppDelegate.swift'), '.capacitorDidRegisterForRemoteNotifications')).toBe(1);
  const wechat = read('node_modules/@capgo/capacitor-wechat/ios/Sources/CapacitorWechatPlugin/CapacitorWechatPlugin.swift');
  // The name comes from the plug-in's own source, so the test notices when the plug-in listens for
  // another one.
  expect(count(read('ios/App/App/SceneDelegate.swift'), /Notification.Name\(".+"\)/.exec(wechat)![0])).toBe(1);

  // The store refuses an icon with transparency.
  const icon = await sharp(join(root, 'ios/App/App/Assets.xcassets/icon7.appiconset/picture.png')).metadata();
  expect(icon).toMatchObject({ width: 1024, height: 1024, hasAlpha: false });
});

test.each([
  ['', 'VITE_API_ROOT'],
  ['VITE_BETA_API_ROOT=https://beta.example.com', 'VITE_API_ROOT'],
  [`${bare}VITE_APP_ICONS=icon8`, 'icon8.png'],
  [`${bare}PHONE_GOOGLE_SERVICES=google.json`, 'not made for cn.tarnwick.direderiv'],
])('no project is made from %j', (env, line) => {
  // The list must have exactly one entry, so each row also shows that the other checks stay quiet.
  // In the second row the stage is still "prod", which ignores the beta root.
  expect(faultsOf(checkout().settings(env), 'android')).toEqual([expect.stringContaining(line)]);
});

test('a beta build talks to the beta service', () => {
  // Both roots are set here, so the result shows that the beta root wins outside "prod".
  const settings = checkout().settings(`${bare}VITE_ENV=beta\nVITE_BETA_API_ROOT=https://beta.example.com`);
  expect(settings).toMatchObject({ stage: 'beta', apiRoot: 'https://beta.example.com' });
});
