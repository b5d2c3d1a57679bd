import { bench } from './bench';
import { native } from './native';

type Orientation = 'portrait-primary' | 'landscape-primary';

/** Holds the screen in one orientation until another is asked for. */
export async function lockOrientation(orientation: Orientation) {
  bench?.record('orientation', orientation);
  if (!native) return;
  const { ScreenOrientation } = await import('@capacitor/screen-orientation');
  await ScreenOrientation.lock({ orientation }).catch(() => {});
}
