/*
 * Checks which changing entries `menuOf` offers, and their order, for several states of a listing.
 * Each case compares the labels, joined by spaces, with one string.
 */
import { expect, test } from 'vitest';
import type { HouseDetail } from '../houseDetail';
import { menuOf } from './menu';

const rights = [
  ...['turnPrivateHouseToPublic', 'turnPublicHouseToPrivate', 'turnPublicHouseToRush', 'turnHouseToInvalid'],
  ...['editHouseServiceUser', 'delHouse', 'useSealMode', 'turnHouseToSeal', 'turnHouseToUnseal'],
];

/** The entries of the menu that change the listing. The user has all rights, unless others are given. */
function offered(status: string, more: object = {}) {
  const houseAuth = Object.fromEntries(rights.map((right) => [right, true]));
  // `more` is spread last and replaces whole parts, so `{ houseAuth: {} }` takes away all rights
  // at once, and an empty `dutyUser` is enough to make the listing sealed.
  const detail = { house: { status, houseType: '住宅', bizType: 'rent' }, houseAuth, houseTop: {}, ...more };
  // These rows have no condition in the menu and would otherwise turn up in every expected string.
  const always = ['写提醒', '带看登记', '编辑业主信息', '编辑标题', '空看登记'];
  return menuOf(detail as unknown as HouseDetail)
    .map(({ label }) => label)
    .filter((label) => !always.includes(label))
    .join(' ');
}

test.each([
  ['有效', {}, '转为公盘 转为私盘 转为抢盘 转为无效 转移房源 设为封盘 删除房源'],
  ['无效', {}, '转为有效 修改无效原因 转移房源 设为封盘 删除房源'],
  ['待审核', {}, '设为封盘'],
  ['暂存', {}, '设为封盘 删除房源'],
  ['有效', { houseAuth: {} }, ''],
  ['有效', { dutyUser: {}, houseTop: { setTopLevel: 2 } }, '撤消置顶 转为公盘 转为私盘 转为抢盘 转为无效 转移房源 取消封盘 删除房源'],
])('a listing that is %s %o', (status, more, labels) => {
  expect(offered(status, more)).toBe(labels);
});
