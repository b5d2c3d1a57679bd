import { randomUUID } from 'node:crypto';
import { table } from '../../frame/table';
import { oweFollowUp, type FollowTask } from './followTasks';
import type { Staff } from '../staff/staff';

/** When a user must write a follow-up to see protected data of a listing or a customer: never, before or after. */
export type FollowUpRule = '不需要' | '查看前' | '查看后';

/** One look at protected data, known to the app by its token. */
interface Viewing {
  token: string;
  userId: number;
  bizType: FollowTask['bizType'];
  bizId: number;
  /** The follow-up for it is written. */
  followed: boolean;
}

const viewings = table<Viewing>('token');

/**
 * Whether protected data may be shown now, with the fields `status` and `token` of the reply. Under "查看前" the user must
 * first write the follow-up with that token; under "查看后" they must write it later.
 */
export function viewGuarded(user: Staff, bizId: number, rule: FollowUpRule, token?: string, bizType: FollowTask['bizType'] = '房源') {
  const before = viewings.get(token);
  const paid = before?.followed && before.userId === user.userId && before.bizType === bizType && before.bizId === bizId;
  if (rule === '不需要' || paid) return { shown: true, status: '不需要', token: '' };
  if (rule === '查看后') oweFollowUp(user, bizType, bizId);
  const viewing = viewings.add({ token: randomUUID(), userId: user.userId, bizType, bizId, followed: false });
  return { shown: rule === '查看后', status: rule, token: viewing.token };
}

export function followViewing(user: Staff, token: unknown) {
  if (viewings.get(token)?.userId === user.userId) viewings.update(token, { followed: true });
}
