import { $toast } from './toast';
import type { App } from 'vue';
import { useGlobal } from '@/modules/global';
import { quit, restart } from '@/platform/lifecycle';
import { system } from '@/platform/system';
import { userApi, type HouseShare } from '@/services/account/user';
import { $log } from '@/utils/aliLog';
import { edition } from '@/utils/edition';
import { optional } from '@/utils/replies';
import { open } from './stack';

/** Usable height of the screen below the status bar. */
export const $f = {
  get fullHeight() {
    return system.windowHeight - system.statusBarHeight;
  },
  get fullHeightRpx() {
    return Math.floor((750 / system.windowWidth) * this.fullHeight);
  },
};

export interface DialogPageOptions {
  title: string;
  content?: string;
  cancelText?: string;
  confirmText?: string;
  hiddenCancel?: boolean;
  wrapStyle?: object;
  titleStyle?: object;
  contentStyle?: object;
  cancelSytle?: object;
  confirmSytle?: object;
  confirm?: () => void;
  cancel?: () => void;
}

/** The two-button dialog as a page of its own; a plain question is `confirm` of the overlays. */
export function $dialog({ confirm = () => {}, cancel = () => {}, ...options }: DialogPageOptions) {
  open('/pages/dialog/index', {}, { on: { confirm, cancel }, send: { initOptions: options } });
}

export const $shareLog = (record: HouseShare) => userApi.addShareLog({ ...record, shareUserId: useGlobal().user.userId });

export function $shareFriendsLog(record: object = {}) {
  void optional(userApi.addShareFriendsLog({ ...record, shareUserId: useGlobal().user.userId }));
}

const helpers = { $toast, $f, $shareLog, $shareFriendsLog, $log, ...edition, $dialog, $restart: restart, $quit: quit };

type Helpers = typeof helpers;

declare module 'vue' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type -- an interface can only be widened by another
  interface ComponentCustomProperties extends Helpers {}
}

/** Pages use these in their templates without importing them. */
export const installHelpers = (app: App) => Object.assign(app.config.globalProperties, helpers);
