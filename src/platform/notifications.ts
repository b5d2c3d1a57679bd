import { bench } from './bench';
import { native } from './native';
import { signal } from './signal';

const phoneNotifications = () => import('@capacitor/local-notifications');

const tapped = signal<string>((emit) => {
  if (!native) return;
  void phoneNotifications().then(({ LocalNotifications }) =>
    LocalNotifications.addListener('localNotificationActionPerformed', ({ notification }) => emit(notification.extra?.payload ?? '')),
  );
});

/** Gives the payload of the notification that the user tapped. */
export const onNotificationTapped = tapped.on;

let count = 0;

/** Shows a notification of the app's own, if the user allows any. */
export async function notify(content: string, payload: string) {
  bench?.record('notification', { content, payload });
  if (!native) return;
  const { LocalNotifications } = await phoneNotifications();
  const { display } = await LocalNotifications.requestPermissions();
  if (display !== 'granted') return;
  const id = (Date.now() + count++) % 2 ** 31;
  const title = import.meta.env.VITE_EDITION_NAME || 'Kestrum';
  // For an exact time, Android would first send the user to its alarm settings.
  await LocalNotifications.schedule({ notifications: [{ id, title, body: content, extra: { payload }, isExactNotification: false }] });
}
