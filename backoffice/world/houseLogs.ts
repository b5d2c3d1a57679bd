/*
 * Keeps the log of the listings and lets other code add to it. The table is seeded from all
 * listings: one entry for going on the market, up to three follow-ups and, where the price was
 * cut, an entry for that. `logHouse` writes what users do from then on.
 */
import { minutesAgo, now } from '../frame/dates';
import { chance } from '../frame/random';
import { table } from '../frame/table';
import { houses } from './houses';
import { staff, type Staff } from './staff';

/** What happened to a listing: follow-ups, viewings, changes. */
export interface HouseLog {
  id: number;
  houseId: number;
  /** "跟进", "带看", "空看", "分享", "查看业主", "房源降价", "挂牌" …; words in it tell the kind. */
  logType: string;
  content: string;
  /** Absent for entries of the system itself. */
  userId?: number;
  userName?: string;
  createTime: string;
  /** Addresses joined by ",". */
  imgs?: string;
  houseLogTop?: boolean;
}

const followUps = [
  '业主在家，随时可以看房。',
  '和业主沟通了价格，暂时不降。',
  '业主出差，下周回来再约看房。',
  '已带业主了解同小区近期成交，愿意再谈。',
  '钥匙已收，空置可直接带看。',
];

export const houseLogs = table<HouseLog>('id', () => {
  const luck = chance(80);
  return houses
    .all()
    .flatMap(({ houseId, createUserId, hangTime, priceCuts }) => {
      // Copies the name into the entry as it is now. A missing user leaves it undefined.
      const entry = (userId: number | undefined, logType: string, content: string, createTime: string) => ({
        houseId,
        logType,
        content,
        userId,
        userName: staff.get(userId)?.userName,
        createTime,
      });
      // Drawn anew at each call, so every entry gets its own time within the last 20 days.
      const later = () => minutesAgo(luck.int(0, 20 * 24 * 60));
      return [
        entry(createUserId, '挂牌', '新增房源', hangTime),
        ...Array.from({ length: luck.int(0, 3) }, () => entry(createUserId, '跟进', luck.pick(followUps), later())),
        ...(priceCuts ? [entry(createUserId, '房源降价', `降价${priceCuts}万`, later())] : []),
      ];
    })
    .map((log, index) => ({ id: index + 1, ...log }));
});

/**
 * `more` is spread last, so it can add pictures but also replace the user or the time.
 */
export const logHouse = (user: Staff, houseId: number, logType: string, content: string, more: Partial<HouseLog> = {}) =>
  houseLogs.add({ houseId, logType, content, userId: user.userId, userName: user.userName, createTime: now(), ...more });
