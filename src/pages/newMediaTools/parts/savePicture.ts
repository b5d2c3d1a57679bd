/*
 * Saves a picture from a URL to the phone's album, after the user confirms.
 */
import { $toast, busy, confirm } from '@/app/overlay';
import type { AlbumRefusal } from '@/platform/album';
import { Cancelled, downloadFile, saveImageToPhotosAlbum } from '@/utils/overwrite';

export async function savePicture(url: string) {
  if (!(await confirm({ title: '保存图片', content: '确认将图片保存到手机相册？', confirmText: '保存' }))) return;
  const idle = busy();
  // A failed download becomes undefined here, so `idle` still runs and the status check below
  // reports the failure.
  const file = await downloadFile({ url }).catch((error) => void console.warn('图片下载失败', error));
  idle();
  if (file?.statusCode !== 200) return $toast('下载失败');
  try {
    await saveImageToPhotosAlbum(file.tempFilePath);
    $toast('保存成功', { icon: 'success' });
  } catch (refusal) {
    const { code, message } = refusal as AlbumRefusal;
    // A cancelled save shows no message.
    if (!(refusal instanceof Cancelled)) $toast(code === 2 ? '无相册访问权限' : message || '保存失败');
  }
}
