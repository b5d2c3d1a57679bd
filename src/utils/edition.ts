import { system } from '@/platform/system';
import { globalData } from '@/app/globalData';
import { fileUrl } from './config';
import { commaList } from './lists';

const settings = import.meta.env;

export const mainEdition = 'cn.tarnwick.direderiv';

export const getPackageName = () => system.packageName;

/** A white-label edition has its own name, and its own folder on the file host. */
export const edition = {
  $isExt: getPackageName() !== mainEdition,
  $extName: settings.VITE_EDITION_NAME ?? 'Kestrum',
  $extType: settings.VITE_EDITION_FOLDER || 'direderiv',
};

/** The user agreement ("about") and the privacy policy ("privacy") of this edition. */
export const policyUrl = (type: string) => fileUrl(`erp/app/static/${edition.$extType}/${type}Policy.html`);

const reviewAccounts = commaList(settings.VITE_REVIEW_USER_IDS);

/** Review accounts see a reduced app. */
export function qzCheatFn(userId: number | string) {
  globalData.qzCheat = reviewAccounts.includes(String(userId));
  return globalData.qzCheat;
}
