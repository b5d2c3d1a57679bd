/*
 * Turns a found listing or project into the picture, title, lines and prices to show for it. For a
 * listing, identity picks the title and first line by its use, and houseTexts adds the rest, with
 * a price unit for sale or rent. Missing values become empty text, a dash or a default.
 */
import { fileUrl } from '@/utils/config';
import { priceUnit as unitOf } from '@/services/house/priceUnit';

type Value = string | number | null;

/** A listing, or a new-house project, as the searches return it. */
export interface FoundHouse {
  houseImg?: string | null;
  /**
   * Any truthy value keeps block, unit and cell out of the title and replaces the picture.
   */
  seal?: unknown;
  houseType?: string | null;
  section?: Value;
  address?: Value;
  district?: Value;
  zone?: Value;
  blockNo?: Value;
  blockName?: Value;
  unitNo?: Value;
  unitName?: Value;
  cell?: Value;
  room?: Value;
  hall?: Value;
  area?: Value;
  houseNoSix?: Value;
  serviceUserName?: string | null;
  price?: Value;
  priceUnit?: Value;
  unitPrice?: Value;
  /** Of a project. */
  imgUrl?: string | null;
  status?: string | null;
}

interface Texts {
  image: string;
  title: string;
  lines: string[];
  price: string;
  /**
   * Left out for a project, and empty for a listing that is to let.
   */
  unitPrice?: string;
}

const defaultImage = () => fileUrl('erp/app/default_house_img2x.png');
/**
 * Zero is kept: text(0, '室') gives 0室. A missing value gives nothing, not even its suffix.
 */
const text = (value: Value | undefined, suffix = '') => (value === null || value === undefined || value === '' ? '' : `${value}${suffix}`);
/**
 * Listings of these uses are titled by address, unless byEstate is set.
 */
const filedByAddress = ['商铺', '仓库', '土地', '厂房'];

export const projectTexts = ({ imgUrl, section, status, price, priceUnit }: FoundHouse): Texts => ({
  image: imgUrl || defaultImage(),
  title: text(section),
  lines: ['新房', text(status)],
  price: price ? text(price, text(priceUnit)) : '暂无价格',
});

function plate({ blockNo, blockName, unitNo, unitName, cell }: FoundHouse) {
  // Gives for example 3栋 1单元 501; an empty part drops out together with its space.
  return [text(blockNo) + text(blockName), text(unitNo) + text(unitName), text(cell)].filter(Boolean).join(' ');
}

/** Which texts identify a listing depends on its use. */
function identity(house: FoundHouse, byEstate: boolean): [title: string, line: string] {
  const { room, hall, area } = house;
  const houseType = text(house.houseType);
  const section = text(house.section);
  if (filedByAddress.includes(houseType) && !byEstate) {
    return [text(house.address) || '-', [house.district, house.zone].filter(Boolean).join(' · ')];
  }
  if (houseType === '车位') return [section, `${text(area) || '-'}㎡ · ${houseType}`];
  const layout = text(room, '室') + text(hall, '厅');
  // 3 rooms, 2 halls and an area of 89 give 3室2厅·89㎡. With neither rooms nor halls the dot goes
  // too.
  return [house.seal ? section : section + plate(house), `${layout}${layout && '·'}${text(area) || '-'}㎡`];
}

export function houseTexts(house: FoundHouse, isSale: boolean, byEstate: boolean): Texts {
  const [title, line] = identity(house, byEstate);
  // Unlike in text(), the number 0 counts as missing for both prices.
  const { price, priceUnit, unitPrice } = house;
  return {
    image: house.seal ? fileUrl('erp/fenpan.png') : house.houseImg || defaultImage(),
    title,
    lines: [line, `编号${text(house.houseNoSix)} · ${house.serviceUserName || '暂无'}维护`],
    price: price ? `${price}${unitOf({ priceUnit, bizType: isSale ? 'sell' : 'rent' })}` : '',
    unitPrice: isSale && unitPrice ? `${unitPrice}/㎡` : '',
  };
}
