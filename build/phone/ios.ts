/*
 * Brings an iOS project in line with the app's settings: build properties, property lists,
 * entitlements, the privacy manifest, pictures and code in the two delegates. Entries of the Xcode
 * project go through the project object, while Swift code and pictures are written straight to the
 * folder. Inserted code replaces its earlier copy, so a second run does not add it twice. The
 * Swift files come first, and a missing insertion place there stops the run before the build
 * properties change.
 */
import { join } from 'node:path';
import type { IosProject } from '@trapezedev/project/dist/ios/project';
import { iconNames, splash, squareIcon, standardIcon } from './artwork.ts';
import { filesOf } from './files.ts';
import { ios, oldest } from './needs.ts';
import { hasWechat, type PhoneSettings } from './settings.ts';

const target = 'App';

function declareBuild(project: IosProject, settings: PhoneSettings) {
  const properties = {
    PRODUCT_BUNDLE_IDENTIFIER: settings.packageName,
    MARKETING_VERSION: settings.version,
    CURRENT_PROJECT_VERSION: String(settings.versionCode),
    IPHONEOS_DEPLOYMENT_TARGET: oldest.ios,
    ASSETCATALOG_COMPILER_ALTERNATE_APPICON_NAMES: iconNames(settings).join(' '),
    ASSETCATALOG_COMPILER_INCLUDE_ALL_APPICON_ASSETS: 'YES',
    // WeChat's kit is a static library whose categories the linker would drop.
    OTHER_LDFLAGS: '$(inherited) -ObjC',
  };
  for (const [key, value] of Object.entries(properties)) project.setBuildProperty(target, null, key, value);
}

async function declareLists(project: IosProject, settings: PhoneSettings) {
  const { name, plainHttp, wechatAppId, universalLink } = settings;
  const wechat = hasWechat(settings, 'ios');
  const info = (await project.getPlistFile('App/Info.plist'))!;
  await info.load();
  // Later keys win: what the list already holds stays unless ios.info names it, and the settings
  // come last. Without WeChat the URL types are still written, as an empty list, so that an
  // earlier scheme does not remain.
  info.setDocument({
    ...info.getDocument(),
    ...ios.info,
    CFBundleDisplayName: name,
    CFBundleURLTypes: wechat ? [{ CFBundleTypeRole: 'Editor', CFBundleURLName: 'weixin', CFBundleURLSchemes: [wechatAppId] }] : [],
    NSAppTransportSecurity: { NSAllowsArbitraryLoads: plainHttp },
  });
  // With WeChat the universal link must be a full address, or new URL throws. Only its host is
  // used, without scheme and path.
  await project.setEntitlements(target, null, {
    // Xcode turns this into "production" when it signs for the store.
    'aps-environment': 'development',
    ...(wechat ? { 'com.apple.developer.associated-domains': [`applinks:${new URL(universalLink!).host}`] } : {}),
  });
}

async function declarePrivacy(project: IosProject, { root }: PhoneSettings) {
  const files = filesOf(join(root, 'ios/App'));
  const path = 'App/PrivacyInfo.xcprivacy';
  files.write(path, '<plist version="1.0"><dict></dict></plist>');
  const privacy = (await project.getPlistFile(path))!;
  await privacy.load();
  privacy.setDocument({
    NSPrivacyAccessedAPITypes: Object.entries(ios.privacyReasons).map(([kind, reason]) => ({
      NSPrivacyAccessedAPIType: `NSPrivacyAccessedAPICategory${kind}`,
      NSPrivacyAccessedAPITypeReasons: [reason],
    })),
  });
  // The project file is checked first, so that a second run does not list the manifest again.
  if (!files.read('App.xcodeproj/project.pbxproj').includes('PrivacyInfo.xcprivacy')) await project.addFile(join(path));
  copyIntoApp(project, 'PrivacyInfo.xcprivacy');
}

/** The library does not know this type of file: it writes "undefined" and lists it as a source, which Xcode does not copy. */
function copyIntoApp(project: IosProject, file: string) {
  const xcode = project.getPbxProject()!;
  const entries: { path?: string; explicitFileType?: string; fileEncoding?: string }[] = Object.values(xcode.pbxFileReferenceSection());
  // The section also holds plain comment strings, which have no path.
  const entry = entries.find(({ path }) => path?.includes(file))!;
  delete entry.explicitFileType;
  delete entry.fileEncoding;
  Object.assign(entry, { lastKnownFileType: 'text.xml' });

  const appTarget = project.getAppTarget()!.id;
  const sources: { comment: string }[] = xcode.pbxSourcesBuildPhaseObj(appTarget).files;
  const position = sources.findIndex(({ comment }) => comment.startsWith(file));
  // The entry leaves the sources and joins the resources in one step. Once it is moved, a later
  // search gives -1 and nothing happens.
  if (position >= 0) xcode.pbxResourcesBuildPhaseObj(appTarget).files.push(...sources.splice(position, 1));
}

async function declarePictures(settings: PhoneSettings) {
  const assets = filesOf(join(settings.root, 'ios/App/App/Assets.xcassets'));
  function add(set: string, picture: Buffer, facts = {}) {
    const images = [{ filename: 'picture.png', idiom: 'universal', ...facts }];
    assets.write(`${set}/picture.png`, picture);
    assets.write(`${set}/Contents.json`, JSON.stringify({ images, info: { author: 'xcode', version: 1 } }, null, 2));
  }
  const asIcon = { platform: 'ios', size: '1024x1024' };
  // The anchors match only the set folders directly in the catalogue, which go with all they hold.
  // So icons of companies that are no longer in the settings disappear.
  assets.remove(/^(\w+\.appiconset|Splash\.imageset)$/);
  // The margin on each side of the icon is (2732 - 232) / 2 = 1250 pixels.
  add('Splash.imageset', await splash(settings, 2732, 232));
  // The standard icon is written twice, here as AppIcon and below under its own name, because
  // iconNames lists it too.
  add('AppIcon.appiconset', await squareIcon(settings, standardIcon, 1024), asIcon);
  for (const icon of iconNames(settings)) add(`${icon}.appiconset`, await squareIcon(settings, icon, 1024), asIcon);
}

export async function declareIos(project: IosProject, settings: PhoneSettings) {
  const sources = filesOf(join(settings.root, 'ios/App/App'));
  sources.insert('AppDelegate.swift', /var window: UIWindow\?/, ios.appDelegate);
  sources.insert('SceneDelegate.swift', /continue userActivity: NSUserActivity\) \{/, ios.onUniversalLink);
  declareBuild(project, settings);
  await declareLists(project, settings);
  await declarePrivacy(project, settings);
  await declarePictures(settings);
}
