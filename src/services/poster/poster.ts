/** A gift that a customer of a new-house project claims by scanning the code. */
export interface RedPacket {
  /** "礼品券" is a voucher; any other kind is an amount of money. */
  type?: string;
  content?: string | number;
  /** The project has none. */
  unRedPacket?: boolean;
}

/** What a poster tells of a listing or a project. */
export interface Poster {
  /** "sell", "rent" or "new". */
  bizType: string;
  house?: { unitPrice?: number | string; checkNo?: string; paymode?: string; rentType?: string };
  section?: string;
  /** The estate has a guide price, which is shown instead of the asking price. */
  guide?: boolean;
  price?: number | string;
  priceUnit?: string;
  /** The layout: "3室2厅1卫". */
  struct?: string;
  floor?: string;
  area?: number | string;
  desc?: string;
  /** The agent. */
  name?: string;
  tel?: string;
  qrCode?: string;
  redPacket?: RedPacket;
  /** Photos in the order of the poster. */
  tempImages: string[];
}

/** Plain words, or a large figure between two small marks. */
export type Words = string | [before: string, figure: string, after: string];
export type Line = (poster: Poster) => Words;

const given = (value: unknown) => String(value || '-');
const bare = (value: unknown) => given(value).replaceAll(',', '');
const isSale = ({ bizType }: Poster) => bizType === 'sell';

const priceReg = /(?<!\.\d*)\d(?=(\d{3})+$)/g;
const huxingReg = /^(.*室.*厅).*$/;

const priced =
  (figure: (price: Poster['price']) => string, label = '', saleUnit = '万元'): Line =>
  (poster) => [poster.guide ? label : '', figure(poster.price), poster.priceUnit || (isSale(poster) ? saleUnit : '元/月')];

const gift =
  (missing: string): Line =>
  ({ redPacket: { type, content } = {} }) =>
    type === '礼品券' ? String(content || missing) : ['￥', String(content || missing), '元'];

/** The lines of the posters. Each has its own text for missing data. */
export const lines = {
  section: ({ section }) => given(section),
  bareSection: ({ section }) => section ?? '',
  bizType: (poster) => (isSale(poster) ? '出售' : '出租'),
  priceCaption: ({ guide }) => (guide ? '参考价' : '价格'),
  priceKind: (poster) => (isSale(poster) ? '售价' : '租金'),
  projectPrice: ({ price, priceUnit }) => ['', String(price ?? ''), priceUnit ?? ''],
  dealPrice: ({ price, priceUnit }) => ['', given(price), priceUnit === '万' ? '万元' : (priceUnit ?? '')],
  unitPrice: ({ house }) => `${bare(house?.unitPrice)}元/平`,
  /** For a rental: how the rent is paid. For a sale: the unit price. */
  terms: (poster) => (isSale(poster) ? `${bare(poster.house?.unitPrice)}元/平` : given(poster.house?.paymode)),
  termsCaption: (poster) => (isSale(poster) ? '单价' : given(poster.house?.rentType)),
  struct: ({ struct }) => given(struct),
  floor: ({ floor }) => given(floor),
  area: ({ area }) => `${given(area)}平`,
  size: ({ struct, area }) => `${given(struct)}  ${given(area)}m²`,
  shortSize: ({ struct, area }) => `${given(struct).replace(huxingReg, '$1')}  ${given(area)}m²`,
  pairedSize: ({ struct, area }) => `${given(struct)} / ${given(area)}m²`,
  dealSize: ({ struct, area }) => `${given(struct)} ${area ? `\\${area}㎡` : ''}`,
  desc: ({ desc }) => given(desc),
  agent: ({ name, tel }) => `经纪人：${given(name)}·${given(tel)}`,
  contact: ({ name, tel }) => `${given(name)}：${given(tel)}`,
  dealContact: ({ name, tel }) => `${name ?? ''}:${tel ?? ''}`,
  contactTag: (poster) => `${isSale(poster) ? '出售' : '出租'} | 联系电话 ${given(poster.tel)}`,
  saleTel: ({ tel }) => `出售电话：${given(tel)}`,
  name: ({ name }) => name ?? '',
  tel: ({ tel }) => given(tel),
  checkNo: ({ house }) => (house?.checkNo ? `核验编号：${house.checkNo}` : ''),
  scanIfChecked: ({ house }) => (house?.checkNo ? '扫码看房' : ''),
} satisfies Record<string, Line>;

export const prices = {
  plain: priced(given),
  short: priced(given, '', '万'),
  labelled: priced(given, '参考价:'),
  grouped: priced((price) => given(price).replace(priceReg, '$&,')),
  bare: priced(bare),
};

/** The lines of a red packet; `missing` replaces missing data. */
export const gifts = {
  kind:
    (missing: string): Line =>
    ({ redPacket }) =>
      `你的专属${redPacket?.type || missing}`,
  value: gift,
};
