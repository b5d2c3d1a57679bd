import type { Paging } from '@/composables/pagedList';
import type { Dept } from '@/services/staff/deptWalk';
import { form, type Id } from '@/utils/api';
import { commaList } from '@/utils/lists';
import type { ApiReply } from '@/utils/request';

/** What somebody who wants to sell, let, buy or rent has left on the portal. */
export interface Want {
  avatarUrl?: string;
  tel?: string;
  name?: string;
  price?: number | string;
  /** An owner's estate. */
  section?: string;
  /** Where a seeker wants to live, and with how many rooms: "2,3". */
  zone?: string;
  rooms?: string;
}

export const wantKinds = [
  { label: '出售', value: 'wantSell', priceLabel: '售价', unit: '万', seeks: false },
  { label: '出租', value: 'wantRent', priceLabel: '租金', unit: '元/月', seeks: false },
  { label: '求购', value: 'wantBuy', priceLabel: '售价', unit: '万', seeks: true },
  { label: '求租', value: 'wantFindRent', priceLabel: '租金', unit: '元/月', seeks: true },
];

export type WantKind = (typeof wantKinds)[number];

export const wantedRooms = (rooms?: string) =>
  commaList(rooms)
    .map((count) => (count === '5' ? '5室以上' : `${count}室`))
    .join('、');

export const wantApi = {
  /** `rptModel` is 1 for those who may see the wants of others. */
  initWantList: form<ApiReply<{ dept?: Dept; rptModel?: number }>>('/portal/init-for-list-want.json'),
  listWants: form<ApiReply<{ records?: Want[] }>, Paging & { bizType: string; deptId?: Id; userId?: Id }>('/portal/list-want.json'),
  getWantQrCode: form<ApiReply<string>>('/portal/get-want-qrCode.json'),
};
