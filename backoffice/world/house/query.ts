import type { Fields } from '../../frame/endpoints';
import { fitting, textOf } from '../../frame/query';
import { isHidden } from '../corp/emergency';
import { profileOf, type Staff } from '../staff/staff';
import { filters } from './filters';
import { houses, type House } from './houses';
import { sorted } from './orders';
import { useOf, visibleUses } from './visibleUses';

/** Only the store that looks after a private listing finds it by its room number. */
const hidesFrom = (user: Staff) => {
  const { storeName } = profileOf(user.userId)!;
  return (house: House) => house.openType === '私盘' && !!storeName && profileOf(house.serviceUserId)?.storeName !== storeName;
};

/** All listings that fit a query and that the user may see, in order. */
export function findHouses(user: Staff, query: Fields) {
  const uses = visibleUses(user, textOf(query.bizType));
  const fits = fitting(filters, query, user);
  const found = houses.find(
    (house) => house.corpId === user.corpId && house.bizType === query.bizType && uses.has(useOf(house)) && !isHidden(house) && fits(house),
  );
  const hidden = query.cell ? hidesFrom(user) : () => false;
  const open = found.filter((house) => !hidden(house));
  return { found: sorted(open, query.orderBy), hidden: found.length - open.length };
}
