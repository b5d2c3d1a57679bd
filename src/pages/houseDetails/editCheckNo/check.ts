import { form } from '@/utils/api';
import { aboutHouse } from '@/services/house/aboutHouse';
import type { ApiReply } from '@/utils/request';

/** What the property registry says of a listing, or what was typed in its place. */
export interface Check {
  checkNo: string;
  /** In 元. */
  guidePricing: string;
  houseCheckQrcode: string;
  ownershipCertType: string;
  ownershipCertNo: string;
  ownerCertNo: string;
}

const names: (keyof Check)[] = ['checkNo', 'guidePricing', 'houseCheckQrcode', 'ownershipCertType', 'ownershipCertNo', 'ownerCertNo'];

export const checkOf = (house: Record<string, unknown>) =>
  Object.fromEntries(names.map((name) => [name, String(house[name] ?? '')])) as unknown as Check;

/** A price alone is no verification. */
export const isChecked = (check: Check) => names.some((name) => name !== 'guidePricing' && check[name]);

/** Which of the values a company has to fill in. */
export interface Asked {
  price: boolean;
  certificates: boolean;
}

export interface RegistryAccount {
  hasUser?: boolean;
  /** May register colleagues there. */
  hasRegisAuth?: boolean;
}

export const checkApi = {
  getAccount: form<ApiReply<RegistryAccount | undefined>>('/fczc/auth-for-current-user.json'),
  fetchOnline: form<ApiReply<{ succeed?: boolean; message?: string } | undefined>>('/fczc/save-house-check-no-online.json'),
  save: form('/house/save-check-info.json'),
  remove: aboutHouse('/house/remove-check-info.json'),
};

/** How a page that has changed the verification leaves. */
export const leaving = { answer: 'initHouseDetail', back: true, after: 1000 } as const;
