/*
 * Prepares, checks and sends the split of a contract's money among people, and words how the
 * amounts came about. `startingRows` fills the editor, `splitError` judges the edited rows, and
 * `splitToSend` turns the entries into the body of a save. Whether the company splits by
 * percentage or by amount decides which people are proposed and which of the two sizes is checked.
 */
import { sumOfHundredths, yuanText, type Amount } from '@/services/contract/amounts';
import type { SplitSave } from '@/services/contract/api';
import { commission } from '@/services/contract/incomeTypes';
import type { AmountPart, Assign, SplitEntry, SplitSettings } from '@/services/contract/money';
import { isEmpty } from '@/utils/emptiness';
import { having } from '@/utils/lists';
import { firstRowError } from './rowErrors';

const assignTypeOrder = (
  '客源录入人 客源维护人 房源维护人 房源录入人 房源开盘人 新房负责人 买方经纪人 签约人 核验人 成交人 合作人 钥匙奖 委托奖 ' +
  '图片奖 视频奖 带看奖 选房师 主播 邀约人 主看 陪看 配合 合作外佣 客户返佣 其他'
).split(' ');

/** The company's roles: first the standard ones in their order, then its own. */
export function rolesOf({ assignTypeRateMap = {} }: SplitSettings) {
  const roles = Object.keys(assignTypeRateMap);
  // The set drops the second mention of each standard role, so only the company's own roles are
  // added at the end.
  return [...new Set([...assignTypeOrder.filter((role) => roles.includes(role)), ...roles])];
}

export const isByRate = ({ config }: SplitSettings) => config?.contractAssignType === '比例';

/** Copies of the subject's people. If there are none: the people proposed for a commission, or one empty row. */
export function startingRows(settings: SplitSettings, incomeType?: number, assigns: Assign[] = []): Assign[] {
  // `String` makes 0 and '0' alike. Someone with no share is left out only when splitting by
  // percentage, and 其他 is kept even then.
  const earns = ({ assignRate, assignType }: Assign) => !isByRate(settings) || String(assignRate) !== '0' || assignType === '其他';
  const proposed = Number(incomeType) === commission ? (settings.defaultAssignList ?? []).filter(earns) : [];
  // Existing people take precedence over proposed ones. The rows are copied so that editing a
  // field doesn't change the settings or the entry they came from.
  return ([assigns, proposed].find(({ length }) => length) ?? [{}]).map((row) => ({ ...row }));
}

function sizeError(size: Amount = '', byRate: boolean) {
  if (!String(size).trim()) return '不能为空';
  // Going through `Number` drops trailing zeros, so '12.30' is checked as "12.3"; text that isn't
  // a number becomes "NaN" and fails the pattern.
  const text = String(Number(size));
  if (!/^\d+(\.\d{1,2})?$/.test(text)) return '请输入数字(保留小数点后两位)';
  // An amount has up to eight whole digits, or up to five before a decimal part: 98765.43 passes,
  // 987654.3 doesn't. Percentages skip this, as their sum is limited instead.
  return byRate || /^(\d{1,8}|\d{1,5}\.\d+)$/.test(text) ? undefined : '请输入最多8位有效数字';
}

/**
 * Adding whole hundredths avoids floating-point drift: 60 and 40.01 give 10001, thus 100.01.
 */
export const rateSum = (rows: Assign[]) => sumOfHundredths(rows.map(({ assignRate }) => assignRate)) / 100;

export function splitError(rows: Assign[], byRate: boolean) {
  const error = firstRowError(rows, ({ assignType, userId, assignRate, assignAmount }, number) => {
    if (!assignType) return `请选择分配人员${number}类型`;
    if (!userId) return `请选择分配人员${number}人员`;
    const wrong = sizeError(byRate ? assignRate : assignAmount, byRate);
    return wrong && `分配人员${number}${byRate ? '比例' : '金额'}${wrong}`;
  });
  // The sum is looked at only once each row is valid, and amounts have no such limit.
  return error ?? (byRate && rateSum(rows) > 100 ? `比例总和不能超过100, 目前比例${rateSum(rows)}%` : undefined);
}

/**
 * `Number('')` would be 0, so an empty size is sent as null to keep it apart from a real zero.
 */
const sent = (size?: Amount) => (isEmpty(size) ? null : Number(size));

/** A save sends every subject that has people. */
export const splitToSend = (entries: SplitEntry[]): SplitSave['assignsByIncomeTypes'] =>
  having(entries, 'incomeType', 'assigns').map(({ incomeType, assigns }) => ({
    incomeType,
    assigns: assigns.map(({ userId, assignType, assignRate, assignAmount, remark = '' }) => ({
      userId,
      assignType,
      assignRate: sent(assignRate),
      assignAmount: sent(assignAmount),
      remark,
    })),
  }));

export const personText = ({ assignType = '', userName = '' }: Assign) => `${assignType}-${userName}`;

const partText = ({ name = '', amount, percentage }: AmountPart) => `${name} ${yuanText(amount)}${percentage ? `(${percentage}%)` : ''}`;

/**
 * Returns a list, so that a subject without parts adds no line when `calcTexts` spreads it.
 */
const calcText = (label: string, total?: { amount?: number }, parts?: AmountPart[]) =>
  parts ? [`${label} ${yuanText(total?.amount)} = ${parts.map(partText).join(' + ')}`] : [];

/** How the due and the received amount of a subject are calculated. */
export const calcTexts = (entry: SplitEntry) => [
  ...calcText('应收', entry.assignCountIncomeReceivable, entry.assignCountIncomeReceivables),
  ...calcText('实收', entry.assignCountIncome, entry.assignCountIncomes),
];
