/*
 * Opens links in the Douyin app and asks the user to install it if the launch does not succeed.
 * openProfile builds the link to a user's page and goes the same way.
 */
import { $toast } from '@/app/overlay';
import { launchApp } from '@/platform/launch';
import { douyin } from '@/services/gain/settings';

export async function openInDouyin(link = '') {
  if (!(await launchApp(link))) $toast('请先安装抖音');
}

export function openProfile(secUserId = '') {
  const query = new URLSearchParams({
    group_id: secUserId,
    host: douyin.mobileHost,
    launch_method: 'click_wap_profile_follow',
    needlaunchlog: '1',
    refer: 'web',
    scene_from: 'share_reflow',
    sec_uid: secUserId,
    sec_uid_path: secUserId,
    type: 'need_follow',
  });
  return openInDouyin(`snssdk1128://user/profile?${query}`);
}
