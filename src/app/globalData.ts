import { reactive } from 'vue';
import type { SystemInfo } from '@/platform/system';

/** App-wide data that every page may read; it starts afresh with the process. */
export const globalData = reactive({
  systemInfo: {} as Partial<SystemInfo>,
  statusBar: 0,
  /** Height of a page's own navigation bar. */
  customBar: 0,
  platform: '' as '' | 'android' | 'ios',
  /** The installed version is newer than the published one. */
  versionHigher: false,
  /** Review mode. */
  qzCheat: false,
});
