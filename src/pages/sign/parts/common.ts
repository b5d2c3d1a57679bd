/*
 * Gives the signing pages their shared helpers: picture addresses, a notice with fixed wording for
 * its button, the event that refreshes the list, and the way to open a contract.
 */
import { emitApp } from '@/app/events';
import { $toast, tell } from '@/app/overlay';
import { open } from '@/app/stack';
import { openInBrowser } from '@/platform/launch';
import { Status, type Sign } from '@/services/sign/record';
import { fileUrl } from '@/utils/config';

export const signPicture = (name: string) => fileUrl(`erp/app/static/esign/${name}`);

export const tip = (content: string, title = '提示') => tell(content, title, '好的');

export const refreshSignList = () => emitApp('refreshSignList', { msg: '页面更新' });

/** Opens the signed document if there is one, otherwise the filled template. */
export async function showContract(signId: string | undefined, { signStatus, fileUrl: signed = '' }: Sign) {
  // The signed file opens in the browser, any other status in the app's preview. If the browser
  // cannot be opened, a toast says so.
  if (signStatus !== Status.signed) open('/pages/sign/preview/preview', { signId });
  else if (!(await openInBrowser(signed))) $toast('无法打开合同文件');
}
