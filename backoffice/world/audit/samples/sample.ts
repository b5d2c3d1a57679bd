import { wakingMinutesAgo } from '../../../frame/dates';
import { staff } from '../../staff/staff';
import type { Filing } from '../approvals';
import type { Seeded } from '../seeded';
import type { Status } from '../steps';

/** The store of the demo accounts. */
const demoStore = 4;

export const demoBroker = 3;

/** Hands records out, each once: the oldest first, and those of the demo store before others. */
export function dealer<Row extends { serviceUserId?: number }>(rows: Row[]) {
  const isOurs = ({ serviceUserId }: Row) => staff.get(serviceUserId)?.deptId === demoStore && staff.get(serviceUserId)?.roleId === 3;
  const left = rows.reverse().sort((one, other) => Number(isOurs(other)) - Number(isOurs(one)));
  return (test: (row: Row) => unknown, count = 1) => {
    const taken = left.filter(test).slice(0, count);
    for (const row of taken) left.splice(left.indexOf(row), 1);
    return taken;
  };
}

/** Filed within the last two days; its code tells when, so that the kinds mix in a list. */
export const filed = (filing: Filing, applyUserId = demoBroker, status: Status = 0): Seeded => ({
  ...filing,
  applyUserId,
  status,
  createTime: wakingMinutesAgo(20 + ((Number(filing.bizType) * 617) % 2400)),
});
