import type { PermissionState } from '@capacitor/core';
import { bench } from './bench';
import { native } from './native';

/**
 * What the system says of a permission: "undecided" before the user was asked, "refused" while it may ask
 * again, "blocked" when the user refused for good, "limited" for a part of the photo library.
 */
export type SystemPermission = 'granted' | 'limited' | 'undecided' | 'refused' | 'blocked';

const answers: Record<PermissionState | 'limited', SystemPermission> = {
  granted: 'granted',
  limited: 'limited',
  prompt: 'undecided',
  'prompt-with-rationale': 'refused',
  denied: 'blocked',
};

interface Service {
  state(): Promise<PermissionState | 'limited'>;
  ask(): Promise<PermissionState | 'limited'>;
}

const camera = () => import('@capacitor/camera');
const files = () => import('@capacitor/filesystem');
const location = () => import('@capacitor/geolocation');
const notifications = () => import('@capacitor/local-notifications');

const storage: Service = {
  state: async () => (await (await files()).Filesystem.checkPermissions()).publicStorage,
  ask: async () => (await (await files()).Filesystem.requestPermissions()).publicStorage,
};

/** By the short Android name. Permissions that are not listed are granted with the installation. */
const services: Record<string, Service> = {
  CAMERA: {
    state: async () => (await (await camera()).Camera.checkPermissions()).camera,
    ask: async () => (await (await camera()).Camera.requestPermissions({ permissions: ['camera'] })).camera,
  },
  READ_EXTERNAL_STORAGE: storage,
  WRITE_EXTERNAL_STORAGE: storage,
  /** The photo library of an iPhone. */
  PHOTOS: {
    state: async () => (await (await camera()).Camera.checkPermissions()).photos,
    ask: async () => (await (await camera()).Camera.requestPermissions({ permissions: ['photos'] })).photos,
  },
  ACCESS_FINE_LOCATION: {
    state: async () => (await (await location()).Geolocation.checkPermissions()).location,
    ask: async () => (await (await location()).Geolocation.requestPermissions({ permissions: ['location'] })).location,
  },
  POST_NOTIFICATIONS: {
    state: async () => (await (await notifications()).LocalNotifications.checkPermissions()).display,
    ask: async () => (await (await notifications()).LocalNotifications.requestPermissions()).display,
  },
};

async function answer(name: string, question: keyof Service): Promise<SystemPermission> {
  if (!native) return bench?.setting('permissions')?.[name] ?? 'granted';
  const service = services[name];
  if (!service) return 'granted';
  // If a service is switched off for the whole phone, such as the location, the call fails.
  return service[question]().then(
    (state) => answers[state],
    () => 'blocked',
  );
}

export const permissionState = (name: string) => answer(name, 'state');

/** Asks the user, unless the system knows the answer already. */
export function askPermission(name: string) {
  bench?.record('permission', name);
  return answer(name, 'ask');
}

/** Opens this app's page in the system settings. */
export async function openAppSettings() {
  bench?.record('settings');
  if (!native) return;
  const { AndroidSettings, IOSSettings, NativeSettings } = await import('capacitor-native-settings');
  await NativeSettings.open({ optionAndroid: AndroidSettings.ApplicationDetails, optionIOS: IOSSettings.App });
}

/** Opens the page of the system settings on which this app's notifications are allowed. */
export async function openNotificationSettings() {
  bench?.record('settings', 'notifications');
  if (!native) return;
  const { AndroidSettings, IOSSettings, NativeSettings } = await import('capacitor-native-settings');
  await NativeSettings.open({ optionAndroid: AndroidSettings.AppNotification, optionIOS: IOSSettings.App });
}
