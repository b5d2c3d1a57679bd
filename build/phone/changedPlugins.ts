import { cpSync, rmSync } from 'node:fs';
import { basename, join } from 'node:path';
import { appSchemes } from '../../src/platform/appSchemes.ts';
import { filesOf } from './files.ts';
import { plugins } from './needs.ts';
import type { PhoneSettings } from './settings.ts';

/** A change in a source file of the plug-in: the place, and the new text. */
type Change = [file: string, place: RegExp, text: string];

const webView = 'ee/forgr/capacitor_inappbrowser/WebViewDialog.java';
const wechat = 'ee/forgr/plugin/capacitor_wechat';
const media = 'com/getcapacitor/community/media/MediaPlugin.java';

/**
 * Changes to some plug-ins for this app. If the place of a change is not found, it fails and no project is made. So
 * `package.json` names exact versions of these plug-ins: check the changes when you raise one.
 */
const changes: Record<string, Change[]> = {
  '@capgo/inappbrowser': [
    // The plug-in measures the view's place from the middle of the screen, the app from the corner of its own page.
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
    // Without a toolbar the view needs no space below the status bar.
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
    // Without this, a single missing picture counts as a page that could not be loaded.
    [
      webView,
      /(_options\.getCallbacks\(\)\.pageLoadError\(\);)(?=\s+if \(request != null && request\.isForMainFrame\(\) && !isInitialized\))/,
      'if (request != null && request.isForMainFrame()) $1',
    ],
    // "preventDeeplink" blocks every link that is not a web address. Links to the apps that our app opens must still work.
    [webView, /("preventDeeplink is true"\);\s+if \(isNotHttpOrHttps)\)/, `$1 && !url.matches("(?s)(tel|${appSchemes.join('|')}):.*"))`],
  ],
  '@capgo/capacitor-wechat': [
    // WeChat refuses a message whose thumbnail is larger than 64 KB.
    [`${wechat}/WechatImageHelper.java`, /(MAX_THUMB_BYTES = )128 \* 1024/, '$160 * 1024'],
    [`${wechat}/CapacitorWechatPlugin.java`, /scaleDown\(bitmap, 1280\)/, 'scaleDown(bitmap, 512)'],
  ],
  '@capacitor-community/media': [
    // The plug-in's albums lie in the app's own folder, which Android deletes with the app. These lie beside the camera's pictures.
    [
      media,
      /return getContext\(\)\.getExternalMediaDirs\(\)\[0\]\.getAbsolutePath\(\);/,
      `File pictures = Environment.getExternalStoragePublicDirectory(Environment.DIRECTORY_DCIM);
        pictures.mkdirs();
        return pictures.getAbsolutePath();`,
    ],
    [
      media,
      /for \(File sub : albumPath\.listFiles\(\)\) \{/,
      `File[] folders = albumPath.listFiles();
        for (File sub : folders == null ? new File[0] : folders) {`,
    ],
    // Up to Android 10 an app needs a permission to write there.
    [media, /if \(!isGalleryMode\(\)\) return true;/, 'if (Build.VERSION.SDK_INT > Build.VERSION_CODES.Q) return true;'],
    [media, /requestAllPermissions\(call,/g, 'requestPermissionForAlias("publicStorage", call,'],
    // Newer phones ignore the message by which the plug-in tells the gallery of a new picture.
    [
      media,
      /Intent mediaScanIntent = [^]*?sendBroadcast\(mediaScanIntent\);/,
      'android.media.MediaScannerConnection.scanFile(getContext(), new String[] { imageFile.getAbsolutePath() }, null, null);',
    ],
  ],
  '@capacitor/file-transfer': [
    // Up to Android 10 the plug-in asks for access to the phone's whole storage. The app uses only files in its own cache.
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

  const changed = plugins(settings, 'android').filter((name) => name in changes);
  const lines = changed.map((name) => {
    const module = name.replace('@', '').replace('/', '-');
    const copy = join(project, folder, module);
    // Android Studio writes into "build" and keeps files there open, which Windows then cannot delete.
    const isSource = (path: string) => basename(path) !== 'build';
    rmSync(join(copy, 'src'), { recursive: true, force: true });
    cpSync(join(settings.root, 'node_modules', name, 'android'), copy, { recursive: true, filter: isSource });
    const sources = filesOf(join(copy, 'src/main/java'));
    for (const [file, place, text] of changes[name]!) sources.replace(file, place, text);
    return `\nproject(':${module}').projectDir = new File(rootDir, '${folder}/${module}')`;
  });
  filesOf(project).insert('settings.gradle', /apply from: 'capacitor\.settings\.gradle'/, lines.join(''));
}
