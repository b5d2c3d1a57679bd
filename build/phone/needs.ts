/** What the app and its plug-ins need of a phone. Every run writes it into the native projects again. */
import { appSchemes } from '../../src/platform/appSchemes.ts';
import { hasWechat, type PhoneSettings, type PhoneSystem } from './settings.ts';

export const colours = { window: '#F8F8F8', accent: '#007AFF' };

/**
 * The scanner needs Android 8 (26). The pages use the array methods of ES2023 and `color-mix()`, and their libraries use
 * look-behind in regular expressions. index.html tells the user if the web view is too old.
 */
export const oldest = { androidSdk: 26, webView: 111, ios: '16.4' };

/**
 * A plug-in without its settings would crash the app, so it is left out of the project. The scripts ask the phone which
 * plug-ins it has. This also works for scripts that come later as an update.
 */
export function plugins(settings: PhoneSettings, system: PhoneSystem) {
  const carried: Record<string, boolean | undefined> = {
    '@capacitor/push-notifications': system === 'ios' || Boolean(settings.googleServices),
    '@capgo/capacitor-wechat': hasWechat(settings, system),
  };
  return settings.packages.filter((name) => carried[name] ?? true);
}

export const android = {
  permissions: [
    'ACCESS_COARSE_LOCATION',
    'ACCESS_FINE_LOCATION',
    'ACCESS_NETWORK_STATE',
    'CAMERA',
    'INTERNET',
    'MODIFY_AUDIO_SETTINGS',
    'POST_NOTIFICATIONS',
    'READ_EXTERNAL_STORAGE',
    'RECORD_AUDIO',
    'REQUEST_INSTALL_PACKAGES',
    'WRITE_EXTERNAL_STORAGE',
  ],
  /** Since Android 11 an app sees only the other apps that it lists here. */
  sees: { packages: ['com.tencent.mm'], schemes: appSchemes, actions: ['android.media.action.VIDEO_CAPTURE'] },
  notificationIcon: 'ic_notification',
  /**
   * Android gives an activity that it restores, or starts from the list of recent apps, the intent that once started it. The app would
   * take it for another tap on the same notification. A new tap comes to a restored activity by itself, after `onCreate`.
   *
   * All sizes depend on the width of the screen. Texts that follow the phone's font size would be cut off.
   */
  activity: `
    @Override
    protected void onCreate(android.os.Bundle savedInstanceState) {
        boolean isFromHistory = (getIntent().getFlags() & android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0;
        if (savedInstanceState != null || isFromHistory) {
            setIntent(new android.content.Intent(android.content.Intent.ACTION_MAIN));
        }
        super.onCreate(savedInstanceState);
    }

    @Override
    protected void load() {
        super.load();
        getBridge().getWebView().getSettings().setTextZoom(100);
    }`,
};

const locationPurpose = '用于地图找房时，找到你周围的房源';

export const ios = {
  info: {
    CFBundleDevelopmentRegion: 'zh_CN',
    LSApplicationQueriesSchemes: [...appSchemes, 'weixinULAPI', 'weixinURLParamsAPI'],
    NSCameraUsageDescription: '用于拍照、录制房源视频等场景',
    NSLocationAlwaysAndWhenInUseUsageDescription: locationPurpose,
    NSLocationWhenInUseUsageDescription: locationPurpose,
    NSMicrophoneUsageDescription: '用于录制房源视频的声音',
    NSPhotoLibraryAddUsageDescription: '用于保存房源图片、视频到相册',
    NSPhotoLibraryUsageDescription: '用于选择并上传房源图片、视频',
    UIRequiresFullScreen: true,
    UISupportedInterfaceOrientations: ['UIInterfaceOrientationPortrait'],
    'UISupportedInterfaceOrientations~ipad': ['UIInterfaceOrientationPortrait'],
    UIUserInterfaceStyle: 'Light',
  },
  /** Apple's codes for the reasons why the app reads dates of files, and user defaults (badge, updates, WeChat). */
  privacyReasons: { FileTimestamp: 'C617.1', UserDefaults: 'CA92.1' },
  /** The push service's two answers, and the orientation that a page asks for. */
  appDelegate: `
    func application(_ application: UIApplication, didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data) {
        NotificationCenter.default.post(name: .capacitorDidRegisterForRemoteNotifications, object: deviceToken)
    }

    func application(_ application: UIApplication, didFailToRegisterForRemoteNotificationsWithError error: Error) {
        NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)
    }

    func application(_ application: UIApplication, supportedInterfaceOrientationsFor window: UIWindow?) -> UIInterfaceOrientationMask {
        (window?.rootViewController as? CAPBridgeViewController)?.supportedInterfaceOrientations ?? .portrait
    }`,
  /** WeChat answers through the universal link. Its plug-in waits for this notification, which Capacitor itself never sends. */
  onUniversalLink: `
        NotificationCenter.default.post(name: Notification.Name("capacitorContinueUserActivity"), object: ["userActivity": userActivity])`,
};
