import { Capacitor } from '@capacitor/core';
import type { CapacitorWechatPlugin } from '@capgo/capacitor-wechat';
import { onHidden } from './lifecycle';

/** Only a build with an app id of WeChat's open platform carries the kit. */
export const hasWechatKit = () => Capacitor.isPluginAvailable('CapacitorWechat');

/** The kit may take a request and then say nothing, while WeChat stays closed. */
const longestWait = 30_000;

/** Makes the app known to WeChat. That must wait for the user's consent, so it belongs to the first use and not to the start. */
async function start(kit: CapacitorWechatPlugin) {
  const appId = import.meta.env.VITE_WECHAT_APP_ID;
  if (appId) await kit.initialize({ appId, universalLink: import.meta.env.VITE_WECHAT_UNIVERSAL_LINK });
}

/**
 * Hands a request to WeChat, and is done once the app has made way for it: WeChat itself answers only
 * if the user comes back by its own button. Fails when the request is refused.
 */
export async function handToWechat(request: (kit: CapacitorWechatPlugin) => Promise<unknown>) {
  const { CapacitorWechat } = await import('@capgo/capacitor-wechat');
  let end = () => {};
  await new Promise((done, failed) => {
    const stopListening = onHidden(() => done(undefined));
    const timer = setTimeout(() => failed(new Error('WeChat did not open: taken as cancelled')), longestWait);
    end = () => {
      stopListening();
      clearTimeout(timer);
    };
    start(CapacitorWechat)
      .then(() => request(CapacitorWechat))
      .then(done, failed);
  }).finally(() => end());
}
