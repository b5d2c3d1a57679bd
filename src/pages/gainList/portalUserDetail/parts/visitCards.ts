/*
 * Builds a lead's visit card from the shared `visitCard`, then overrides picture, date, heading
 * and price by the type of the visit.
 */
import dayjs from 'dayjs';
import { knownOf, noHousePicture, visitCard, type Visit, type VisitCard } from '@/services/cust/visits';
import { batchCover } from '@/services/share/houseBatchShare';

const article = 10;
const menuPage = 11;

/** One of a lead's latest visits. */
export function leadVisitCard(visit: Visit): VisitCard {
  const { type, cover, title, sectionName, price, content, priceUnit, createTime } = knownOf(visit);
  const card = { ...visitCard(visit), houseImg: cover || noHousePicture, date: createTime && dayjs(createTime).format('YYYY/MM/DD HH:mm') };
  if (type === article) return { ...card, houseImg: cover || batchCover(), section: title || '-', price: String(price || '-'), area: '' };
  if (type === menuPage) return { ...card, section: title || '-', price: content || '-', area: '' };
  // A price of 0 counts as missing, so `content` and then '-' take its place. Without a unit, a
  // space follows.
  return { ...card, section: sectionName || title || '-', price: `${price || content || '-'}${priceUnit || ' '}` };
}
