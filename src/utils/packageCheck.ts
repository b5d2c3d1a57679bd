/*
 * Asks the service whether the data package may be shared, then shares its mini program page with
 * the ids of user and company, or shows why not.
 */
import { stayHere } from '@/app/stack';
import { $toast } from '@/app/toast';
import { shareMiniProgram } from '@/services/share/api';
import { userApi } from '@/services/account/user';

const siteClosed = 201;

/** "发资料包": the data package is a mini program that belongs to the company's customer-acquisition site. */
export default async function packageCheck() {
  // Taken before the request, so that a late reply can be dropped after it.
  const isHere = stayHere();
  try {
    const { code, msg, data } = await userApi.checkPackageAuth();
    if (!isHere()) return;
    if (code === siteClosed) return $toast('未开通获客官网', { icon: 'warning' });
    if (!data) return $toast(msg || '操作失败');
    const query = new URLSearchParams({ userId: String(data.shareUserId), corpId: String(data.corpId) });
    await shareMiniProgram({ id: data.appid, path: `/pagesSub/portalData/portalData?${query}` });
  } catch {
    $toast('网络异常');
  }
}
