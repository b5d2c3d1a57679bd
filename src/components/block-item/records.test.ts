/*
 * Checks the summaries on the cards, with zero and missing parts left out or replaced by words.
 */
import { expect, test } from 'vitest';
import { kinds } from './records';

// The summaries are worked out while the table is built, so `%s` names each test after its result.
test.each([
  [kinds.cust.summary({ bizType: 'findRent' }), '求租 · -'],
  [
    kinds.house.summary({ room: 3, hall: 0, toilet: 1, area: 89.5, floor: 5, totalFloor: 18, price: 120 }),
    '3室1卫 · 89.5㎡ · 5/18层 · 120万',
  ],
  [kinds.house.summary({ totalFloor: 18 }), '共18层'],
  [kinds.house.summary({ floor: 5, bizType: 'rent', price: 4200 }), '第5层 · 4200元/月'],
  [kinds.newHouse.summary({ status: '在售' }), '新房 · 在售 · 暂无价格'],
  [kinds.newHouse.summary({ price: 42000, priceUnit: '元/m²' }), '新房 · 42000元/m²'],
])('%s', (summary, expected) => expect(summary).toBe(expected));
