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

/** In ms. Some phones never report the end of a share. */
const sharesWithin = 3000;

/** There is no message about the result, because WeChat shows it. */
async function handOver(message: Omit<ShareMessage, 'provider'>) {
  const sharing = share({ provider: 'weixin', ...message }).catch((error) => console.warn('分享', error));
  await Promise.race([sharing, new Promise((resolve) => setTimeout(resolve, sharesWithin))]);
}

export const sharePicture = (scene: ShareMessage['scene'], imageUrl: string) => handOver({ scene, type: 2, imageUrl });

/** Posts a page of the company's portal to the moments. If there is a mini program, the link opens it. */
export async function shareLink(url: string, card: Pick<ShareMessage, 'title' | 'summary' | 'imageUrl'>) {
  const isHere = stayHere();
  const href = await h5toXcx(url);
  if (isHere()) await handOver({ scene: scenes.timeline, type: 0, href, ...card });
}

/** Shows the user whether the album has saved the picture, and resolves with it. */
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
 * Opens a page of the company's mini program, from where the user can send it to a friend; resolves with whether this worked. An
 * iPhone opens `path`, which must end with its query. Other phones open a link that the service makes.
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
