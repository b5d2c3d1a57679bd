import { collections } from '../house/collections';
import type { House } from '../house/houses';
import type { HouseLog } from '../house/logs';
import { staff } from '../staff/staff';
import { sendMessage, type Sent } from './messages';

/** The entries of a listing's log that are told as messages. */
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
const newListing = 501;

export function houseNews(house: House, { logType, content, userName = '系统' }: HouseLog): Sent | undefined {
  const msgType = msgTypes[logType];
  if (!msgType) return undefined;
  const text = logType.endsWith('价') ? JSON.parse(content).content : content || logType;
  const data = { bizType: house.bizType, subStatus: logType === '转为无效' ? house.subStatus : undefined };
  return { msgType, bizId: house.houseId, content: `${house.section}：${text}（${userName}）`, data };
}

/** The maintainer and those who keep an eye on a listing hear what others do to it; of a new one, its maintainer's store. */
export function tellOfHouse(house: House, log: HouseLog) {
  const news = houseNews(house, log);
  if (!news) return;
  const watchers = collections.find(({ houseId }) => houseId === house.houseId).map(({ userId }) => userId);
  const store = news.msgType === newListing && house.openType !== '私盘' ? staff.get(house.serviceUserId)?.deptId : undefined;
  const told = staff.find(({ userId, deptId }) => userId === house.serviceUserId || watchers.includes(userId) || deptId === store);
  for (const user of told) if (user.userId !== log.userId) sendMessage(user, news);
}
