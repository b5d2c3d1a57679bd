/*
 * Holds the demo staff and the view of them that others get. Somebody who works for two companies
 * has one row in each, with the same tel but different userId and corpId, so tel alone does not
 * identify a row.
 */
import { hashPassword } from '../frame/passwords';
import { table } from '../frame/table';

export interface Staff {
  userId: number;
  userName: string;
  tel: string;
  corpId: number;
  roleId: number;
  avatarUrl: string;
  passwordHash: string;
}

export const demoPassword = 'kestrum123';

export const demoAccounts = [
  { tel: '13800000001', who: '管理员' },
  { tel: '13800000002', who: '店长' },
  { tel: '13800000003', who: '经纪人' },
  { tel: '13800000004', who: '经纪人，两家公司' },
];

export const staff = table<Staff>('userId', () => {
  // Hashed once, so all rows share the same hash.
  const passwordHash = hashPassword(demoPassword);
  return [
    { userId: 1, userName: '沈知远', tel: '13800000001', corpId: 1, roleId: 1, avatarUrl: '', passwordHash },
    { userId: 2, userName: '顾念慈', tel: '13800000002', corpId: 1, roleId: 2, avatarUrl: '', passwordHash },
    { userId: 3, userName: '陆一鸣', tel: '13800000003', corpId: 1, roleId: 3, avatarUrl: '', passwordHash },
    { userId: 4, userName: '许清禾', tel: '13800000004', corpId: 1, roleId: 3, avatarUrl: '', passwordHash },
    { userId: 901, userName: '许清禾', tel: '13800000004', corpId: 2, roleId: 3, avatarUrl: '', passwordHash },
  ];
});

/** A member of staff as others may see them. */
export function profile({ passwordHash: _, ...visible }: Staff) {
  // Everything but the hash passes through, so a new private field has to be removed here too.
  return visible;
}
