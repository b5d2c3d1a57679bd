/*
 * Turns the record behind a log into a card with its picture, texts and tap action, one function
 * for each kind of record. Missing values are replaced by a dash, a default picture or a "none
 * yet" text, so an incomplete record can still be shown. The taps open the record's own page with
 * the ids it needs.
 */
import { open } from '@/app/stack';
import type { Subject } from '@/services/rpt/logs';
import { fileUrl } from '@/utils/config';

/** How the record that some logs are about is shown, and what a tap opens. */
export interface Card {
  img?: string;
  /** A photo is wide, a portrait round; a poster opens in full size. */
  shape?: 'wide' | 'round' | 'poster';
  title?: string;
  content?: string;
  price?: string;
  open?: () => unknown;
}

/**
 * Only null and undefined become "-"; 0 and an empty string are shown as they are.
 */
const told = (value?: string | number) => value ?? '-';

/**
 * A home with 3 rooms, 2 halls, 89 m² and floor 5 of 18 reads "3室2厅 · 89m² · 5/18层". A use that is
 * not in the table gives undefined, so the card has no content line.
 */
function figuresOf({ houseType = '', ...house }: Subject) {
  const area = `${told(house.area)}m²`;
  const storey = `${area} · ${told(house.floor)}/${told(house.totalFloor)}层`;
  const home = `${told(house.room)}室${told(house.hall)}厅 · ${storey}`;
  const byUse: Record<string, string> = {
    住宅: home,
    别墅: home,
    商铺: storey,
    仓库: storey,
    厂房: storey,
    土地: area,
    写字楼: `${told(house.manageLevel?.replace(/级$/, ''))}级 · ${storey}`,
    车位: `${told(house.area)}㎡`,
  };
  return byUse[houseType];
}

/**
 * Land goes by its zone even if a section is given. Shops, warehouses and factories fall back to
 * the zone, other uses to "暂无小区".
 */
function placeOf({ houseType = '', section, zone }: Subject) {
  if (houseType === '土地') return zone || '暂无商圈';
  return section || (['商铺', '仓库', '厂房'].includes(houseType) ? zone || '暂无商圈' : '暂无小区');
}

/**
 * A sealed house shows the seal picture instead of its photo. The record's own price unit comes
 * first; without it, rent is per month and everything else in 万.
 */
export function houseCard(house: Subject): Card {
  const { houseId, houseType, bizType } = house;
  return {
    img: house.seal ? fileUrl('erp/fenpan.png') : house.houseImg || fileUrl('erp/app/default_house_img2x.png'),
    shape: 'wide',
    title: placeOf(house),
    content: figuresOf(house),
    price: `${told(house.price)}${house.priceUnit || (bizType === 'rent' ? '元/月' : '万')}`,
    open: () => open('/pages/houseDetails/index', { houseId, houseType, bizType }),
  };
}

export const newHouseCard = ({ houseId, houseImg, section, status, price, priceUnit }: Subject): Card => ({
  img: houseImg || fileUrl('erp/dict_default.png'),
  title: section || '暂无小区',
  content: `新房 · ${told(status)} · ${told(price)}${priceUnit || '元/m²'}`,
  open: () => open('/pages/newHouseDetails/index', { houseId }),
});

export const custCard = ({ custId, avatarUrl, custName, bizType, level }: Subject): Card => ({
  img: avatarUrl || fileUrl('erp/liebiaotoux.png'),
  shape: 'round',
  title: custName || '暂无客户称呼',
  content: `${bizType === 'buy' ? '求购' : '求租'} · ${told(level)}`,
  open: () => open('/pages/custDetails/index', { custId }),
});

/**
 * Used when the contract has no unit of its own; other types then show the bare number.
 */
const contractUnits: Record<string, string> = { sell: '万', rent: '元/月' };

export const contractCard = ({ contractId, contractNo, type = '', address, contractPrice, priceUnit }: Subject): Card => ({
  img: fileUrl('erp/app/static/rpt_contract_ico.png'),
  title: contractNo,
  content: `${told(address)} · ${told(contractPrice)}${priceUnit || (contractUnits[type] ?? '')}`,
  open: () => open('/pages/contractDetails/index', { contractId, contractType: type }),
});

export const posterCard = ({ url }: Subject): Card => ({ img: url, shape: 'poster' });

/**
 * Without `open`, this card offers no tap action.
 */
export const batchCard = ({ url, title, modifyTime }: Subject): Card => ({ img: url, title, content: modifyTime });

export const articleCard = ({ bizId, url, title, description }: Subject): Card => ({
  img: url,
  title,
  content: description,
  open: () => open('/pages/gainInformation/infoDetail/index', { id: bizId }),
});

export const rankingCard = ({ url, title }: Subject): Card => ({ img: url, title, open: () => open('/pages/rankHouse/rankList/index') });
