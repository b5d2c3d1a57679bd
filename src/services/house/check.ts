import { form } from '@/utils/api';
import { changing } from '@/utils/changes';
import type { ApiReply } from '@/utils/request';
import { aboutHouse } from './aboutHouse';
import type { OfHouse } from './saves';

/** The data of the property registry about a listing, or the data that was typed instead. */
export interface Check {
  checkNo: string;
  /** In 元. */
  guidePricing: string;
  houseCheckQrcode: string;
  ownershipCertType: string;
  ownershipCertNo: string;
  ownerCertNo: string;
}

interface RegistryAccount {
  hasUser?: boolean;
  /** May register colleagues there. */
  hasRegisAuth?: boolean;
}

export const checkApi = {
  getAccount: form<ApiReply<RegistryAccount>>('/fczc/auth-for-current-user.json'),
  fetchOnline: changing(
    'house',
    form<ApiReply<{ succeed?: boolean; message?: string }>, OfHouse & { landlord: string; idCardNo: string; propertyNo: string }>(
      '/fczc/save-house-check-no-online.json',
    ),
  ),
  save: changing(
    'house',
    form<ApiReply, OfHouse & Omit<Check, 'houseCheckQrcode'> & { checkQrCode: string }>('/house/save-check-info.json'),
  ),
  remove: changing('house', aboutHouse('/house/remove-check-info.json')),
};
