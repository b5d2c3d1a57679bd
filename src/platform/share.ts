import { bench } from './bench';
import type { FilePath } from './files';
import { download } from './http';
import { isInstalled } from './launch';
import { native } from './native';
import { handToWechat, hasWechatKit } from './wechat';

export interface ShareMessage {
  provider: 'weixin';
  /** A chat, or the moments. WeChat's service has this spelling mistake in the second name. */
  scene: 'WXSceneSession' | 'WXSenceTimeline';
  /** 0 a web page, 2 a picture. */
  type: 0 | 2;
  href?: string;
  title?: string;
  summary?: string;
  /** The picture, or the web page's thumbnail: a path or a web address. */
  imageUrl?: string;
}

/** The services that this phone can share to. */
export async function shareServices(): Promise<{ id: 'weixin' }[]> {
  return (await isInstalled('weixin')) ? [{ id: 'weixin' }] : [];
}

async function onPhone(picture: string): Promise<FilePath> {
  if (!/^https?:/.test(picture)) return picture;
  const { statusCode, tempFilePath } = await download({ url: picture }).response;
  if (statusCode !== 200) throw new Error(`no picture to share: ${statusCode}`);
  return tempFilePath;
}

const scenes = { WXSceneSession: 0, WXSenceTimeline: 1 };

function shareByKit({ scene, type, href, title, summary, imageUrl }: ShareMessage) {
  const content =
    type === 2
      ? ({ type: 'image', imageUrl } as const)
      : ({ type: 'link', link: href, title, description: summary, thumbUrl: imageUrl } as const);
  return handToWechat((kit) => kit.share({ scene: scenes[scene], ...content }));
}

/** The system's share sheet accepts only files of the phone. */
async function shareBySystem({ type, href, title, imageUrl }: ShareMessage) {
  const { Share } = await import('@capacitor/share');
  await Share.share(type === 2 && imageUrl ? { files: [await onPhone(imageUrl)] } : { title, url: href });
}

/** Passes a message to the share service; fails if the user or the service refuses it. */
export async function share(message: ShareMessage) {
  bench?.record('share', message);
  if (!native) return;
  if (!hasWechatKit()) return shareBySystem(message);
  await shareByKit(message).catch((error: unknown) => {
    if (/cancelled/.test(String(error))) throw error;
    // If the kit refuses the picture, for example because it is too large, the share sheet can still send it.
    return shareBySystem(message);
  });
}
