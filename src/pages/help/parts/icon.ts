import { $toast, confirm } from '@/app/overlay';
import { changeIcon } from '@/utils/changeIcon';

/** Another icon of the app on the home screen, once the user has agreed. */
export async function switchIcon(name: string, iconId: number | string) {
  if (!(await confirm({ title: '切换图标', content: `是否切换为${name}图标?` }))) return;
  try {
    const { code, msg } = await changeIcon(iconId);
    if (code !== 0) $toast(msg, { duration: 1500 });
  } catch {
    $toast('图标切换失败', { duration: 1500 });
  }
}
