/*
 * Checks the order and the head count of the ticked receivers when a whole list is ticked after
 * two single ticks and then unticked again.
 */
import { createPinia, setActivePinia } from 'pinia';
import { expect, it } from 'vitest';
import { headCount, nameOf } from '@/services/notice/receivers';
import { useNotice } from './notice';

it('ticks a whole level without its empty groups, and unticks that level alone', () => {
  setActivePinia(createPinia());
  const store = useNotice();
  const person = { userId: 1, userName: '甲', deptId: 1, deptName: '一店' };
  const list = [{ deptId: 1, deptName: '一店', count: 12 }, { deptId: 2, deptName: '空店', count: 0 }, person];
  store.updateUser(person);
  store.updateUser({ roleId: 1, roleName: '店长', count: 5 });

  store.updateUserAll({ list, all: true });
  // 一店 goes in front of 店长 as the newer group, 甲 was ticked before and is not added twice, and 空店
  // is left out for its count of 0.
  expect(store.noticeUserTemp.map(nameOf)).toEqual(['一店', '店长', '甲']);
  // 12 for 一店, 5 for 店长 and 1 for the person.
  expect(headCount(store.noticeUserTemp)).toBe(18);

  store.updateUserAll({ list, all: false });
  expect(store.noticeUserTemp.map(nameOf)).toEqual(['店长']);
});
