import { $toast } from '@/app/overlay';
import { alternateIcons } from '@/platform/appIcon';
import { getStorage, setStorage } from '@/platform/storage';
import { system } from '@/platform/system';
import type { UserInfo } from '@/services/account/user';
import { getPackageName, mainEdition } from './edition';
import { commaList } from './lists';

/** Shows another icon on the home screen: a company's by its id, or the standard one as "common". */
export async function changeIcon(iconId: number | string) {
  const icons = alternateIcons();
  if (!icons) throw 'AThree-AlternateIcons插件不存在';
  const name = `icon${iconId}`;
  return icons.change(system.platform === 'ios' ? { name } : { name, array: [name] });
}

const exempt = commaList(import.meta.env.VITE_ICON_EXEMPT_USER_IDS);

/** After the sign-in, the main edition shows the company's icon. It does this only once for each icon on a phone. */
export async function showCompanyIcon({ iconId, user }: Pick<UserInfo, 'iconId' | 'user'>) {
  const key = `iconset-${iconId}`;
  if (!iconId || getPackageName() !== mainEdition || getStorage(key) || exempt.includes(String(user?.userId))) return;
  try {
    const { code } = await changeIcon(iconId);
    if (code === 0) setStorage(key, true);
  } catch {
    $toast('图标切换失败', { duration: 1500 });
  }
}
