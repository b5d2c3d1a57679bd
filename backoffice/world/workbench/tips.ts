import { daysAgo } from '../../frame/dates';
import { table } from '../../frame/table';
import { custs } from '../cust/custs';
import { houses } from '../house/houses';
import { sendMessage } from '../message/messages';
import { staff, type Staff } from '../staff/staff';

/** A reminder, for one person. */
interface Tip {
  id: number;
  /** Who is reminded. */
  userId: number;
  /** Who wrote it. */
  tipUserName: string;
  content: string;
  /** "2026-03-09 14:05". */
  tipTime: string;
  bizType: '房源' | '客源';
  /** The listing or the customer. */
  bizId: number;
  /** 0 may be deleted. */
  status: number;
}

/** Every user has a reminder about the first listing and the first customer that they look after. */
function notedBy({ userId, userName }: Staff) {
  const isOwn = ({ serviceUserId, status }: { serviceUserId?: number; status: string }) => serviceUserId === userId && status === '有效';
  const house = houses.first(isOwn);
  const cust = custs.first(isOwn);
  const at = (days: number, time: string) => ({
    userId,
    tipUserName: userName,
    status: 0,
    tipTime: `${daysAgo(-days).slice(0, 10)} ${time}`,
  });
  return [
    house
      ? {
          ...at(1, '10:00'),
          bizType: '房源' as const,
          bizId: house.houseId,
          content: `回访${house.section || house.address}的业主，确认周末能否看房`,
        }
      : [],
    cust ? { ...at(2, '15:30'), bizType: '客源' as const, bizId: cust.custId, content: `给${cust.custName}推荐本周新上的房源` } : [],
  ].flat();
}

export const tips = table<Tip>('id', () =>
  staff
    .all()
    .flatMap(notedBy)
    .map((tip, index) => ({ id: index + 1, ...tip })),
);

/** Colleagues who are reminded also get a message of the type `msgType`. */
export function remind(from: Staff, userIds: number[], tip: Pick<Tip, 'content' | 'tipTime' | 'bizType' | 'bizId'>, msgType: number) {
  for (const userId of userIds) {
    tips.add({ ...tip, userId, tipUserName: from.userName, status: 0 });
    if (userId !== from.userId)
      sendMessage(staff.get(userId)!, { msgType, bizId: tip.bizId, content: `${from.userName}提醒你：${tip.content}` });
  }
}
