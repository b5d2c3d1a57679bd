import { Capacitor } from '@capacitor/core';
import { bench } from './bench';
import { hearBackOffice } from './benchPush';
import { native } from './native';
import { onNotificationTapped } from './notifications';
import { signal } from './signal';

export interface PushMessage {
  /** "receive" for a message that reached the running app, "click" for a tap on its notification. */
  type: 'receive' | 'click';
  content: string;
  /** What the sender packed: a record, or its JSON text. */
  payload: unknown;
}

const service = () => import('@capacitor/push-notifications');

/** An Android build without the push service's settings has no such plug-in, because it would crash there. */
const hasService = () => Capacitor.isPluginAvailable('PushNotifications');

/** In ms. A phone that cannot reach the push service reports neither an id nor an error. */
const longestWait = 10_000;

const received = signal<PushMessage>((emit) => {
  const tell = (payload: unknown, content = '') => emit({ type: 'receive', content, payload });
  bench?.on('push', (payload) => tell(payload));
  if (bench && !native) hearBackOffice(bench);
  if (!hasService()) return;
  void service().then(({ PushNotifications }) =>
    PushNotifications.addListener('pushNotificationReceived', ({ body, data }) => tell(data, body)),
  );
});

const tapped = signal<PushMessage>((emit) => {
  const tell = (payload: unknown, content = '') => emit({ type: 'click', content, payload });
  onNotificationTapped((payload) => tell(payload));
  bench?.on('pushTapped', (payload) => tell(payload));
  if (!hasService()) return;
  void service().then(({ PushNotifications }) =>
    PushNotifications.addListener('pushNotificationActionPerformed', ({ notification: { body, data } }) => tell(data, body)),
  );
});

export const onPush = received.on;

/** A tap on a notification, whether the push service or the app itself showed it. */
export const onPushTapped = tapped.on;

/** The id by which the push service reaches this phone; empty when it gives none. */
export async function pushClientId(): Promise<string> {
  if (!native) return bench?.setting('pushClientId') ?? '';
  if (!hasService()) return '';
  const { PushNotifications: push } = await service();
  return new Promise((resolve) => {
    const listening = [
      push.addListener('registration', ({ value }) => answer(value)),
      push.addListener('registrationError', () => answer('')),
    ];
    const timer = setTimeout(() => answer(''), longestWait);
    function answer(id: string) {
      clearTimeout(timer);
      for (const one of listening) void one.then((handle) => handle.remove());
      resolve(id);
    }
    void Promise.all(listening)
      .then(() => push.register())
      .catch(() => answer(''));
  });
}
