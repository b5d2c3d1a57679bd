import type { CapacitorConfig } from '@capacitor/cli';
import { KeyboardResize } from '@capacitor/keyboard';
import { android, colours, oldest, plugins } from './build/phone/needs.ts';
import { phoneSettings } from './build/phone/settings.ts';

const settings = phoneSettings(process.cwd());

const config: CapacitorConfig = {
  appId: settings.packageName,
  appName: settings.name,
  webDir: 'dist-phone',
  backgroundColor: colours.window,
  appendUserAgent: 'Kestrum',
  // No `server.errorPath` for older web views: that page cannot close the splash screen and would stay under it.
  android: { includePlugins: plugins(settings, 'android'), minWebViewVersion: oldest.webView, allowMixedContent: settings.plainHttp },
  ios: { includePlugins: plugins(settings, 'ios') },
  plugins: {
    SplashScreen: { launchAutoHide: false, backgroundColor: colours.window, androidScaleType: 'CENTER' },
    StatusBar: { overlaysWebView: true, style: 'LIGHT', backgroundColor: colours.window },
    SystemBars: { style: 'LIGHT', initialViewportFitValueHint: 'cover' },
    Keyboard: { resize: KeyboardResize.Native },
    LocalNotifications: { smallIcon: android.notificationIcon, iconColor: colours.accent },
    // New resources that do not start within this time give way to those of the installed app.
    LiveUpdate: {
      publicKey: settings.updateKey,
      readyTimeout: 15_000,
      autoDeleteBundles: true,
      autoBlockRolledBackBundles: true,
    },
  },
};

export default config;
