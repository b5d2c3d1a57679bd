import { useGlobal } from '@/modules/global';
import { commaList } from '@/utils/lists';
import { priceUnit } from './priceUnit';

type Value = string | number | null;

/** The members of a second-hand listing that its card uses, as the list endpoints send them. */
export interface ListedHouse {
  houseId?: number | string;
  bizType?: string;
  houseType?: string;
  subType?: string;
  /** Shops, offices, plants, warehouses and parking are filed by estate, like homes. */
  enableCommercialHouseSectionMode?: boolean;
  section?: Value;
  address?: Value;
  district?: Value;
  zone?: Value;
  room?: Value;
  hall?: Value;
  balcony?: Value;
  toilet?: Value;
  area?: Value;
  floor?: Value;
  totalFloor?: Value;
  manageLevel?: Value;
  towards?: Value;
  decoration?: Value;
  blockNo?: Value;
  blockName?: Value;
  unitNo?: Value;
  unitName?: Value;
  cell?: Value;
  price?: Value;
  priceUnit?: Value;
  unitPrice?: Value;
  paymode?: Value;
  /** In 万, over the last 7 days. */
  priceCuts?: Value;
  /** Viewings of the last 15 days. */
  lookCount?: Value;
  sellPoint?: string | null;
  seal?: unknown;
  trustType?: string | null;
  trustTimeRemain?: string | null;
}

interface Rows {
  row1?: string;
  row2?: string;
  row3?: string;
  cellMsg?: string;
}

export interface HouseTexts extends Rows {
  /** Price with its unit; unit price of a sale or pay mode of a rent. */
  row4: { one: string; two: string };
  /** Recent activity. */
  row5: string;
  sellPoints: string[];
  /** The entrustment has its tag. */
  showType?: boolean;
}

/** If a form was not filled in, the service has stored the texts "null" and "undefined". */
const isBlank = (value: unknown) => ['', 'null', 'undefined'].includes(String(value ?? '').trim());
const text = (value: unknown, suffix = '') => (isBlank(value) ? '' : `${value}${suffix}`);
const join = (...parts: unknown[]) => parts.filter((part) => !isBlank(part)).join(' · ');

const floorText = ({ floor, totalFloor }: ListedHouse) => text([floor, totalFloor].filter((value) => !isBlank(value)).join('/'), '层');

const plate = (house: ListedHouse, cellSuffix = '') =>
  join(text(house.blockNo, text(house.blockName)), text(house.unitNo, text(house.unitName)), text(house.cell, cellSuffix));

const estate = (house: ListedHouse, missing = '暂无小区') => text(house.section) || missing;
const address = (house: ListedHouse) => text(house.address) || '暂无地址';
const place = ({ district, zone }: ListedHouse) => join(district, zone);
const size = (house: ListedHouse) => text(house.area, 'm²');

/** `open`: the place of the listing may be shown; `masked`: its figures must be hidden. */
type Layout = (house: ListedHouse, open: boolean, masked: boolean) => Rows;

const home: Layout = (house, open, masked) => ({
  row1: estate(house),
  row2: join(
    text(house.room, '室') + text(house.hall, '厅') + text(house.balcony, '阳') + text(house.toilet, '卫'),
    size(house),
    floorText(house),
  ),
  row3: masked ? '*' : join(house.towards, house.decoration, text(house.subType) || house.houseType),
  cellMsg: open ? plate(house, '室') : undefined,
});

const office: Layout = (house, open, masked) => ({
  row1: estate(house),
  row2: join(masked ? '' : house.manageLevel, size(house), floorText(house)),
  row3: join(house.towards, house.houseType),
  cellMsg: open ? plate(house, '室') : undefined,
});

const shop: Layout = (house, open) => ({
  row1: address(house),
  row2: open ? place(house) : undefined,
  row3: join(size(house), text(house.floor, '层'), house.towards, house.houseType),
});

const plant: Layout = (house, open) => ({
  row1: address(house),
  row2: open ? place(house) : undefined,
  row3: join(size(house), house.houseType),
});

const parking: Layout = (house, open) => ({
  row1: estate(house, '暂无地址'),
  row2: open ? place(house) : undefined,
  row3: join(size(house), house.houseType),
  cellMsg: open ? plate(house) : undefined,
});

const land: Layout = (house) => ({
  row1: address(house),
  row2: place(house),
  row3: join(size(house), house.houseType),
});

const layouts: Record<string, Layout | undefined> = {
  住宅: home,
  别墅: home,
  '住宅-别墅': home,
  写字楼: office,
  商铺: shop,
  仓库: plant,
  厂房: plant,
  车位: parking,
  土地: land,
};

const mask = {
  room: '*',
  hall: '*',
  balcony: '',
  toilet: '',
  area: '*',
  floor: '*',
  totalFloor: '',
  district: '*',
  zone: '*',
  towards: '*',
};

function priceRow(house: ListedHouse, isSale: boolean, masked: boolean) {
  if (masked) return isSale ? { one: '*万', two: '*元/平' } : { one: '*元/月', two: '' };
  return {
    one: text(house.price, priceUnit({ ...house, bizType: isSale ? 'sell' : 'rent' })),
    two: isSale ? text(house.unitPrice, '元/平') : text(house.paymode),
  };
}

function activity({ priceCuts, lookCount }: ListedHouse) {
  const cuts = Number(priceCuts) ? `近7天降价${priceCuts}万` : '';
  const looks = Number(lookCount) ? `近15天带看${lookCount}次` : '';
  return [cuts, looks].filter(Boolean).join('/');
}

/**
 * The short texts on the card of a second-hand listing. A sealed listing shows no place. If `sealType` is "全部信息", it shows no
 * figures either.
 */
export function disposeShowData<House extends ListedHouse>(house: House, bizType?: string, showCell = true): House & HouseTexts {
  const masked = !!house.seal && useGlobal().auth.sealType === '全部信息';
  const { houseType = '', trustType, trustTimeRemain } = house;
  const byEstate = house.enableCommercialHouseSectionMode && houseType !== '土地';
  const layout = byEstate ? home : layouts[houseType];
  if (!layout) console.error('未识别类型', houseType);

  return {
    ...house,
    ...layout?.(masked ? { ...house, ...mask } : house, showCell && !house.seal, masked),
    row4: priceRow(house, bizType === 'sell', masked),
    row5: activity(house),
    sellPoints: commaList(house.sellPoint),
    ...(trustType !== '无委托书' && !isBlank(trustTimeRemain) && !trustTimeRemain!.includes('起') && { showType: true }),
  };
}
