import { cpSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { appSchemes } from '../../src/platform/appSchemes.ts';
import { filesOf } from './files.ts';
import { plugins } from './needs.ts';
import type { PhoneSettings } from './settings.ts';

/** In a source file of the plug-in: the place that changes, and what stands there in the app. */
type Change = [file: string, place: RegExp, text: string];

const webView = 'ee/forgr/capacitor_inappbrowser/WebViewDialog.java';
const wechat = 'ee/forgr/plugin/capacitor_wechat';

/** What some plug-ins do otherwise in this app. Without its place a change fails, and no project is made. */
const changes: Record<string, Change[]> = {
  '@capgo/inappbrowser': [
    // The view counts its place from the middle of the screen. The app counts from the corner of its own page.
    [
      webView,
      /(private void applyDimensions\(\) \{[^]*?\n)( +getWindow\(\)\.setAttributes\(params\);)/,
      `$1        if (height != null) {
            int[] corner = new int[2];
            capacitorWebView.getLocationInWindow(corner);
            params.gravity = android.view.Gravity.TOP | android.view.Gravity.LEFT;
            params.x += corner[0];
            params.y += corner[1];
        }
$2`,
    ],
    // Without a toolbar there is nothing to keep below the status bar, and the view needs no room for it.
    [webView, /(params\.topMargin = )statusBarHeight;/, '$1"blank".equals(_options.getToolbarType()) ? 0 : statusBarHeight;'],
    // Any page may be shown, so only one that was opened with "mayFilm" gets the camera and the microphone.
    [
      webView,
      /public void onPermissionRequest\(final PermissionRequest request\) \{/,
      `$&
                    PluginCall opening = _options.getPluginCall();
                    if (opening == null || !Boolean.TRUE.equals(opening.getBoolean("mayFilm", false))) {
                        request.deny();
                        return;
                    }`,
    ],
    [webView, /callback\.invoke\(origin, true, false\);/, 'callback.invoke(origin, false, false);'],
    // "preventDeeplink" stops every link that is no web address. Those to the apps that this one opens itself still work.
    [webView, /("preventDeeplink is true"\);\s+if \(isNotHttpOrHttps)\)/, `$1 && !url.matches("(?s)(tel|${appSchemes.join('|')}):.*"))`],
  ],
  '@capgo/capacitor-wechat': [
    // WeChat refuses a message whose thumbnail is larger than 64 KB.
    [`${wechat}/WechatImageHelper.java`, /(MAX_THUMB_BYTES = )128 \* 1024/, '$160 * 1024'],
    [`${wechat}/CapacitorWechatPlugin.java`, /scaleDown\(bitmap, 1280\)/, 'scaleDown(bitmap, 512)'],
  ],
  '@capacitor/file-transfer': [
    // Up to Android 10 it asks for the right to the phone's whole storage. The app sends and fetches files of its own cache alone.
    [
      'com/capacitorjs/plugins/filetransfer/FileTransferPlugin.kt',
      /(fun isStoragePermissionGranted\(\): Boolean \{\s+return ).*/,
      '$1true',
    ],
  ],
};

/** Puts changed copies of the plug-ins into the Android project, in place of the packages. */
export function changePlugins(settings: PhoneSettings) {
  const project = join(settings.root, 'android');
  const folder = 'changed-plugins';
  rmSync(join(project, folder), { recursive: true, force: true });

  const changed = plugins(settings, 'android').filter((name) => name in changes);
  const lines = changed.map((name) => {
    const module = name.replace('@', '').replace('/', '-');
    const copy = join(project, folder, module);
    cpSync(join(settings.root, 'node_modules', name, 'android'), copy, { recursive: true });
    const sources = filesOf(join(copy, 'src/main/java'));
    for (const [file, place, text] of changes[name]!) sources.replace(file, place, text);
    return `\nproject(':${module}').projectDir = new File(rootDir, '${folder}/${module}')`;
  });
  filesOf(project).insert('settings.gradle', /apply from: 'capacitor\.settings\.gradle'/, lines.join(''));
}
