/** Codes by which the approval engine names a business: for sale and rent, or for buyers and tenants. */
type Codes = [number, number];

const house = {
  新增房源: [60, 70],
  空看登记: [61, 71],
  上传视频: [62, 72],
  上传图片: [63, 73],
  上传钥匙: [64, 74],
  上传委托: [65, 75],
  转为无效: [66, 76],
  转换盘别: [67, 77],
  无效转有效: [68, 78],
  设为封盘: [69, 79],
  批量转为无效: [91, 92],
  批量转换盘别: [93, 94],
} satisfies Record<string, Codes>;

const cust = {
  转换客别: [81, 84],
  带看登记: [83, 86],
  无效转有效: [87, 89],
  转为无效: [88, 90],
  批量转换客别: [96, 95],
  批量转无效: [97, 98],
} satisfies Record<string, Codes>;

const areas = { 房源: house, 客源: cust };
const businesses = { sell: 0, rent: 1, buy: 0, findRent: 1 };

export type HouseBusiness = 'sell' | 'rent';
export type Area = keyof typeof areas;

export function getAuditType<Name extends Area>(area: Name, operation: keyof (typeof areas)[Name], business: keyof typeof businesses) {
  const codes = areas[area][operation] as Codes;
  return codes[businesses[business]];
}

/** Operations on a listing that ask whether an approval may be filed before they start. */
const checked = {
  纠错: [108, 109],
  编辑业主信息: [106, 107],
  视频: house.上传视频,
  图片: house.上传图片,
  转无效: house.转为无效,
  转有效: house.无效转有效,
  无效转有效: house.无效转有效,
  转公盘: house.转换盘别,
  转私盘: house.转换盘别,
  转换盘别: house.转换盘别,
  设为封盘: house.设为封盘,
  上传钥匙: house.上传钥匙,
  上传委托: house.上传委托,
} satisfies Record<string, Codes>;

export type CheckedOperation = keyof typeof checked;

export const checkedCode = (operation: CheckedOperation, business: HouseBusiness) => checked[operation]?.[businesses[business]];

/** What the approval screens call a business, by its codes. */
const titles: Record<string, string> = {
  新增合同: '41 51 54 57',
  实收录入: '42 52 55 58',
  业绩分配: '43 53 56 59',
  应收录入: '100 101 102',
  新增房源: '03 60 70',
  空看登记: '61 71',
  编辑视频: '62 72',
  编辑图片: '63 73',
  钥匙管理: '64 74',
  上传委托: '65 75',
  转为无效: '66 76 88 90',
  转换盘别: '67 77',
  转为有效: '68 78 87 89',
  设为封盘: '69 79',
  查看资料盘: '80',
  转换客别: '81 82 84 85',
  带看登记: '83 86',
  批量操作: '91 92 93 94 95 96 97 98',
  电子签约: '99',
  房源调价: '103 104',
  单边美化联卖: '105',
  编辑业主信息: '106 107',
  纠错: '108 109',
};

const titleOf = Object.fromEntries(Object.entries(titles).flatMap(([title, codes]) => codes.split(' ').map((code) => [code, title])));

/** Codes that mean one thing among filed approvals and another among open tasks. */
const titlesByMode: Record<'audit' | 'pending', Record<string, string>> = {
  audit: { '04': '转为无效', '05': '查看资料盘' },
  pending: { '05': '转为无效', '06': '查看资料盘' },
};

/** The title of an approval; empty for business that the approval page does not show. */
export const auditTitle = (code: string, mode: 'audit' | 'pending') => titlesByMode[mode][code] ?? titleOf[code] ?? '';
