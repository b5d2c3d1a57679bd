/*
 * Seeds one personnel record for each member of staff, under the same userId, and turns the duty
 * scope kept there as text into department rows. The seeds set no dutyScope, so nobody has one
 * until it is saved.
 */
import type { FileText } from '../../../src/services/staff/record';
import { daysAgo } from '../../frame/dates';
import { chance } from '../../frame/random';
import { table } from '../../frame/table';
import { departments } from './departments';
import { isWoman, staff, type Staff } from './staff';

/** What only those who manage staff know of somebody. */
interface PersonnelFile extends Partial<Record<FileText | 'sex' | 'certNo' | 'userNo' | 'birthday', string>> {
  userId: number;
  hireDate: string;
  royaltyRateId?: number;
  /** Ids of departments, joined by ",". */
  dutyScope?: string;
  /** Addresses of contracts and certificates, which only the desktop client adds. */
  fileUrls?: string[];
}

/**
 * The seeds point at ids 1 and 3: role 3 gets rate 1, role 2 gets rate 3, and other roles get
 * none.
 */
export const royaltyRates = [
  { royaltyRateId: 1, title: '经纪人阶梯提成' },
  { royaltyRateId: 2, title: '新人保底提成' },
  { royaltyRateId: 3, title: '店长团队提成' },
];

export const personnelFiles = table<PersonnelFile>('userId', () => {
  const luck = chance(200);
  // The ranges fit together: somebody born 9500 days ago and hired 2400 days ago was 7100 days old
  // then, over 19 years.
  return staff.all().map(({ userId, userName, roleId }) => ({
    userId,
    sex: isWoman(userName) ? '女' : '男',
    userNo: `K${String(userId).padStart(4, '0')}`,
    hireDate: daysAgo(luck.int(800, 2400)).slice(0, 10),
    birthday: daysAgo(luck.int(9500, 15_000)).slice(0, 10),
    royaltyRateId: { 2: 3, 3: 1 }[roleId],
    nativePlace: luck.pick(['浙江杭州', '浙江绍兴', '安徽黄山', '江西上饶']),
    education: luck.pick(['大专', '本科']),
    fileUrls: userId % 2 ? ['contract', 'certificate'].map((name) => `/files/staff/${userId}/${name}.jpg`) : [],
  }));
});

/**
 * Ids without a department drop out through the empty array, so the result can be shorter than the
 * stored text.
 */
export const dutyDeptsOf = ({ userId }: Staff) =>
  (personnelFiles.get(userId)?.dutyScope ?? '').split(',').flatMap((deptId) => departments.get(deptId) ?? []);
