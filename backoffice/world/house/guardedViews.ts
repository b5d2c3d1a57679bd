import { randomUUID } from 'node:crypto';
import { table } from '../../frame/table';
import { oweFollowUp } from './followTasks';
import type { Staff } from '../staff/staff';

/** When a company wants a follow-up for a look at protected data of a listing. */
export type FollowUpRule = '不需要' | '查看前' | '查看后';

/** One look at protected data, known to the app by its token. */
interface Viewing {
  token: string;
  userId: number;
  houseId: number;
  /** The follow-up for it is written. */
  followed: boolean;
}

const viewings = table<Viewing>('token');

/**
 * Whether protected data may be shown now, with the fields `status` and `token` of the reply. Under "查看前" the
 * data waits until the follow-up with that token is written; under "查看后" it is owed from now on.
 */
export function viewGuarded(user: Staff, houseId: number, rule: FollowUpRule, token?: string) {
  const before = viewings.get(token);
  const paid = before?.followed && before.userId === user.userId && before.houseId === houseId;
  if (rule === '不需要' || paid) return { shown: true, status: '不需要', token: '' };
  if (rule === '查看后') oweFollowUp(user, '房源', houseId);
  const viewing = viewings.add({ token: randomUUID(), userId: user.userId, houseId, followed: false });
  return { shown: rule === '查看后', status: rule, token: viewing.token };
}

export function followViewing(user: Staff, token: unknown) {
  if (viewings.get(token)?.userId === user.userId) viewings.update(token, { followed: true });
}
