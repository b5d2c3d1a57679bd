/** Declares in a fresh native project what the app uses of the phone. */
import { readFileSync, writeFileSync } from 'node:fs';
import { appSchemes } from '../src/platform/appSchemes';

/**
 * Without the common prefix, which is added below: `CAMERA` becomes `android.permission.CAMERA`.
 */
const androidPermissions = [
  'ACCESS_COARSE_LOCATION',
  'ACCESS_FINE_LOCATION',
  'ACCESS_NETWORK_STATE',
  'CAMERA',
  'POST_NOTIFICATIONS',
  'READ_EXTERNAL_STORAGE',
  'READ_MEDIA_IMAGES',
  'READ_MEDIA_VIDEO',
  'RECORD_AUDIO',
  'REQUEST_INSTALL_PACKAGES',
  'WRITE_EXTERNAL_STORAGE',
];

/**
 * iOS shows these texts when it asks the user for access, and ends an app that uses the camera or
 * microphone without one.
 */
const iphonePurposes = {
  NSCameraUsageDescription: '用于拍照、录制房源视频等场景',
  NSPhotoLibraryUsageDescription: '用于选择并上传房源图片、视频',
  NSPhotoLibraryAddUsageDescription: '用于保存房源图片、视频到相册',
  NSLocationWhenInUseUsageDescription: '用于地图找房时，找到你周围的房源',
  NSMicrophoneUsageDescription: '用于录制房源视频的声音',
};

function edit(file: string, change: (text: string) => string) {
  writeFileSync(file, change(readFileSync(file, 'utf8')));
}

/**
 * The keys are the words that the command line takes.
 */
const projects = {
  android: () =>
    edit('android/app/src/main/AndroidManifest.xml', (text) => {
      const permissions = androidPermissions.map((name) => `    <uses-permission android:name="android.permission.${name}" />`);
      // Since Android 11, an app sees only those other apps that its manifest asks about, so each
      // scheme needs an entry.
      const queries = appSchemes.map(
        (scheme) => `        <intent><action android:name="android.intent.action.VIEW" /><data android:scheme="${scheme}" /></intent>`,
      );
      // The closing tag is replaced, so it must come again at the end. A second run would find it
      // again and add everything twice, hence the fresh project.
      const declared = [...permissions, '    <queries>', ...queries, '    </queries>', '</manifest>'].join('\n');
      return text.replace('</manifest>', declared).replace('android:allowBackup="true"', 'android:allowBackup="false"');
    }),
  ios: () =>
    edit('ios/App/App/Info.plist', (text) => {
      const purposes = Object.entries(iphonePurposes).map(([key, purpose]) => `\t<key>${key}</key>\n\t<string>${purpose}</string>`);
      const schemes = appSchemes.map((scheme) => `\t\t<string>${scheme}</string>`);
      const declared = [
        ...purposes,
        '\t<key>LSApplicationQueriesSchemes</key>',
        '\t<array>',
        ...schemes,
        '\t</array>',
        '</dict>\n</plist>',
      ];
      // Inner dictionaries close with `</dict>` too. Only the outermost is directly followed by
      // `</plist>`, so the match includes both lines.
      return text.replace('</dict>\n</plist>', declared.join('\n'));
    }),
};

projects[process.argv[2] as keyof typeof projects]();
