export type ContractType = 'sell' | 'rent' | 'new';

/** What money is paid for (科目). Records hold the position; 0 is none. */
export const incomeTypeRange = [
  '',
  ...'佣金 贷款服务费 评估费 过户服务费 资金过桥费 返佣返现 其他 特殊房源 成交奖 物业保证金 合作外佣 客户返佣 美化保洁 银行返点'.split(' '),
];

export const incomeTypeMap: Record<string, number> = Object.fromEntries(
  incomeTypeRange.flatMap((name, position) => (name ? [[name, position]] : [])),
);

export const commission = 1;

export const incomeTypeSell = '佣金 评估费 资金过桥费 过户服务费 贷款服务费 物业保证金 合作外佣 客户返佣 美化保洁 银行返点 其他'.split(' ');
export const incomeTypeRent = ['佣金', '特殊房源', '合作外佣', '客户返佣', '其他'];
export const incomeTypeNew = ['佣金', '返佣返现', '成交奖', '其他'];

export const incomeTypeOffers: Record<ContractType, string[]> = { sell: incomeTypeSell, rent: incomeTypeRent, new: incomeTypeNew };

/** Who pays (来源). */
export const incomeSrcRange: Record<ContractType, string[]> = { sell: ['买方', '卖方'], rent: ['房东', '租客'], new: ['开发商', '买方'] };

export const incomeTypeName = (incomeType?: number | string) => incomeTypeRange[Number(incomeType)] ?? '';

/** "买方佣金". */
export const incomeName = ({ incomeSrc = '', incomeType }: { incomeSrc?: string; incomeType?: number }) =>
  incomeSrc + incomeTypeName(incomeType);
