/** What is shown of an approval between its header and its steps. */
export type ItemName =
  | 'newContract'
  | 'receiptsBlock'
  | 'assignBlock'
  | 'receivableBlock'
  | 'addHouse'
  | 'haveDynamic'
  | 'editImgVideo'
  | 'uploadKeyOrTrust'
  | 'anyLook'
  | 'batchOperation'
  | 'sign'
  | 'changePrice'
  | 'houseSeal'
  | 'jointSale';

export interface Business {
  /**
   * First the code for sale or buyer, then rent or tenant, then new houses; further codes belong to no side. They are text: "04" is
   * not "4".
   */
  codes: string;
  /** Its `type` in the centre's filter. */
  area: string;
  title: string;
  /** Its `subType` in the centre's filter. */
  operation: string;
  /** What the task list calls it. */
  task: string;
  icon: string;
  item?: ItemName;
}

const row =
  (area: string) =>
  (codes: string, title: string, icon: string, item?: ItemName, more: Partial<Business> = {}): Business => ({
    codes,
    area,
    title,
    icon,
    item,
    operation: title,
    task: title,
    ...more,
  });

const [house, cust, contract] = [row('房源'), row('客源'), row('合同')];
const batchOf = (operation: string) => ({ operation, task: operation });

/** All that the approval engine knows. */
export const businesses = {
  houseAdd: house('60 70 03', '新增房源', 'iconxinzengfangyuan1', 'addHouse'),
  owner: house('106 107', '编辑业主信息', 'iconeditOwner'),
  houseValid: house('68 78', '转为有效', 'iconzhuanweiyouxiao3', 'haveDynamic', { operation: '无效转有效' }),
  lookAlone: house('61 71', '空看登记', 'iconkongkandengji1', 'anyLook'),
  images: house('63 73', '编辑图片', 'iconbianjitupian1', 'editImgVideo'),
  video: house('62 72', '编辑视频', 'iconbianjishipin1', 'editImgVideo'),
  key: house('64 74', '钥匙管理', 'iconyuechiguanli', 'uploadKeyOrTrust'),
  trust: house('65 75', '上传委托', 'iconshangchuanweituo', 'uploadKeyOrTrust'),
  houseInvalid: house('66 76', '转为无效', 'iconzhuanweiwuxiao3', 'haveDynamic'),
  houseOpenType: house('67 77', '转换盘别', 'iconzhuanhuanpanbie', 'haveDynamic'),
  price: house('103 104', '房源调价', 'iconfangyuantiaojia', 'changePrice'),
  seal: house('69 79', '设为封盘', 'iconsheweifengpan1', 'houseSeal'),
  correction: house('108 109', '纠错', 'iconcorrect', undefined, { task: '纠错图片/视频' }),
  housesInvalid: house('91 92', '批量操作', 'iconzhuanweiwuxiao3', 'batchOperation', batchOf('转为无效')),
  housesOpenType: house('93 94', '批量操作', 'iconzhuanhuanpanbie', 'batchOperation', batchOf('转换盘别')),

  look: cust('83 86', '带看登记', 'icondaikandengji1', 'anyLook'),
  custOpenType: cust('81 84 82 85', '转换客别', 'iconzhuanhuankebie', 'haveDynamic'),
  custValid: cust('87 89', '转为有效', 'iconzhuanweiyouxiao3', 'haveDynamic', { operation: '无效转有效' }),
  custInvalid: cust('88 90', '转为无效', 'iconzhuanweiwuxiao3', 'haveDynamic'),
  custsOpenType: cust('96 95', '批量操作', 'iconzhuanhuankebie', 'batchOperation', batchOf('转换客别')),
  custsInvalid: cust('97 98', '批量操作', 'iconzhuanweiwuxiao3', 'batchOperation', batchOf('转为无效')),

  contract: contract('51 54 57 41', '新增合同', 'iconxinzenghetong', 'newContract'),
  receivables: contract('100 101 102', '应收录入', 'iconfangyuantiaojia', 'receivableBlock', { operation: '应收管理' }),
  split: contract('53 56 59 43', '业绩分配', 'iconyejifenpei', 'assignBlock'),
  receipt: contract('52 55 58 42', '实收录入', 'iconshishouluru', 'receiptsBlock', { operation: '实收管理' }),

  attendance: row('考勤')('01 02', '', ''),
  disk: row('资料盘')('80', '查看资料盘', 'iconchakanziliao'),
  jointSale: row('单边美化联卖')('105', '单边美化联卖', '', 'jointSale', { task: '' }),
  sign: row('电子签约')('99', '电子签约', 'icondianziqianyue', 'sign'),
};

/** An approver looks at an approval in "audit" mode; the task list and the applicant in "pending" mode. */
export type Mode = 'audit' | 'pending';

const byCode = new Map(Object.values(businesses).flatMap((business) => business.codes.split(' ').map((code) => [code, business])));

/** Codes with different meanings for filed approvals and for tasks. */
const byMode: Record<Mode, Record<string, Business | undefined>> = {
  audit: { '04': businesses.houseInvalid, '05': businesses.disk },
  pending: { '05': businesses.houseInvalid, '06': businesses.disk },
};

export const businessOf = (code: string, mode: Mode) => byMode[mode][code] ?? byCode.get(code);

/** Empty if the approval's page does not show this business. */
export const auditTitle = (code: string, mode: Mode) => businessOf(code, mode)?.title ?? '';

/** Business trips and leave are decided in the attendance mini program. Sometimes the leading zero is missing. */
export const isAttendance = (code: string) => /^0?[12]$/.test(code);

/** The kinds of deal, in the same order as the codes of each contract business. */
const deals = ['二手房', '租房', '新房'];

/** The kind of deal that the code of a contract's approval names, if any. */
export function dealOf(code: string): string | undefined {
  const business = byCode.get(code);
  if (business?.area !== '合同') return undefined;
  const position = business.codes.split(' ').indexOf(code);
  return deals[position];
}

/** Tasks that are no approvals: a listing to complete, or to make valid again. */
const chores: Record<string, Business | undefined> = {
  20: businesses.houseAdd,
  21: businesses.houseAdd,
  22: businesses.houseValid,
  23: businesses.houseValid,
};

export function taskKind(code: string) {
  const { task = '', icon = '' } = chores[code] ?? businessOf(code, 'pending') ?? {};
  const deal = dealOf(code);
  return { label: deal ? `${deal}合同` : task, icon };
}
