import { bench } from './bench';
import { native } from './native';
import { signal } from './signal';

export type NetworkType = 'wifi' | 'cellular' | '2g' | 'none' | 'unknown';

/** The web view measures the speed of the network; a very slow mobile network counts as 2G. */
function withSpeed(type: NetworkType): NetworkType {
  const { effectiveType = '' } = (navigator as { connection?: { effectiveType?: string } }).connection ?? {};
  return type === 'cellular' && effectiveType.endsWith('2g') ? '2g' : type;
}

const phoneNetwork = () => import('@capacitor/network');

export async function networkType(): Promise<NetworkType> {
  if (!native) return bench?.setting('networkType') ?? (navigator.onLine ? 'wifi' : 'none');
  const { Network } = await phoneNetwork();
  return withSpeed((await Network.getStatus()).connectionType);
}

const changed = signal<NetworkType>((emit) => {
  const tell = async () => emit(await networkType());
  if (native) void phoneNetwork().then(({ Network }) => Network.addListener('networkStatusChange', tell));
  else for (const event of ['online', 'offline']) addEventListener(event, tell);
  bench?.on('networkChange', emit);
});

/** Tells each new type of network. */
export const onNetworkChange = changed.on;
