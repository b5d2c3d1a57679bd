import { chance } from '../../frame/random';
import { hashPassword } from '../../frame/passwords';
import { omit } from '../../frame/omit';
import { portraitPath } from '../../frame/portraits';
import { table } from '../../frame/table';
import { departments, deptTree } from './departments';
import { roles } from './roles';

export interface Staff {
  userId: number;
  userName: string;
  tel: string;
  /** A second number, under which the person is reached in the store. */
  alternatePhone?: string;
  corpId: number;
  deptId: number;
  roleId: number;
  avatarUrl: string;
  stars: number;
  /** 1 when the account is frozen. */
  freeze: 0 | 1;
  /** 1 when the person has left the company. */
  leaveOffice: 0 | 1;
  passwordHash: string;
  /** False when the password is weak; the app then asks for a new one. */
  isSafe: boolean;
  /** The phone that the account is bound to, when the company locks accounts to phones. */
  deviceNo?: string;
  /** Must pass a face check from time to time. */
  provesFace?: boolean;
  /** The push client that reaches the person. */
  cid?: string;
  accepts: { addHouse: boolean; housePriceChange: boolean; houseturnInvalid: boolean };
}

export const demoPassword = 'kestrum123';

export const demoAccounts = [
  { tel: '13800000001', who: '管理员 (administrator)' },
  { tel: '13800000002', who: '店长 (store manager)' },
  { tel: '13800000003', who: '经纪人 (broker)' },
  { tel: '13800000004', who: '经纪人 in two companies' },
  { tel: '13800000005', who: '助理 (assistant)' },
  { tel: '13800000006', who: '经纪人 whose account is locked to another phone' },
  { tel: '13800000007', who: '经纪人 who proves who they are by their face' },
];

type Seed = [userId: number, userName: string, deptId: number, roleId: number];

const people: Seed[] = [
  [1, '沈知远', 1, 1],
  [2, '顾念慈', 4, 2],
  [3, '陆一鸣', 4, 3],
  [4, '许清禾', 4, 3],
  [5, '温小满', 4, 4],
  [6, '贺临川', 4, 3],
  [7, '江望舒', 4, 3],
  [8, '叶南星', 5, 2],
  [9, '程砚秋', 5, 3],
  [10, '姜云舒', 5, 3],
  [11, '傅长庚', 5, 3],
  [12, '苏念安', 5, 3],
  [13, '秦越', 6, 2],
  [14, '白景行', 6, 3],
  [15, '乔以宁', 6, 3],
  [16, '严若谷', 6, 3],
  [17, '俞青野', 6, 3],
  [18, '方小棠', 6, 4],
  [19, '罗闻笛', 7, 2],
  [20, '孟晚晴', 7, 3],
  [21, '石开颜', 7, 3],
  [22, '章予安', 7, 3],
  [23, '柳思齐', 7, 3],
  [24, '聂远山', 8, 2],
  [25, '余初夏', 8, 3],
  [26, '范听澜', 8, 3],
  [27, '曹子衿', 8, 3],
  [28, '陆晚舟', 8, 3],
  [29, '丁向北', 8, 3],
  [30, '钟鸣谦', 1, 1],
  [901, '许清禾', 10, 3],
  [902, '何其朗', 9, 1],
];

const women = new Set([
  '顾念慈',
  '许清禾',
  '温小满',
  '江望舒',
  '姜云舒',
  '苏念安',
  '乔以宁',
  '方小棠',
  '孟晚晴',
  '范听澜',
  '余初夏',
  '曹子衿',
]);
export const isWoman = (userName: string) => women.has(userName);

const acceptsAll = { addHouse: true, housePriceChange: true, houseturnInvalid: true };

const secondAccounts: Record<number, string> = { 901: '13800000004' };

export const staff = table<Staff>('userId', () => {
  const luck = chance(30);
  const passwordHash = hashPassword(demoPassword);
  return people.map(([userId, userName, deptId, roleId]) => ({
    userId,
    userName,
    tel: secondAccounts[userId] ?? `1380000${String(userId).padStart(4, '0')}`,
    alternatePhone: userId % 3 === 0 ? `0571-8800${String(userId).padStart(4, '0')}` : undefined,
    corpId: departments.get(deptId)!.corpId,
    deptId,
    roleId,
    avatarUrl: luck.odds(80) || userId <= 4 ? portraitPath(userId, isWoman(userName)) : '',
    stars: luck.int(0, 5),
    freeze: userId === 29 ? 1 : 0,
    leaveOffice: userId === 28 ? 1 : 0,
    passwordHash,
    isSafe: true,
    deviceNo: userId === 6 ? 'another-phone' : undefined,
    provesFace: userId === 7,
    accepts: { ...acceptsAll },
  }));
});

export const colleagues = (user: Staff) => staff.find((other) => other.corpId === user.corpId && !other.leaveOffice);

/** The ids of colleagues in a text of ids joined by ",". Saves send people in this form. */
export function colleaguesNamed(user: Staff, userIds: unknown) {
  const named = new Set(String(userIds ?? '').split(','));
  return colleagues(user)
    .map(({ userId }) => userId)
    .filter((userId) => named.has(String(userId)));
}

export const nameOf = (userId?: number) => staff.get(userId)?.userName;

export const roleOf = (user: Staff) => roles.get(user.roleId)!;

/** The people whom the user manages, and the user. Brokers and assistants manage nobody. */
export function teamOf(user: Staff) {
  const role = roleOf(user).key;
  if (role === 'broker' || role === 'assistant') return [user];
  const depts = new Set(deptTree(user.deptId).map((dept) => dept.deptId));
  return staff.find((other) => depts.has(other.deptId));
}

/** A member of staff as everybody may see them. */
export function profile(user: Staff) {
  const dept = departments.get(user.deptId)!;
  const above = departments.get(dept.parentId);
  return {
    ...omit(user, 'passwordHash', 'deviceNo', 'provesFace', 'cid', 'accepts', 'isSafe'),
    deptName: dept.deptName,
    storeName: dept.deptType === '门店' ? dept.deptName : '',
    districtName: above?.deptType === '区域' ? above.deptName : '',
    roleName: roleOf(user).roleName,
  };
}

/** The person behind an id, as a record of a listing or a customer shows them. */
export function profileOf(userId: unknown) {
  const user = staff.get(userId);
  return user && profile(user);
}

const guessedFirst = new Set(['123456', '111111', '000000']);
const isSafe = (password: string) => !guessedFirst.has(password);

export const setPassword = (user: Staff, password: string) =>
  staff.update(user.userId, { passwordHash: hashPassword(password), isSafe: isSafe(password) });

type NewStaff = Pick<Staff, 'userName' | 'tel' | 'corpId' | 'deptId' | 'roleId'>;

export const addStaff = (person: NewStaff, password: string) =>
  staff.add({
    ...person,
    avatarUrl: '',
    stars: 0,
    freeze: 0,
    leaveOffice: 0,
    passwordHash: hashPassword(password),
    isSafe: isSafe(password),
    accepts: { ...acceptsAll },
  });
