/*
 * Shapes listings, projects and customers into the records that a contract form fills itself from.
 * Each function takes the user as well, because the answer depends on who asks: contact details of
 * owners and customers appear only for those in charge, and a project's service people are drawn
 * from the user's own colleagues.
 */
import type { Cust } from '../cust/custs';
import type { House } from '../house/houses';
import { ownersOf } from '../house/owners';
import { isInCharge } from '../house/rights';
import { rowFor } from '../house/rows';
import type { NewHouse } from '../newHouse/newHouses';
import { colleagues, nameOf, roleOf, type Staff } from '../staff/staff';

// Listings, projects and customers as the contract form links them.

/** The owners are filled in only for users who are in charge of the listing. */
export const linkedHouse = (user: Staff, house: House) => ({
  ...rowFor(user, house),
  houseNo: house.houseNo,
  loaning: house.loaning,
  serviceUserId: house.serviceUserId,
  serviceUserName: nameOf(house.serviceUserId),
  ownerList: isInCharge(user, house) ? ownersOf(house.houseId).map(({ ownerName, tel }) => ({ ownerName, tel })) : [],
});

export function linkedProject(user: Staff, project: NewHouse) {
  const { houseId, section, address, status, minArea, maxArea } = project;
  const managers = colleagues(user).filter((person) => roleOf(person).key === 'manager');
  // The id picks the managers, so a project keeps the same ones while the staff list is unchanged.
  // Id 5 skips two and takes up to two; id 6 skips none and takes one. With too few managers the
  // list is empty and `serviceUserId` is undefined.
  const serviceUsers = project.corpId ? managers.slice(houseId % 3).slice(0, 1 + (houseId % 2)) : [];
  return {
    houseId,
    section,
    address,
    status,
    minArea,
    maxArea,
    imgUrl: project.img,
    price: project.unitPrice,
    priceUnit: '元/㎡',
    developer: project.developer,
    manageCorp: project.manageCorp,
    serviceUserId: serviceUsers[0]?.userId,
    serviceUserName: serviceUsers[0]?.userName,
    serviceUsers: serviceUsers.map(({ userId, userName }) => ({ userId, userName })),
  };
}

/**
 * Users who are not in charge still get the customer, but without `tel`. The number is padded for
 * display, so 123 reads 000123.
 */
export function linkedCust(user: Staff, cust: Cust) {
  const { custId, custNo, custName, avatarUrl, serviceUserId } = cust;
  const serviceUserName = nameOf(serviceUserId);
  return {
    custId,
    custNo,
    custName,
    avatarUrl,
    serviceUserId,
    serviceUserName,
    tel: isInCharge(user, cust) ? cust.contacts[0]?.tel : undefined,
    sub: `编号${String(custNo).padStart(6, '0')} · ${serviceUserName ?? '暂无'}维护`,
  };
}
