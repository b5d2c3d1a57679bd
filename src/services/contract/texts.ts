/*
 * Words contract records for display, without changing them. Absent values mostly become "-", so
 * that a line keeps its positions and a label never stands alone. `houseDetail` draws on the
 * layout and mortgage helpers, and the quick-action functions convert between flags and a popup's
 * ticked values.
 */
import { isEmpty } from '@/utils/emptiness';
import { withUnit } from '@/utils/withUnit';
import type { Amount } from './amounts';
import type { Contract, ContractType, Party, QuickAction } from './record';

/** The words of each kind of contract. */
export const contractKinds = {
  sell: { name: '二手房', ownerSide: '卖方', custSide: '买方' },
  rent: { name: '租房', ownerSide: '房东', custSide: '租客' },
  new: { name: '新房', ownerSide: '开发商', custSide: '买方' },
} as const;

/**
 * `Object.hasOwn` turns down inherited names such as "toString", which the `in` operator would
 * accept.
 */
export const isContractType = (type?: string): type is ContractType => Object.hasOwn(contractKinds, type ?? '');

/**
 * The order of these keys is the order of the options in the popup.
 */
const quickActionLabels = { turnHouse: '将房源转为无效-内成交', turnCust: '将买方转为房源的业主', custInvalid: '将客源转为无效-内成交' };

/** Those that are on offer, as options of a popup. */
export const quickOptions = (offered: Partial<Record<QuickAction, unknown>>) =>
  (Object.keys(quickActionLabels) as QuickAction[])
    .filter((value) => offered[value])
    .map((value) => ({ label: quickActionLabels[value], value }));

/**
 * Every action gets an explicit true or false, as `finishContract` requires.
 */
export const quickFlags = (ticked: QuickAction[]) => ({
  turnHouse: ticked.includes('turnHouse'),
  turnCust: ticked.includes('turnCust'),
  custInvalid: ticked.includes('custInvalid'),
});

/** "320万". */
export const dealText = ({ contractPrice, priceUnit }: Contract) => `${contractPrice || '-'}${priceUnit || '万'}`;

export const brokersText = ({ custUserName, houseUserName }: Contract) =>
  `买方经纪人：${custUserName || '-'}\u3000新房负责人：${houseUserName || '-'}`;

export const houseTitle = ({ type, section = '', block, unit, cell, houseDesc = '' }: Contract) =>
  type === 'new' ? section + withUnit(block, '栋') + withUnit(unit, '单元') + withUnit(cell, '室') : houseDesc;

/**
 * `Number` turns a typed "0" into 0, so it is left out like a numeric zero: 3 rooms, 0 halls and 2
 * toilets give "3室2卫".
 */
export const layoutText = ({ room, hall, toilet, balcony }: Pick<Contract, 'room' | 'hall' | 'toilet' | 'balcony'>) =>
  withUnit(Number(room), '室') + withUnit(Number(hall), '厅') + withUnit(Number(toilet), '卫') + withUnit(Number(balcony), '阳');

/**
 * Unknown stays apart from unmortgaged: an empty value gives no text, while false or 0 gives 无抵押.
 * True and 1 both count as mortgaged.
 */
const mortgageText = ({ loaning }: Contract) => (isEmpty(loaning) ? '' : Number(loaning) === 1 ? '有抵押' : '无抵押');

/** "住宅 · 89㎡ · 无抵押 · 权证号 …". An approval names the use in `houseType`, and hands that in. */
export function houseDetail(contract: Contract, use = contract.contractHouseType) {
  const { type, propertyNo, paymode, rentBegin, rentEnd } = contract;
  const area = withUnit(contract.area, '㎡');
  const facts = {
    sell: [area, mortgageText(contract), propertyNo && `权证号 ${propertyNo}`],
    rent: [area, `租期 ${rentBegin || '-'} - ${rentEnd || '-'}`],
    new: [layoutText(contract), area, paymode],
  };
  // The use comes first for each kind. Empty facts turn into "-" instead of being removed, so
  // positions stay fixed; without a type, just the use remains.
  return [use, ...((type && facts[type]) ?? [])].map((fact) => fact || '-').join(' · ');
}

/** A label and its value. */
type Fact = [label: string, value?: Amount];

export const partyFacts = ({ type, name, certType, certNo, tel }: Party): [name: Fact, document: Fact, tel: Fact] => [
  [type || '产权人', name || '-'],
  [certType || '身份证', certNo || '-'],
  ['电话', tel || '-'],
];

export const developerFacts = ({ developer, manageCorp, collaboration }: Contract): Fact[] => [
  ['开发商', developer || '-'],
  ['物业', manageCorp || '-'],
  ['合作方', collaboration || '-'],
];

/** "987-654-32109". */
export function formatPhone(tel: string) {
  let text = tel;
  // `at` is a position in the text that already holds dashes, so a step of 4 covers one dash and
  // three digits. Eleven digits are cut at 3 and 7, then `at` is 12 and the loop ends: 3, 3 and 5
  // digits. The strict bound keeps "987" free of a trailing dash.
  for (let at = 3, step = 4; at < tel.length; at += step++) text = `${text.slice(0, at)}-${text.slice(at)}`;
  return text;
}

/** "2024年3月5日" and "2024-03-05 10:00:00" alike give "2024-03-05". */
export function dayOf(date = '') {
  // Takes the first three runs of digits whatever separates them, so a time after the date is
  // ignored.
  const [year, month, day] = date.match(/\d+/g) ?? [];
  // Text with fewer than three numbers is returned unchanged.
  return year && month && day ? `${year}-${month.padStart(2, '0')}-${day.padStart(2, '0')}` : date;
}
