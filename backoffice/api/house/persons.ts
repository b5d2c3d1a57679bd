/*
 * Puts another colleague into one of the roles that people have in a listing. The role key drives
 * the whole handler: it selects the label for messages, the right to test and, with Id appended,
 * the field to read and update.
 */
import { houseRoles } from '../../../src/services/house/record';
import { endpoints, must, ok, refuse } from '../../frame/endpoints';
import { houseOf } from '../../world/house/changes';
import { logHouse } from '../../world/house/logs';
import { houseRights } from '../../world/house/rights';
import { houses, type HouseRole } from '../../world/house/houses';
import type { Right } from '../../world/staff/rights';
import { colleagues, nameOf, roleOf } from '../../world/staff/staff';

/** The right that a change of each person needs. The persons that are missing here need none. */
const needed: Partial<Record<HouseRole, Right>> = {
  createUser: 'editHouseCreateUser',
  serviceUser: 'editHouseServiceUser',
  houseImgUser: 'editHouseImgUser',
  houseVideoUser: 'editHouseVideoUser',
  keyUser: 'editHouseKeyUser',
  trustUser: 'editHouseTrustUser',
  validateUser: 'editHouseValidateUser',
  negotiateUser: 'editHouseNegotiateUser',
};

/** The people who have a part in a listing. */
export default endpoints({
  '/house/edit-house-user.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    // Only a key of houseRoles is accepted. This keeps the request from naming any other field of
    // the listing in the update below.
    const role = must(Object.keys(houseRoles).find((known) => known === data.changeTypes) as HouseRole | undefined, '请选择变更类型');
    const label = houseRoles[role];
    const right = needed[role];
    must(!right || houseRights(user, house)[right], `你没有变更${label}的权限`);
    // Frozen accounts are passed over, so a role goes only to an active colleague.
    const next = must(
      colleagues(user).find(({ userId, freeze }) => userId === Number(data.userId) && !freeze),
      '请选择在职人员',
    );
    // Kept before the update, because the log entry names the former person as well.
    const former = house[`${role}Id`];
    must(former !== next.userId, `${next.userName}已是该房源${label}`);
    // Applies to this role alone; an assistant can still take the others on a private listing.
    if (role === 'serviceUser' && house.openType === '私盘' && roleOf(next).key === 'assistant') return refuse('助理不能维护私盘房源', 95);
    houses.update(house.houseId, { [`${role}Id`]: next.userId });
    logHouse(user, house.houseId, `变更${label}`, `${label}由${nameOf(former) ?? '无'}变更为${next.userName}`);
    return ok();
  },
});
