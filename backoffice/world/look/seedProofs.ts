import dayjs from 'dayjs';
import { now, timeFormat } from '../../frame/dates';
import { chance, type Chance } from '../../frame/random';
import type { HouseLog } from '../house/logs';

/** What a customer has said of a viewing in the company's mini program. */
export interface LookProof {
  /** `phone` is the model of their phone. */
  lookConfirm?: { createTime: string; phone: string; ip: string; network: string };
  lookRating?: { rating: number; content?: string };
}

const ratings = [
  { rating: 5, content: '讲解很细致，周边配套也介绍得很清楚。' },
  { rating: 5, content: '很准时，房子和照片一致。' },
  { rating: 4, content: '服务不错，希望再多推荐几套。' },
  { rating: 3, content: '房子一般，等钥匙等了一会儿。' },
];

export const confirmation = (luck: Chance, createTime: string) => ({
  createTime,
  phone: luck.pick(['iPhone 15', 'iPhone 13', 'HUAWEI Mate 60', 'Xiaomi 14', 'vivo X100']),
  ip: `203.0.113.${luck.int(2, 250)}`,
  network: luck.pick(['wifi', '5g', '4g']),
});

function proofOf(luck: Chance, { createTime }: HouseLog): LookProof {
  const time = dayjs(createTime).add(luck.int(2, 30), 'minute').format(timeFormat);
  if (!luck.odds(55) || time > now()) return {};
  return { lookConfirm: confirmation(luck, time), lookRating: luck.odds(55) ? luck.pick(ratings) : undefined };
}

/** Groups the seeded entries into viewings: one broker, one customer, one morning or afternoon. */
export function withViewings(logs: HouseLog[]) {
  const viewings = new Map<string, LookProof & { lookId: number }>();
  return logs.map((log) => {
    if (log.logType !== '带看') return log;
    const key = [log.userId, log.custId, log.lookDate, log.lookTime].join();
    if (!viewings.has(key)) viewings.set(key, { lookId: viewings.size + 1, ...proofOf(chance(log.id * 7919), log) });
    return { ...log, ...viewings.get(key) };
  });
}
