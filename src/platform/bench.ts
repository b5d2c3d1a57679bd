import type { SystemPermission } from './permissions';
import { signal } from './signal';

/**
 * The phone's bench: outside release builds `window.device` shows what the app asked of the phone
 * and plays what a phone would send, so that a browser can stand in for one.
 */
export interface Bench {
  /** What the app asked of the phone that a browser cannot do, oldest first; kept over a restart. */
  calls: BenchCall[];
  /** Plays an event of the phone. */
  emit<Name extends keyof BenchEvents>(event: Name, payload?: BenchEvents[Name]): void;
  /** Says what the phone is; kept over a restart, except for the plug-ins, which hold code. */
  set<Name extends keyof BenchSettings>(name: Name, value: BenchSettings[Name]): void;
}

export interface BenchCall {
  service: string;
  args: unknown;
}

export interface BenchEvents {
  push: unknown;
  pushTapped: unknown;
  hidden: void;
  shown: void;
  networkChange: string;
  backKey: void;
}

export interface BenchSettings {
  platform: 'android' | 'ios';
  statusBarHeight: number;
  networkType: string;
  /** The system's answer by the short Android name: `{ CAMERA: 'refused' }`; what is not named is granted. */
  permissions: Record<string, SystemPermission>;
  /** Native plug-ins by name, as `plugin(name)` gives them. */
  plugins: Record<string, unknown>;
  /** The text that the next scan reads; none when the user closes the scanner. */
  scan: string;
  location: { latitude: number; longitude: number };
  /** The client id that the push service gives; none while it has not answered. */
  pushClientId: string;
  /** The schemes of installed apps, such as "weixin". */
  apps: string[];
  /** The refusal that the photo album answers with. */
  albumError: { code: number; message: string };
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
    const { plugins: _code, ...lasting } = settings;
    sessionStorage.setItem(storageKey, JSON.stringify({ calls: device.calls, settings: lasting }));
  });

  return {
    record: (service: string, args?: unknown) => void device.calls.push({ service, args }),
    setting: <Name extends keyof BenchSettings>(name: Name): BenchSettings[Name] | undefined => settings[name],
    on: <Name extends keyof BenchEvents>(event: Name, listener: (payload: BenchEvents[Name]) => void) =>
      events.on((sent) => sent.event === event && listener(sent.payload as BenchEvents[Name])),
  };
}

/** Absent in release builds, where every use of it falls away. */
export const bench = import.meta.env.PROD && !import.meta.env.VITE_BENCH ? undefined : createBench();
