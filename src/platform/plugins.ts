import { Capacitor, registerPlugin } from '@capacitor/core';
import { bench } from './bench';
import { standIn } from './benchPlugins';
import { native } from './native';

/** Native plug-ins that a phone build may contain under these names. Without it, `plugin` returns undefined. */
export interface Plugins {
  /** Cuts a long file into slices, given in file order. */
  'KJ-FileSlice': {
    start(options: {
      pathFileName: string;
      savePath: string;
      sliceSize: number;
      sliceSuffixName: string;
    }): Promise<{ slices: { filePath: string }[]; error: string }>;
  };
  /** Switches the app's icon on the home screen. */
  'AThree-AlternateIcons': {
    change(icon: { name: string; array?: string[] }): Promise<{ code: number; msg: string }>;
  };
  'KuaiShou-SdkWX': {
    getVideoAssets(options: { files: string[] }): Promise<{ assets: unknown[] }>;
    getImageAssets(options: { files: string[] }): Promise<{ assets: unknown[] }>;
    shareMedia(request: object): Promise<{ errorCode: number; errorMsg?: string }>;
  };
  'Html5app-Tiktok': {
    share(request: object): Promise<{ msg?: string }>;
  };
  /** Signs in with the phone's own number, which the carrier confirms. */
  univerify: {
    preLogin(): Promise<void>;
    login(page: object): Promise<{ authResult: { access_token: string; openid: string } }>;
    close(): Promise<void>;
  };
}

const registered: Partial<Plugins> = {};

/** The plug-in of that name, if this phone has it. */
export function plugin<Name extends keyof Plugins>(name: Name): Plugins[Name] | undefined {
  if (!native) return bench && standIn(bench, name);
  if (!registered[name] && Capacitor.isPluginAvailable(name)) registered[name] = registerPlugin<Plugins[Name]>(name);
  return registered[name];
}
