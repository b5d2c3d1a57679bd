import { wakingMinutesAgo } from '../../../frame/dates';
import { staff } from '../../staff/staff';
import type { Filing } from '../approvals';
import type { Seeded } from '../seeded';
import type { Status } from '../steps';

/** The store of the demo accounts. */
const demoStore = 4;

export const demoBroker = 3;

/** Gives out each record only once: first those of the demo store, then the others. The highest ids come first. */
export function dealer<Row extends { serviceUserId?: number }>(rows: Row[]) {
  const isOurs = ({ serviceUserId }: Row) => staff.get(serviceUserId)?.deptId === demoStore && staff.get(serviceUserId)?.roleId === 3;
  const left = rows.reverse().sort((one, other) => Number(isOurs(other)) - Number(isOurs(one)));
  return (test: (row: Row) => unknown, count = 1) => {
    const taken = left.filter(test).slice(0, count);
    for (const row of taken) left.splice(left.indexOf(row), 1);
    return taken;
  };
}

/** Filed within the last two days. The time depends on the code, so that the kinds are mixed in a list. */
export const filed = (filing: Filing, applyUserId = demoBroker, status: Status = 0): Seeded => ({
  ...filing,
  applyUserId,
  status,
  createTime: wakingMinutesAgo(20 + ((Number(filing.bizType) * 617) % 2400)),
});
