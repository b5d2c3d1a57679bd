import { bench } from './bench';
import { native } from './native';
import { signal } from './signal';

const shown = signal();
const hidden = signal();
const backKey = signal();

/** The app comes to the foreground; the first time, at start, is not told. */
export const onShown = shown.on;
export const onHidden = hidden.on;

/** The phone's back key. In a browser the back button walks the address instead. */
export const onBackKey = backKey.on;

if (native) {
  void import('@capacitor/app').then(({ App }) => {
    void App.addListener('appStateChange', ({ isActive }) => (isActive ? shown : hidden).emit());
    void App.addListener('backButton', () => backKey.emit());
  });
} else {
  document.addEventListener('visibilitychange', () => (document.hidden ? hidden : shown).emit());
}
bench?.on('shown', shown.emit);
bench?.on('hidden', hidden.emit);
bench?.on('backKey', backKey.emit);

/** Starts the app afresh on its entry page. */
export function restart() {
  bench?.record('restart');
  location.replace(location.pathname + location.search);
}

/** Leaves the app. An iPhone lets no app end itself, and a browser keeps the page. */
export async function quit() {
  bench?.record('quit');
  if (!native) return;
  const { App } = await import('@capacitor/app');
  await App.exitApp().catch(() => {});
}
