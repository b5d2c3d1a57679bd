import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { AndroidProject } from '@trapezedev/project/dist/android/project';
import { adaptiveIcon, iconNames, notificationIcon, splash, standardIcon } from './artwork.ts';
import { changePlugins } from './changedPlugins.ts';
import { filesOf } from './files.ts';
import { android, colours, oldest } from './needs.ts';
import { hasWechat, type PhoneSettings } from './settings.ts';

const namespace = 'xmlns:android="http://schemas.android.com/apk/res/android"';

/**
 * The plug-in that changes the icon disables the component with the first name. Here that is only the usual entry in the
 * launcher. The activity itself has the second name, and notifications open it.
 */
const entry = 'MainActivity';
const activity = 'AppActivity';

/** Moves the activity to its name in the app's package, and adds the code that the app needs. Other code in it stays. */
function placeActivity(root: string, former: string, packageName: string) {
  const folder = join(root, 'android/app/src/main/java');
  const java = filesOf(folder);
  const pathOf = (name: string, inPackage: string) => `${inPackage.replaceAll('.', '/')}/${name}.java`;
  const made = pathOf(entry, former);
  const source = existsSync(join(folder, made)) ? made : pathOf(activity, former);
  const code = java.read(source).replace(former, packageName).replace(entry, activity).replace('{}', '{\n}');
  java.remove(new RegExp(`^${source}$`));
  java.write(pathOf(activity, packageName), code);
  java.insert(pathOf(activity, packageName), /extends BridgeActivity \{/, android.activity);
}

/** The library edits Gradle files only where Java is installed, so these are changed as text. */
function declareBuild({ root, packageName, version, versionCode, googleServices }: PhoneSettings) {
  const project = filesOf(join(root, 'android'));
  const gradle = 'app/build.gradle';
  placeActivity(root, /namespace = "(.+)"/.exec(project.read(gradle))![1]!, packageName);
  project.replace(gradle, /(namespace =|applicationId) ".*"/g, `$1 "${packageName}"`);
  project.replace(gradle, /versionCode \d+/, `versionCode ${versionCode}`);
  project.replace(gradle, /versionName ".*"/, `versionName "${version}"`);
  project.replace('variables.gradle', /minSdkVersion = \d+/, `minSdkVersion = ${oldest.androidSdk}`);
  if (googleServices) project.write('app/google-services.json', readFileSync(googleServices));
}

/** WeChat sends its answers to an activity with this name in the app's own package. */
const wechatEntry = `
  <activity android:name="ee.forgr.plugin.capacitor_wechat.WechatResponseActivity" android:exported="false"
    android:launchMode="singleTask" android:theme="@android:style/Theme.Translucent.NoTitleBar" />
  <activity-alias android:name=".wxapi.WXEntryActivity" android:exported="true"
    android:targetActivity="ee.forgr.plugin.capacitor_wechat.WechatResponseActivity" />`;

const launcherEntry = (name: string, icon: string, enabled: boolean) => `
  <activity-alias android:name=".${name}" android:targetActivity=".${activity}" android:enabled="${enabled}" android:exported="true"
    android:icon="@mipmap/${icon}" android:roundIcon="@mipmap/${icon}">
    <intent-filter><action android:name="android.intent.action.MAIN" /><category android:name="android.intent.category.LAUNCHER" /></intent-filter>
  </activity-alias>`;

/** The push service stays silent until the app registers, which is after the user accepted the policies. */
const pushEntries = `
  <meta-data android:name="firebase_messaging_auto_init_enabled" android:value="false" />
  <meta-data android:name="com.google.firebase.messaging.default_notification_icon" android:resource="@drawable/${android.notificationIcon}" />`;

/**
 * Icons that the app no longer has. On a phone that shows one, the usual entry is disabled, and stays disabled after an
 * update. Without an entry for the old icon, the app would disappear from the home screen.
 */
function formerIcons({ root }: PhoneSettings, icons: string[]) {
  const manifest = filesOf(join(root, 'android/app/src/main')).read('AndroidManifest.xml');
  const entries = [...manifest.matchAll(/android:name="\.(icon\d+)"/g)].map(([, name]) => name!);
  return entries.filter((name) => !icons.includes(name));
}

function declareManifest(project: AndroidProject, settings: PhoneSettings) {
  const manifest = project.getAndroidManifest();
  const { packages, schemes, actions } = android.sees;
  const queries = [
    ...packages.map((name) => `<package android:name="${name}" />`),
    ...schemes.map((scheme) => `<intent><action android:name="android.intent.action.VIEW" /><data android:scheme="${scheme}" /></intent>`),
    ...actions.map((name) => `<intent><action android:name="${name}" /></intent>`),
  ];
  const permissions = android.permissions.map((name) => `<uses-permission android:name="android.permission.${name}" />`);
  const icons = iconNames(settings);
  const launcher = [
    launcherEntry(entry, standardIcon, true),
    ...icons.map((icon) => launcherEntry(icon, icon, false)),
    ...formerIcons(settings, icons).map((icon) => launcherEntry(icon, standardIcon, false)),
  ];
  const entries = [...launcher, hasWechat(settings, 'android') ? wechatEntry : '', pushEntries];

  const earlierEntries = '//application/*[contains(@android:name, "capacitor_wechat") or contains(@android:name, "firebase")]';
  const madeEntry = '//activity/intent-filter[category/@android:name="android.intent.category.LAUNCHER"]';
  manifest.deleteNodes(`//uses-permission | //queries | //activity-alias | ${earlierEntries} | ${madeEntry}`);
  manifest.injectFragment('manifest', `${permissions.join('')}<queries>${queries.join('')}</queries>`);
  manifest.injectFragment('manifest/application', entries.join(''));
  manifest.setAttrs('manifest/application', {
    'android:allowBackup': 'false',
    'android:largeHeap': 'true',
    'android:icon': `@mipmap/${standardIcon}`,
    'android:roundIcon': `@mipmap/${standardIcon}`,
    'android:usesCleartextTraffic': String(settings.plainHttp),
    // Android 10 lets an app write to the phone's album only with this. Other versions ignore it.
    'android:requestLegacyExternalStorage': 'true',
  });
  manifest.setAttrs(`//activity[@android:name=".${entry}" or @android:name=".${activity}"]`, {
    'android:name': `.${activity}`,
    'android:screenOrientation': 'portrait',
  });
}

const asResource = (text: string) =>
  text
    .replace(/['"\\@?]/g, '\\$&')
    .replaceAll('&', '&amp;')
    .replaceAll('<', '&lt;');

async function declareResources(settings: PhoneSettings) {
  const resources = filesOf(join(settings.root, 'android/app/src/main/res'));
  const { name, packageName } = settings;
  const texts = { app_name: name, title_activity_main: name, package_name: packageName, custom_url_scheme: packageName };
  for (const [key, text] of Object.entries(texts)) {
    resources.replace('values/strings.xml', new RegExp(`(?<=name="${key}">).*(?=</string>)`), asResource(text).replaceAll('$', '$$$$'));
  }
  resources.replace('values/styles.xml', /Theme\.AppCompat\.\w+\.NoActionBar/, 'Theme.AppCompat.Light.NoActionBar');
  resources.replace(
    'values/styles.xml',
    /(?<=parent="Theme.SplashScreen">)[^]*?(?=<\/style>)/,
    `
        <item name="windowSplashScreenBackground">${colours.window}</item>
        <item name="windowSplashScreenAnimatedIcon">@drawable/splash</item>
    `,
  );

  resources.remove(/\/(splash\.png|ic_launcher\w*\.\w+|icon\d+\w*\.\w+)$/);
  resources.write('drawable-xxxhdpi/splash.png', await splash(settings, 1152, 288));
  resources.write(`drawable-xxxhdpi/${android.notificationIcon}.png`, notificationIcon());
  for (const icon of iconNames(settings)) {
    const layers = `<background android:drawable="@android:color/white" /><foreground android:drawable="@mipmap/${icon}_layer" />`;
    resources.write(`mipmap-xxxhdpi/${icon}_layer.png`, await adaptiveIcon(settings, icon));
    resources.write(`mipmap-anydpi-v26/${icon}.xml`, `<adaptive-icon ${namespace}>${layers}</adaptive-icon>\n`);
  }
}

export async function declareAndroid(project: AndroidProject, settings: PhoneSettings) {
  declareBuild(settings);
  changePlugins(settings);
  declareManifest(project, settings);
  await declareResources(settings);
}
