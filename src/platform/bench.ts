import { tellDeed } from './benchLine';
import { native } from './native';
import type { NetworkType } from './network';
import type { SystemPermission } from './permissions';
import { signal } from './signal';

/**
 * A simulated phone for tests, which is not in release builds. `window.device` shows what the app asked of the phone, and can send
 * the events of a phone, so that a browser can be used instead of one.
 */
export interface Bench {
  /** What the app asked of the phone that a browser cannot do, oldest first. It stays after a restart. */
  calls: BenchCall[];
  /** Simulates an event of the phone. */
  emit<Name extends keyof BenchEvents>(event: Name, payload?: BenchEvents[Name]): void;
  /** Changes a property of the phone. It stays after a restart, if JSON can store it. */
  set<Name extends keyof BenchSettings>(name: Name, value: BenchSettings[Name]): void;
}

interface BenchCall {
  service: string;
  args: unknown;
}

export interface BenchEvents {
  /** The payload as the push service hands it over. */
  push: unknown;
  pushTapped: unknown;
  hidden: void;
  shown: void;
  networkChange: NetworkType;
  backKey: void;
}

export interface BenchSettings {
  platform: 'android' | 'ios';
  statusBarHeight: number;
  /** The app has just been installed: its policies were not accepted yet. */
  firstStart: boolean;
  /** Version of the app's pages and scripts. */
  appVersion: string;
  /** The error with which a resource package is refused. */
  resourceRefusal: string;
  networkType: NetworkType;
  /** By the short Android name, `{ CAMERA: 'refused' }`. Permissions that are not listed are granted. */
  permissions: Record<string, SystemPermission>;
  /** The native plug-ins by name, each with its answers by method: `{ 'Html5app-Tiktok': { share: {} } }`. */
  plugins: Record<string, Record<string, unknown>>;
  /** The outside apps by the scheme of their links, `['weixin']`; all of them when not set. */
  apps: string[];
  /** The text that the next scan reads; none when the user closes the scanner. */
  scan: string;
  location: { latitude: number; longitude: number };
  /** The client id that the push service gives. */
  pushClientId: string;
  /** The error with which the photo album refuses to save. */
  albumRefusal: { code: number; message: string };
}

declare global {
  interface Window {
    device?: Bench;
  }
}

const storageKey = 'device';

function createBench() {
  const kept = JSON.parse(sessionStorage.getItem(storageKey) ?? '{}') as {
    calls?: BenchCall[];
    settings?: Partial<BenchSettings>;
  };
  const settings: Partial<BenchSettings> = kept.settings ?? {};
  const events = signal<{ event: keyof BenchEvents; payload: unknown }>();
  const device: Bench = {
    calls: kept.calls ?? [],
    emit: (event, payload) => events.emit({ event, payload }),
    set: (name, value) => void (settings[name] = value),
  };
  window.device = device;
  addEventListener('pagehide', () => {
    sessionStorage.setItem(storageKey, JSON.stringify({ calls: device.calls, settings }));
  });

  return {
    record(service: string, args?: unknown) {
      device.calls.push({ service, args });
      if (!native) tellDeed(service, args);
    },
    setting: <Name extends keyof BenchSettings>(name: Name): BenchSettings[Name] | undefined => settings[name],
    on: <Name extends keyof BenchEvents>(event: Name, listener: (payload: BenchEvents[Name]) => void) =>
      events.on((sent) => {
        if (sent.event === event) listener(sent.payload as BenchEvents[Name]);
      }),
  };
}

/** Undefined in release builds, where the build also removes the code that uses it. */
export const bench = import.meta.env.PROD && !import.meta.env.VITE_BENCH ? undefined : createBench();
