import { $toast, busy, confirm } from '@/app/overlay';
import { open } from '@/app/stack';
import { useGlobal } from '@/modules/global';
import { userApi } from './user';
import { signOut } from './signOut';

interface AccountEntry {
  text: string;
  icon: string;
  /** The entry signs the user out, or closes the company's account. */
  danger?: boolean;
  run: () => unknown;
  shown?: () => boolean;
}

async function askToLeave() {
  if (await confirm({ title: '退出登录', content: '确定要退出登录吗?' })) await signOut();
}

async function closeCompany() {
  const content = '注销后无法恢复，确定要注销企业吗？';
  if (!(await confirm({ title: '注销企业', content, confirmText: '注销', danger: true }))) return;
  const idle = busy();
  try {
    const { ok, msg } = await userApi.corpWriteOff();
    if (ok) await signOut();
    else $toast(msg || '注销失败', { duration: 1500 });
  } catch {
    $toast('网络异常');
  } finally {
    idle();
  }
}

/**
 * The entries for the user's account, on the settings page and the workbench. They depend on the rights, so call this in a
 * `computed`. `changeAvatar` opens the page's own `<avatar-uploader>`.
 */
export function accountEntries(changeAvatar: () => void): AccountEntry[] {
  const entries: AccountEntry[] = [
    { text: '帮助', icon: 'iconhelp', run: () => open('/pages/help/index') },
    { text: '上传头像', icon: 'iconavatar', run: changeAvatar },
    { text: '修改密码', icon: 'iconpassword', run: () => open('/pages/updatePwd/index') },
    { text: '注销企业', icon: 'iconwriteoff', danger: true, shown: () => !!useGlobal().auth.visitWriteOff, run: closeCompany },
    { text: '退出登录', icon: 'iconlogout', danger: true, run: askToLeave },
  ];
  return entries.filter(({ shown }) => shown?.() ?? true);
}
