import { must, type Fields } from '../../frame/endpoints';
import type { House } from '../house/houses';
import { replaceImages } from '../house/images';
import type { Staff } from '../staff/staff';
import { converted, setTag, unconverted, type Gathered } from './gathered';

/** The business type of the listing or customer that each kind becomes. */
const becomes = { sell: 'sell', rent: 'rent', wantSell: 'buy', wantRent: 'findRent' };

/** The gathered entry that a form is filled from or saves, if there is one. */
export function toConvert(user: Staff, { gatherId, bizType }: Fields) {
  if (!gatherId) return undefined;
  const entry = unconverted(gatherId, user.corpId);
  must(becomes[entry.bizType] === bizType, '与采集信息的类型不符');
  return entry;
}

/** What an offer fills in on the listing form and the quick add. */
export function houseFrom(user: Staff, data: Fields) {
  const offer = toConvert(user, data);
  if (!offer) return undefined;
  const { ownerName, tel, price, floor, totalFloor } = offer;
  return {
    section: offer.caseName,
    district: offer.districtName,
    zone: offer.area,
    ownerList: [{ ownerName, tel }],
    price: price || undefined,
    area: offer.buildArea,
    room: offer.rooms,
    hall: offer.halls,
    floor,
    totalFloor,
    towards: offer.toward,
    decoration: offer.fitType,
    infoFrom: '网络',
  };
}

/** What a request fills in on the customer form. */
export function custFrom(user: Staff, data: Fields) {
  const request = toConvert(user, data);
  if (!request) return undefined;
  const { ownerName, tel = '', price, rooms } = request;
  return {
    custContactList: [{ custName: ownerName, tel }],
    source: '网络',
    custType: request.houseType,
    remark: request.description,
    district: request.districtName,
    zone: request.area,
    roomRange: rooms && String(rooms),
    priceBegin: Math.round(price * 0.8) || undefined,
    priceEnd: price || undefined,
  };
}

/** The new listing gets the offer's pictures. */
export function convertToHouse(offer: Gathered, house: House) {
  replaceImages(
    house,
    '1',
    offer.imgList.map((url) => ({ url })),
  );
  house.houseImg = offer.imgList[0];
  setTag(offer, house.corpId, converted);
}
