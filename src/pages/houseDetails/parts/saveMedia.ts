import { busy, tell, $toast } from '@/app/overlay';
import { stayHere } from '@/app/stack';
import { houseApi } from '@/services/house/api';
import { Cancelled, downloadFile, saveImageToPhotosAlbum, saveVideoToPhotosAlbum } from '@/utils/overwrite';
import { watermarkImage } from '@/services/house/watermarkImage';
import { optional } from '@/utils/replies';

async function fetched(url: string) {
  const { statusCode, tempFilePath } = await downloadFile({ url });
  if (statusCode !== 200) throw new Error(`下载失败 ${statusCode}`);
  return tempFilePath;
}

/** A user who has refused access to the album has already seen a message about it. */
const isToldAlready = (error: unknown) => error instanceof Cancelled || (error as { code?: number } | undefined)?.code === 2;

/** Saves photos to the album one after the other. If they have no watermark, those that were saved are recorded, even after a failure. */
export async function savePhotos(houseId: string, urls: string[], watermarked: boolean) {
  if (!urls.length) return $toast('暂无图片', { icon: 'warning', duration: 1000 });
  const idle = busy('下载中');
  const saved: string[] = [];
  try {
    for (const url of urls) {
      await saveImageToPhotosAlbum(await fetched(watermarked ? watermarkImage(url) : url));
      saved.push(url);
    }
    $toast('下载成功', { icon: 'success', duration: 1000 });
  } catch (error) {
    console.warn('下载图片', error);
    if (!isToldAlready(error)) $toast('下载失败');
  } finally {
    idle();
    if (saved.length && !watermarked) void optional(houseApi.downNoMaskImg({ houseId, logType: '下载图片', images: saved.join(',') }));
  }
}

/** Resolves with whether the video is in the album now. */
export async function saveVideo(url: string) {
  const isHere = stayHere();
  const idle = busy('下载中');
  try {
    const file = await fetched(url).catch(() => undefined);
    if (!file) {
      if (isHere()) void tell('请重新下载', '下载失败', '确认');
      return false;
    }
    await saveVideoToPhotosAlbum(file);
    $toast('已保存至相册', { icon: 'success' });
    return true;
  } catch (error) {
    console.warn('保存视频', error);
    if (!isToldAlready(error)) $toast('保存失败');
    return false;
  } finally {
    idle();
  }
}
