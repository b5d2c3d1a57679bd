import { $toast } from '@/app/overlay';
import { open, stayHere } from '@/app/stack';
import { useGlobal } from '@/modules/global';
import type { FilePath } from '@/platform/files';
import { share, type ShareMessage } from '@/platform/share';
import { system } from '@/platform/system';
import { h5toXcx } from '@/services/portalXcx/h5toXcx';
import { Cancelled, saveImageToPhotosAlbum } from '@/utils/overwrite';
import { accepted, failureText } from '@/utils/replies';
import type { ApiReply } from '@/utils/request';
import { shareMiniProgram } from './api';

/** Where a picture goes: to a chat, to the moments or into the album. */
export type ShareWay = 'wechat' | 'timeline' | 'download';

export const scenes = { wechat: 'WXSceneSession', timeline: 'WXSenceTimeline' } as const;

/** In ms. Some phones never tell how a share has ended. */
const sharesWithin = 3000;

/** WeChat tells the user how it went. */
async function handOver(message: Omit<ShareMessage, 'provider'>) {
  const sharing = share({ provider: 'weixin', ...message }).catch((error) => console.warn('分享', error));
  await Promise.race([sharing, new Promise((resolve) => setTimeout(resolve, sharesWithin))]);
}

export const sharePicture = (scene: ShareMessage['scene'], imageUrl: string) => handOver({ scene, type: 2, imageUrl });

/** Posts a page of the company's portal to the moments, as a link into the mini program where there is one. */
export async function shareLink(url: string, card: Pick<ShareMessage, 'title' | 'summary' | 'imageUrl'>) {
  const isHere = stayHere();
  const href = await h5toXcx(url);
  if (isHere()) await handOver({ scene: scenes.timeline, type: 0, href, ...card });
}

/** Tells the user the album's answer, and answers whether the picture is there now. */
export async function saveToAlbum(path: FilePath) {
  try {
    await saveImageToPhotosAlbum(path);
    $toast('保存成功', { icon: 'success' });
    return true;
  } catch (refusal) {
    if (!(refusal instanceof Cancelled)) $toast('保存失败', { icon: 'error' });
    return false;
  }
}

/**
 * Leads to a page of the company's mini program, from where it is sent to a friend; answers whether it did.
 * An iPhone launches `path`, which ends with its query; any other phone opens the link that the service makes.
 */
export async function shareToFriend(path: string, urlLink: () => Promise<ApiReply<string>>) {
  const { originId, user, corp } = useGlobal();
  if (system.platform === 'ios') {
    await shareMiniProgram({ id: originId, path: `${path}&shareUserId=${user.userId}&corpId=${corp.corpId}` });
    return true;
  }
  const isHere = stayHere();
  try {
    const { data } = accepted(await urlLink());
    if (!isHere()) return false;
    if (!data) throw new Error('no link');
    open('/pages/webview/webview', {}, { send: { initData: data } });
    return true;
  } catch (failure) {
    $toast(failureText(failure, '分享失败'));
    return false;
  }
}
