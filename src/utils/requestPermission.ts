import { confirm } from '@/app/overlay';
import { askPermission, openAppSettings, permissionState } from '@/platform/permissions';
import { system } from '@/platform/system';
import { GlobalTip } from './globalTip';

interface Permission {
  name: string;
  /** Explains the permission to the user while the system asks for it. */
  content: string;
  /** Whether an iPhone lets the app use the service now. */
  onIphone: () => Promise<boolean>;
}

const iphoneState = async (service: string, ...enough: string[]) => enough.includes(await permissionState(service));

const permissions = {
  READ_EXTERNAL_STORAGE: {
    name: '读取存储',
    content: '权限说明：用于上传房源图片、视频、录音等文件到Ostvale等场景',
    onIphone: async () => false,
  },
  WRITE_EXTERNAL_STORAGE: {
    name: '读写存储',
    content: '权限说明：用于上传房源图片、视频、录音等到Ostvale；保存房源图片、视频等到手机',
    onIphone: () => iphoneState('PHOTOS', 'granted'),
  },
  ACCESS_FINE_LOCATION: {
    name: '获取位置',
    content: '定位权限使用说明：用于地图找房时，可以找到你周围的房源',
    onIphone: () => iphoneState('ACCESS_FINE_LOCATION', 'granted', 'undecided'),
  },
  CAMERA: {
    name: '相机',
    content: '相机权限申请说明：用于拍照、录制房源视频等场景',
    onIphone: () => iphoneState('CAMERA', 'granted'),
  },
  CALL_PHONE: {
    name: '拨打电话',
    content: '电话权限使用说明：用于拨号联系业主、客户等场景',
    onIphone: async () => true,
  },
  RECORD_AUDIO: {
    name: '麦克风',
    content: '麦克风权限使用说明：用于播放房源录音等场景',
    onIphone: async () => false,
  },
} satisfies Record<string, Permission>;

export type PermissionKey = keyof typeof permissions;

interface IosStatus {
  /** 1 when the app may use the service now. */
  authStatus: 0 | 1;
  os: 'ios';
  permissionName: string;
}

/** Tells the user that a permission is missing, and offers to open the app's page in the system settings. */
export async function offerSettings(permissionName: string) {
  const wanted = await confirm({
    title: '温馨提示',
    content: `还没有${permissionName}权限，立即去设置开启？`,
    cancelText: '取消',
    confirmText: '去设置',
    cancelColor: '#666',
    confirmColor: '#000',
  });
  if (wanted) await openAppSettings();
}

async function askWithTip(key: PermissionKey, tip: string) {
  if ((await permissionState(key)) === 'granted') return 'granted';
  const { show, hide } = GlobalTip({ content: tip });
  show();
  return askPermission(key).finally(hide);
}

/**
 * Android asks the user, and this rejects if they refuse. An iPhone asks later, when the service is first used, so there this only
 * returns the current state.
 */
export async function requestPermission(key: PermissionKey): Promise<IosStatus | undefined> {
  const permission: Permission | undefined = permissions[key];
  if (!permission) return Promise.reject('权限未配置');
  const { name, content, onIphone } = permission;
  if (system.platform === 'ios') return { authStatus: (await onIphone()) ? 1 : 0, os: 'ios', permissionName: name };

  const answer = await askWithTip(key, content);
  if (answer === 'blocked') void offerSettings(name);
  if (answer === 'blocked' || answer === 'refused') return Promise.reject();
  return undefined;
}

/** Asks for one after the other; it is enough if one of them is granted. */
export async function requestPermissionAny(keys: PermissionKey[] = []): Promise<void> {
  let granted = keys.length === 0;
  for (const key of keys) {
    await requestPermission(key).then(
      () => (granted = true),
      () => {},
    );
  }
  if (!granted) throw new Error('权限拒绝');
}

/** Whether the system lets the app show pushed messages. */
export const judgeIosPermission = async (_kind: 'push') => (await permissionState('POST_NOTIFICATIONS')) === 'granted';

export const gotoAppPermissionSetting = openAppSettings;
