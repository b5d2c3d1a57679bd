import type { CapacitorConfig } from '@capacitor/cli';
import { KeyboardResize } from '@capacitor/keyboard';

const config: CapacitorConfig = {
  appId: process.env.VITE_PACKAGE_NAME || 'cn.tarnwick.direderiv',
  appName: 'Kestrum',
  webDir: 'dist-phone',
  backgroundColor: '#F8F8F8',
  appendUserAgent: 'Kestrum',
  plugins: {
    SplashScreen: { launchAutoHide: false },
    StatusBar: { overlaysWebView: true, style: 'LIGHT', backgroundColor: '#F8F8F8' },
    Keyboard: { resize: KeyboardResize.Native },
    // New resources that do not start within this time give way to those of the installed app.
    LiveUpdate: {
      publicKey: process.env.VITE_UPDATE_PUBLIC_KEY || undefined,
      readyTimeout: 15_000,
      autoDeleteBundles: true,
      autoBlockRolledBackBundles: true,
    },
  },
};

export default config;
