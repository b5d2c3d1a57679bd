import { deptTree } from '../staff/departments';
import { houses, type House } from './houses';
import { staff, type Staff } from '../staff/staff';

/** How many listings a department may keep at the top of the lists. */
const quota = 2;

/** The pinned listings that count against the quota of the user's department. */
export function pinnedFor(user: Staff) {
  const depts = new Set(deptTree(user.deptId).map(({ deptId }) => deptId));
  return houses.find((house) => !!house.top && depts.has(staff.get(house.topUserId ?? house.serviceUserId)?.deptId ?? 0));
}

/** 0 already pinned, 1 can be pinned, 2 can be pinned if another one is unpinned, 3 over the quota. */
export function pinStatus(user: Staff, house: House) {
  if (house.top) return 0;
  const free = quota - pinnedFor(user).length;
  return free > 0 ? 1 : free === 0 ? 2 : 3;
}
