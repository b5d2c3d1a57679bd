import { daysAgo } from '../../frame/dates';
import { configOf, isOn, type ConfigName } from '../corp/configs';
import { houses, type OpenType } from './houses';

interface Drop {
  from: OpenType;
  to: OpenType;
  rule: ConfigName;
  days: ConfigName;
  /** If the company uses this open type, listings go there first, and this rule does not apply. */
  without?: OpenType;
}

const drops: Drop[] = [
  { from: '私盘', to: '公盘', rule: '是否启用私盘自动掉公盘', days: '私盘自动掉为公盘天数' },
  { from: '公盘', to: '抢盘', rule: '是否启用公盘自动掉抢盘', days: '公盘自动掉为抢盘天数' },
  { from: '私盘', to: '抢盘', rule: '是否启用私盘自动掉抢盘', days: '私盘自动掉为抢盘天数', without: '公盘' },
];

/** Listings whose maintainer has written no follow-up for too long get the next open type: 私盘 → 公盘 → 抢盘. */
export function dropIdleHouses(corpId: number) {
  for (const { from, to, rule, days, without } of drops) {
    if (without && isOn(corpId, `是否启用${without}`)) continue;
    if (!isOn(corpId, rule) || !isOn(corpId, `是否启用${from}`) || !isOn(corpId, `是否启用${to}`)) continue;
    const last = daysAgo(Number(configOf(corpId, days)));
    const idle = houses.find(
      (house) => house.corpId === corpId && house.status === '有效' && house.openType === from && house.serviceFollowTime < last,
    );
    for (const { houseId } of idle) houses.update(houseId, { openType: to, ...(to === '抢盘' && { serviceUserId: undefined }) });
  }
}
