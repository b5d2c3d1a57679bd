/** The meaning of a template's field, by its slot. In the service's names, the tenant's commission is spelled "leasa". */
export const placeholderText: Record<string, string | undefined> = {
  sellProperty: '卖方产权人',
  sellCommon: '卖方共有人',
  sellProxy: '卖方代理人',
  buyProperty: '买方产权人',
  buyCommon: '买方共有人',
  buyProxy: '买方代理人',
  rentProperty: '出租产权人',
  rentCommon: '出租二房东',
  rentProxy: '出租代理人',
  leaseProperty: '承租产权人',
  leaseProxy: '承租代理人',
  propertyAddr: '产权地址',
  contractNo: '合同编号',
  propertyNo: '产权证号',
  propertyArea: '建筑面积',
  signatory: '签约人',
  signDate: '签约日期',
  dealAmount: '成交金额',
  sellCommission: '卖方佣金',
  buyCommission: '买方佣金',
  rentCommission: '房东佣金',
  leasaCommission: '租客佣金',
  downPayment: '首付款',
  loanAmount: '贷款金额',
  startDate: '起租日期',
  endDate: '截止日期',
  default: '',
};

/** Identity documents, by the signing service's codes. */
export const IDtypeMap: Record<string, string | undefined> = {
  CRED_PSN_CH_IDCARD: '公民身份证',
  CRED_PSN_CH_HONGKONG: '香港通行证',
  CRED_PSN_CH_MACAO: '澳门通行证',
  CRED_PSN_CH_TWCARD: '台湾通行证',
  CRED_PSN_PASSPORT: '护照',
};

/** The sides of a contract: the slots of each, and the words in a slot's name that only name the side. */
const sides = {
  owner: { slots: /sell|rent/, words: /卖方|出租/ },
  cust: { slots: /buy|lease/, words: /买方|承租/ },
  company: { slots: /signatory/, words: /^/ },
};

/** The identities of one side, each with its role: "产权人", "代理人". */
export const ofSide = <Entry extends { sub?: string }>(identities: Entry[], side: keyof typeof sides) =>
  identities
    .filter(({ sub = '' }) => sides[side].slots.test(sub))
    .map((entry) => ({ ...entry, role: placeholderText[entry.sub!]?.replace(sides[side].words, '') }));
