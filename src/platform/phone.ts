import { bench } from './bench';
import { native } from './native';

/** Opens the phone's dial screen with the number filled in; the user places the call. Fails when there is none. */
export async function dial(phoneNumber: string) {
  bench?.record('dial', phoneNumber);
  if (!native) return;
  const { AppLauncher } = await import('@capacitor/app-launcher');
  const { completed } = await AppLauncher.openUrl({ url: `tel:${phoneNumber}` });
  if (!completed) throw new Error('This phone cannot dial');
}
