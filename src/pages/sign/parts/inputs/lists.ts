/*
 * Holds the fixed lists of fees and furniture, fills them from a stored record, and writes a
 * record as one line of text. Stored items are matched by name, so renaming an item here loses its
 * tick or number in existing records, and a stored item that is not in the list disappears.
 */
import type { Choice, Fees, Furniture } from '@/services/sign/content';

/**
 * Any run of whitespace separates two names, including the line break, so a name cannot contain a
 * space.
 */
const fees = `水电费 电话费 网络费 煤气费 水电公摊 物业管理费 闭路收视费 维修基金 土地出让金 增值税及附加税 个人所得税 契税
  房屋转让手续费 转移登记费 印花税 书证费 土地增值税`.split(/\s+/);

const furniture = [
  ['电视', '台', 'icondianshi'],
  ['空调', '台', 'iconkongtiao'],
  ['衣柜', '个', 'iconyigui'],
  ['冰箱', '台', 'iconbingxiang'],
  ['洗衣机', '台', 'iconxiyiji'],
  ['床', '张', 'iconchuang'],
  ['暖气', '个', 'iconnuanqi'],
  ['热水器', '个', 'iconreshuiqi'],
  ['宽带', '个', 'iconkuandai'],
  ['油烟机', '台', 'iconyouyanji'],
  ['消毒柜', '个', 'iconxiaodugui'],
  ['煤气灶', '个', 'iconmeiqizao'],
  ['餐桌', '张', 'iconcanzhuo'],
  ['餐椅', '张', 'iconcanyi'],
  ['沙发', '张', 'iconshafa'],
  ['茶几', '张', 'iconchaji'],
  ['书柜', '个', 'iconshugui'],
] as const;

export const ticked = ({ options = [] }: Choice) => options.filter(({ check }) => check).map(({ value }) => value);

/**
 * Empty names and an empty typed text are dropped, so they leave no stray separator.
 */
const joined = (names: string[], typed = '') => [...names, typed].filter(Boolean).join('、');

/** The app defines the lists; a record only stores which items are ticked, or their numbers. */
export const allFees = (record: Fees = {}): Fees => ({
  options: fees.map((value) => ({ value, check: ticked(record).includes(value) })),
  value: record.value ?? '',
});

export const allFurniture = ({ options, value = '' }: Furniture = {}): Furniture => ({
  options: furniture.map(([name, unit, icon]) => ({
    name,
    unit,
    icon,
    num: Number(options?.find((item) => item.name === name)?.num) || 0,
  })),
  value,
});

export const feesText = (record: Fees) => joined(ticked(record), record.value);

export function furnitureText({ options = [], value }: Furniture) {
  // Two air conditioners become 空调2台; items with the number 0 are left out.
  const counted = options.filter(({ num }) => num > 0).map(({ name, num, unit }) => name + num + unit);
  // The typed text may itself end with the separator, and one such mark is removed.
  return joined(counted, value).replace(/、$/, '');
}
