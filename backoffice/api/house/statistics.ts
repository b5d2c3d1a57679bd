/*
 * Reports how often a listing was shared in a period and what those shares brought. The share
 * entries of the listing's log are the single source: their count, the ranking of sharers and the
 * visit totals all come from the same filtered list.
 */
import { endpoints, ok, type Call } from '../../frame/endpoints';
import { houseOf } from '../../world/house/changes';
import { houseLogs, type HouseLog } from '../../world/house/logs';
import { nameOf, staff } from '../../world/staff/staff';

/** How many people opened a shared listing, and how often. */
const visitorsOf = ({ id }: HouseLog) => (id * 7) % 9;
/**
 * Adds 0 to 3 to the visitors, so visits never fall below them. Log id 5 gives 35 % 9 = 8 visitors
 * and 8 + 25 % 4 = 9 visits.
 */
const visitsOf = (log: HouseLog) => visitorsOf(log) + ((log.id * 5) % 4);

const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0);

/**
 * Counts shares per user, highest first. The sort is stable, so users with equal counts stay in
 * the order in which they first appear.
 */
function ranked(shares: HouseLog[]) {
  const counts = new Map<number | undefined, number>();
  for (const { userId } of shares) counts.set(userId, (counts.get(userId) ?? 0) + 1);
  return [...counts]
    .sort(([, one], [, other]) => other - one)
    .map(([userId, num]) => ({ userName: nameOf(userId), avatarUrl: staff.get(userId)?.avatarUrl, num }));
}

/** The shares of a listing, and the visits that they brought. */
export default endpoints({
  '/house/get-visit-statistics.json': ({ data, user }: Call<{ beginDate?: string; endDate?: string }>) => {
    const { houseId, houseImg, portalTitle, section, area, room, hall, price, priceUnit } = houseOf(user, data.houseId);
    const { beginDate = '', endDate = '9999' } = data;
    // Cutting the time to its day keeps the whole end day in range; a full timestamp would sort
    // after the bare date.
    const isInRange = ({ createTime }: HouseLog) => createTime >= beginDate && createTime.slice(0, 10) <= endDate;
    const shares = houseLogs.find((log) => log.houseId === houseId && log.logType === '分享' && isInRange(log));
    const rankList = ranked(shares);
    return ok({
      data: {
        houseImg,
        title: portalTitle || section,
        area,
        room,
        hall,
        price,
        priceUnit,
        shareNum: shares.length,
        shareUserNum: rankList.length,
        visitNum: sum(shares.map(visitsOf)),
        visitUserNum: sum(shares.map(visitorsOf)),
        ...(String(data.showRank) === 'true' && { rankList }),
      },
    });
  },
});
