import { bench } from './bench';
import { native } from './native';

/** Closes the splash screen, which stays until it is told to go; later calls do nothing. */
export async function closeSplash() {
  bench?.record('splash', 'close');
  if (!native) return;
  const { SplashScreen } = await import('@capacitor/splash-screen');
  await SplashScreen.hide().catch(() => {});
}
