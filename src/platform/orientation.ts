import { bench } from './bench';
import { native } from './native';

type Orientation = 'portrait-primary' | 'landscape-primary';

/** Keeps the screen in one orientation until the next call. */
export async function lockOrientation(orientation: Orientation) {
  bench?.record('orientation', orientation);
  if (!native) return;
  const { ScreenOrientation } = await import('@capacitor/screen-orientation');
  await ScreenOrientation.lock({ orientation }).catch(() => {});
}
