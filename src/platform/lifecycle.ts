import type { AppPlugin } from '@capacitor/app';
import { bench } from './bench';
import { native } from './native';
import { signal } from './signal';

const phone = () => import('@capacitor/app');

const visibility = signal<boolean>((emit) => {
  if (native) void phone().then(({ App }) => hearPhone(App, emit));
  else document.addEventListener('visibilitychange', () => emit(!document.hidden));
  bench?.on('shown', () => emit(true));
  bench?.on('hidden', () => emit(false));
});

/** We don't use "appStateChange": on an iPhone every system dialog, such as that for the clipboard, fires it twice. */
function hearPhone(app: AppPlugin, emit: (shown: boolean) => void) {
  void app.addListener('pause', () => emit(false));
  void app.addListener('resume', () => emit(true));
}

const backKey = signal((emit) => {
  if (native) void phone().then(({ App }) => App.addListener('backButton', () => emit()));
  bench?.on('backKey', emit);
});

/** Runs when the app comes back to the foreground, but not at its start. */
export const onShown = (listener: () => void) =>
  visibility.on((shown) => {
    if (shown) listener();
  });
export const onHidden = (listener: () => void) => visibility.on((shown) => shown || listener());

/** The phone's back key. A browser's back button changes the address instead. */
export const onBackKey = backKey.on;

/** Starts the app afresh on its entry page. */
export function restart() {
  bench?.record('restart');
  location.replace(location.pathname + location.search);
}

/** Leaves the app. An iPhone lets no app end itself, and a browser keeps the page. */
export async function quit() {
  bench?.record('quit');
  if (!native) return;
  const { App } = await phone();
  await App.exitApp().catch(() => {});
}
