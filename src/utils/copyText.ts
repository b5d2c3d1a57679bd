import { $toast } from '@/app/toast';
import { writeClipboard } from '@/platform/clipboard';

/** Puts a text on the clipboard and tells whether that worked. */
export async function copyText(text: string | undefined, done = '复制成功', duration?: number) {
  if (text && (await writeClipboard(text))) $toast(done, { icon: 'success', duration });
  else $toast('复制失败');
}
