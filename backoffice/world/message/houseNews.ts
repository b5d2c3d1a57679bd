import { collectedBy } from '../house/collections';
import type { House } from '../house/houses';
import type { HouseLog } from '../house/logs';
import { staff, type Staff } from '../staff/staff';
import { sendMessage, type Sent } from './messages';

/** The log entries of a listing that are also sent as messages, with their codes. */
const msgTypes: Partial<Record<string, number>> = {
  挂牌: 501,
  变更维护人: 502,
  置顶: 503,
  房源涨价: 505,
  房源降价: 506,
  转为无效: 508,
  上传图片: 513,
  取消封盘: 519,
};

export function houseNews(house: House, { logType, content, userName = '系统' }: HouseLog): Sent | undefined {
  const msgType = msgTypes[logType];
  if (!msgType) return undefined;
  const text = logType.endsWith('价') ? JSON.parse(content).content : content || logType;
  const data = { bizType: house.bizType, subStatus: logType === '转为无效' ? house.subStatus : undefined };
  return { msgType, bizId: house.houseId, content: `${house.section}：${text}（${userName}）`, data };
}

/** Who is told of others' changes to a listing: its maintainer and those who marked it. For a new one, the maintainer's store. */
export function hearsOf({ userId, deptId }: Staff, house: House, log: HouseLog) {
  if (userId === log.userId) return false;
  if (userId === house.serviceUserId || collectedBy(userId).has(house.houseId)) return true;
  return log.logType === '挂牌' && house.openType !== '私盘' && staff.get(house.serviceUserId)?.deptId === deptId;
}

export function tellOfHouse(house: House, log: HouseLog) {
  const news = houseNews(house, log);
  if (news) for (const user of staff.find((person) => hearsOf(person, house, log))) sendMessage(user, news);
}
