import { pureForm } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

export interface Release {
  /** 0 nothing to do, 1 install the resources now, 2 offer the whole app, -1 the check failed. */
  status?: number;
  version?: string;
  wgtUrl?: string;
  /** Of the resources at `wgtUrl`. */
  signature?: string;
  /** The Android installer. */
  url?: string;
  /** The app's page in the App Store. */
  appleUrl?: string;
  note?: string;
}

interface Installed {
  appid: string;
  apKversion: string;
  version: string;
  name: string;
  operationSystem: 1 | 2;
}

export const versionApi = {
  checkVersion: pureForm<ApiReply<Release>, Installed>('/applogin/check-version.json'),
};
