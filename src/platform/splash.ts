import { bench } from './bench';
import { native } from './native';

/** The page shows the same splash screen as the phone, so that a browser has one too. */
function fadeOut(splash: HTMLElement | null) {
  if (!splash) return;
  splash.style.opacity = '0';
  setTimeout(() => splash.remove(), 200);
}

/** Closes the splash screen, which does not close by itself. Later calls do nothing. */
export async function closeSplash() {
  bench?.record('splash', 'close');
  fadeOut(document.getElementById('splash'));
  if (!native) return;
  const { SplashScreen } = await import('@capacitor/splash-screen');
  await SplashScreen.hide().catch(() => {});
}
