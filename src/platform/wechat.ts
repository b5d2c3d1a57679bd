import { Capacitor } from '@capacitor/core';
import type { CapacitorWechatPlugin } from '@capgo/capacitor-wechat';
import { onHidden } from './lifecycle';

/** Only a build with an app id of WeChat's open platform carries the kit. */
export const hasWechatKit = () => Capacitor.isPluginAvailable('CapacitorWechat');

/** In ms. If WeChat does not open, the kit may never answer. */
const longestWait = 30_000;

/** Registers the app with WeChat. This needs the user's consent, so it happens at the first use and not at the start. */
async function start(kit: CapacitorWechatPlugin) {
  const appId = import.meta.env.VITE_WECHAT_APP_ID;
  if (appId) await kit.initialize({ appId, universalLink: import.meta.env.VITE_WECHAT_UNIVERSAL_LINK });
}

/**
 * Passes a request to WeChat, and resolves when WeChat has opened: it answers only if the user comes back by WeChat's own button.
 * Fails if the request is refused.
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
