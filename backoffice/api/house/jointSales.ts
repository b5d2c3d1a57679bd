/*
 * Keeps the joint sale settings of a listing, shows who opened its lock, and manages the outside
 * brokers. There is at most one settings record for a listing, found by houseId, and it is merged
 * on each edit. Reading the members and changing their status both need the manageMlsUser right
 * and stay within the user's own company.
 */
import { randomUUID } from 'node:crypto';
import { endpoints, json, must, ok } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { houseOf } from '../../world/house/changes';
import { logHouse } from '../../world/house/logs';
import { jointSaleMembers } from '../../world/house/jointSaleMembers';
import { jointSales } from '../../world/house/jointSales';
import { lockOpenings } from '../../world/house/lockOpenings';
import { may } from '../../world/staff/rights';
import { colleagues, profileOf } from '../../world/staff/staff';

/** An amount as it was typed; nothing when it was left empty. */
const amount = (typed: unknown, form: RegExp, msg: string) => {
  // An empty input gives undefined, while a typed 0 stays 0 because the text '0' is not empty. For
  // the percentage, '12.5' gives 12.5 and '100' is refused, as its form allows two digits before
  // the point.
  const text = String(typed ?? '');
  must(!text || form.test(text), msg);
  return text ? Number(text) : undefined;
};

/** Listings that brokers of other companies may sell, and those brokers. */
export default endpoints({
  '/mls-house/get-by-house-id.json': ({ data, user }) => {
    const sale = jointSales.get(houseOf(user, data.houseId).houseId);
    return ok({ data: sale && { ...sale, serviceUserName: profileOf(sale.serviceUserId)?.userName } });
  },

  '/mls-house/edit.json': json(({ data, user }) => {
    const house = houseOf(user, data.houseId);
    must(may(user, 'editMlsHouse'), '你没有编辑单边美化联卖的权限');
    must(house.bizType === 'sell', '仅出售房源可以联卖');
    // Anything other than 1 switches the joint sale off.
    const status = Number(data.status) === 1 ? 1 : 0;
    const before = jointSales.get(house.houseId);
    // The old record is spread first, so fields not named here survive. The named ones are
    // replaced even when they were not sent. The commission ends at 99.99 and the cash bonus at
    // 999999.99; a serviceUserId that is not a colleague's is stored as undefined.
    jointSales.add({
      ...before,
      houseId: house.houseId,
      status,
      incomePercent: amount(data.incomePercent, /^\d{1,2}(\.\d{1,2})?$/, '佣金录入有误'),
      incomeCash: amount(data.incomeCash, /^\d{1,6}(\.\d{1,2})?$/, '现金奖录入有误'),
      imgs: String(data.imgs ?? ''),
      serviceUserId: colleagues(user).find(({ userId }) => userId === Number(data.serviceUserId))?.userId,
      openDate: String(data.openDate ?? ''),
      remark: String(data.remark ?? '').slice(0, 999),
    });
    // A listing without a record counts as off, so a first save with status 0 logs nothing.
    // Changes to the amounts alone are not logged either.
    if (status !== (before?.status ?? 0)) logHouse(user, house.houseId, '联卖', status ? '开启了单边美化联卖' : '关闭了单边美化联卖');
    return ok();
  }),

  '/mls-house/get-mls-house-token.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    // A missing record and a status of 0 are refused alike.
    must(jointSales.get(house.houseId)?.status, '该房源未在联卖中');
    return ok({ data: randomUUID() });
  },

  '/mls-house/open-lock-list-by-house-id.json': ({ data, user }) => {
    const { houseId } = houseOf(user, data.houseId);
    // Newest first. createTime is set after the member's fields, so it is the time of the opening.
    // If the member no longer exists, the row holds only that time.
    const openings = lockOpenings
      .find((opening) => opening.houseId === houseId)
      .sort((one, other) => other.createTime.localeCompare(one.createTime))
      .map(({ mlsUserId, createTime }) => ({ ...jointSaleMembers.get(mlsUserId), createTime }));
    return ok({ data: pageOf(openings, data).records });
  },

  '/mls-user/get-user-list-by-condition.json': ({ data, user }) => {
    must(may(user, 'manageMlsUser'), '你没有管理联卖人员的权限');
    // An empty search text is contained in every name, so it lists all members of the company.
    const text = String(data.searchStr ?? '');
    const members = jointSaleMembers.find(({ corpId, name, tel }) => corpId === user.corpId && (name.includes(text) || tel.includes(text)));
    return ok({ data: pageOf(members, data) });
  },

  '/mls-user/update-status.json': ({ data, user }) => {
    must(may(user, 'manageMlsUser'), '你没有管理联卖人员的权限');
    const member = jointSaleMembers.get(data.mlsUserId);
    // An unknown member and one of another company get the same answer.
    must(member?.corpId === user.corpId, '该人员不存在');
    // Here the default is the reverse of the joint sale's: only 0 switches off, and a status that
    // was left out becomes 1.
    jointSaleMembers.update(data.mlsUserId, { status: Number(data.status) === 0 ? 0 : 1 });
    return ok();
  },
});
