import { bench } from './bench';
import { native } from './native';

/** Sets the number on the app's icon; 0 takes it away. */
export async function setBadge(count: number) {
  bench?.record('badge', count);
  if (!native) return;
  const { Badge } = await import('@capawesome/capacitor-badge');
  await Badge.set({ count }).catch(() => {});
}
