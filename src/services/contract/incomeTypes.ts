export type ContractType = 'sell' | 'rent' | 'new';

/** What money is paid for (科目). Records hold the number, so a subject never changes it, and a new subject gets a new one. */
export const incomeTypeRange = {
  0: '',
  1: '佣金',
  2: '贷款服务费',
  3: '评估费',
  4: '过户服务费',
  5: '资金过桥费',
  6: '返佣返现',
  7: '其他',
  8: '特殊房源',
  9: '成交奖',
  10: '物业保证金',
  11: '合作外佣',
  12: '客户返佣',
  13: '美化保洁',
  14: '银行返点',
} as const;

type IncomeTypeName = Exclude<(typeof incomeTypeRange)[keyof typeof incomeTypeRange], ''>;

/** The number of each subject. */
export const incomeTypeMap: Record<string, number> = Object.fromEntries(
  Object.entries(incomeTypeRange).flatMap(([number, name]) => (name ? [[name, Number(number)]] : [])),
);

export const commission = 1;

export const incomeTypeSell: IncomeTypeName[] = [
  '佣金',
  '评估费',
  '资金过桥费',
  '过户服务费',
  '贷款服务费',
  '物业保证金',
  '合作外佣',
  '客户返佣',
  '美化保洁',
  '银行返点',
  '其他',
];
export const incomeTypeRent: IncomeTypeName[] = ['佣金', '特殊房源', '合作外佣', '客户返佣', '其他'];
export const incomeTypeNew: IncomeTypeName[] = ['佣金', '返佣返现', '成交奖', '其他'];

export const incomeTypeOffers: Record<ContractType, string[]> = { sell: incomeTypeSell, rent: incomeTypeRent, new: incomeTypeNew };

/** Who pays (来源). */
export const incomeSrcRange: Record<ContractType, string[]> = { sell: ['买方', '卖方'], rent: ['房东', '租客'], new: ['开发商', '买方'] };

export const incomeTypeName = (incomeType?: number | string): string =>
  incomeTypeRange[Number(incomeType) as keyof typeof incomeTypeRange] ?? '';

/** "买方佣金". */
export const incomeName = ({ incomeSrc = '', incomeType }: { incomeSrc?: string; incomeType?: number }) =>
  incomeSrc + incomeTypeName(incomeType);
