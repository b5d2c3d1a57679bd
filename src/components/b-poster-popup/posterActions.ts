import { $shareFriendsLog } from '@/app/helpers';
import { $toast } from '@/app/toast';
import type { AlbumRefusal } from '@/platform/album';
import type { FilePath } from '@/platform/files';
import type { ShareMessage } from '@/platform/share';
import { dailyPosterApi, type LoginPoster } from '@/services/poster/dailyPoster';
import { sharePicture } from '@/services/share/wechat';
import { $log } from '@/utils/aliLog';
import { Cancelled, downloadFile, saveImageToPhotosAlbum } from '@/utils/overwrite';
import { optional } from '@/utils/replies';

/** A poster as the popup shows it. */
export interface Shown {
  poster: LoginPoster;
  /** The address of its picture. The agent's details are already on it, unless the phone draws them. */
  url: string;
  isToday: boolean;
  /** Draws a company's poster with the details; the file host prints them on all others. */
  draw?: () => Promise<FilePath | undefined>;
}

function recordShare({ poster, url, draw }: Shown) {
  const { id, loginPosterId, loginPosterType } = poster;
  $shareFriendsLog({ from: 'app', type: '获客海报', subType: loginPosterType, url, bizId: draw ? id : loginPosterId });
}

export const shareTo = (scene: ShareMessage['scene']) => async (shown: Shown) => {
  const imageUrl = shown.draw ? await shown.draw() : shown.url;
  if (!imageUrl) return;
  const sharing = sharePicture(scene, imageUrl);
  recordShare(shown);
  await sharing;
};

async function download({ poster, url, isToday }: Shown) {
  if (isToday) $log({ type: 8, action: 'click', extJson: { type: '登录海报保存图片' } });
  void optional(dailyPosterApi.addLoginPosterLog({ loginPosterId: poster.loginPosterId }));
  // The "/" makes the address differ from the one in the web view's cache, which may not be read here. The picture is the same.
  const file = await downloadFile({ url: `${url}/` }).catch(() => undefined);
  if (file?.statusCode === 200) return file.tempFilePath;
  $toast('下载失败');
  return undefined;
}

export async function save(shown: Shown) {
  if (!shown.draw) recordShare(shown);
  const path = await (shown.draw?.() ?? download(shown));
  if (!path) return;
  try {
    await saveImageToPhotosAlbum(path);
    $toast('保存成功', { icon: 'success' });
    if (shown.draw) recordShare(shown);
  } catch (refusal) {
    if (refusal instanceof Cancelled) return;
    const { code, message } = refusal as AlbumRefusal;
    $toast(code === 2 ? '无相册访问权限' : message);
  }
}
