import { form, json, type Id } from '@/utils/api';
import { changing } from '@/utils/changes';
import type { ApiReply } from '@/utils/request';
import type { OfHouse } from '@/services/house/saves';

/** A broker of any company who takes part in the joint sale. */
export interface JointSaleMember {
  mlsUserId: number;
  name?: string;
  avatar?: string;
  /** 0 frozen. */
  status?: number;
  corpName?: string;
  deptName?: string;
  roleName?: string;
  tel?: string;
  /** Pictures of certificates, joined by ",". */
  imgs?: string;
}

/** Somebody opened the smart lock of a listing. */
interface LockOpening {
  avatar?: string;
  name?: string;
  createTime?: string;
  corpName?: string;
  roleName?: string;
  tel?: string;
}

interface JointSaleSettings {
  status?: number;
  incomePercent?: string | number;
  incomeCash?: string | number;
  imgs?: string;
  serviceUserId?: number;
  serviceUserName?: string;
  openDate?: string;
  remark?: string;
}

interface EditedSettings extends OfHouse {
  /** 1 while the listing is in the joint sale, else 0. */
  status: number;
  incomePercent: string;
  incomeCash: string;
  imgs: string;
  openDate: string;
  remark: string;
  /** Without it, nobody is named. */
  serviceUserId?: number;
}

interface MemberQuery {
  current: number;
  size: number;
  searchStr?: string;
}

const getMembers = form<ApiReply<{ records?: JointSaleMember[] }>, MemberQuery & { status: number }>(
  '/mls-user/get-user-list-by-condition.json',
);

/** Sale listings that brokers of other companies may sell for a share of the commission. */
export const jointSaleApi = {
  initJointSale: form<ApiReply<JointSaleSettings>, OfHouse>('/mls-house/get-by-house-id.json'),
  editJointSale: changing('house', json<ApiReply, EditedSettings>('/mls-house/edit.json')),
  getJointSaleLockToken: form<ApiReply<string>, [houseId: Id]>('/mls-house/get-mls-house-token.json', 'houseId'),
  initJointSaleLockLog: form<ApiReply<LockOpening[]>, OfHouse & { current: number; size: number }>(
    '/mls-house/open-lock-list-by-house-id.json',
  ),
  /** Frozen members are among them: 9 asks for everybody. */
  getJointSaleMember: (query: MemberQuery) => getMembers({ status: 9, ...query }),
  editJointSaleMember: form<ApiReply, Pick<JointSaleMember, 'mlsUserId' | 'status'>>('/mls-user/update-status.json'),
};

/** 2024-05-06 or 2024.05.06 as 2024年05月06日. */
export const dayInWords = (day = '') => day && `${day.replace(/[-.]/, '年').replace(/[-.]/, '月')}日`;
