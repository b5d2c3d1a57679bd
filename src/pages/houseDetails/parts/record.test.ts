/*
 * Checks what `recordOf` derives from a reply: the rights of a sealed listing, the tag of the
 * entrustment, and the texts for absent people and areas.
 */
import { expect, test } from 'vitest';
import type { House, HouseDetailReply } from '@/services/house/record';
import { recordOf } from './record';

/**
 * `members` comes last, so a test can replace the defaults. The reply says false for `showOwner`,
 * which shows that the expected true is worked out and not copied.
 */
const read = (house: Partial<House> = {}, members: Partial<HouseDetailReply> = {}) =>
  recordOf({ ok: true, code: 1, house, editHouseOtherInfo: true, showOwner: false, ...members } as Parameters<typeof recordOf>[0]);

test('a sealed listing hides owners and editing from those who may not see it', () => {
  const dutyUserInfo = { userName: '陆一鸣' };
  const flags = ({ houseAuth: { isSeal, showOwner, editHouseOtherInfo } }: ReturnType<typeof read>) => [
    isSeal,
    showOwner,
    editHouseOtherInfo,
  ];
  expect(flags(read())).toEqual([false, true, true]);
  // A `dutyUserInfo` alone makes the listing sealed; `viewSealHouse` then decides whether owners
  // and editing stay available.
  expect(flags(read({}, { dutyUserInfo, viewSealHouse: true }))).toEqual([true, true, true]);
  expect(flags(read({}, { dutyUserInfo, viewSealHouse: false }))).toEqual([true, false, false]);
});

// Only the first case passes: the second has a start date with "起", the third no remaining time,
// and the fourth no entrustment.
test.each([
  ['速销', '剩23天', true],
  ['速销', '2026-05-01起', false],
  ['速销', undefined, false],
  ['无委托书', '剩23天', false],
])('the tag of the entrustment %s, %s: %s', (trustType, trustTimeRemain, shown) => {
  expect(read({ trustType, trustTimeRemain }).houseAuth.showType).toBe(shown);
});

// The reply has no `keyUser`, so only the label is left. The empty part between the commas becomes
// "?".
test('a part without a person still has its label, and an area that is missing its mark', () => {
  const record = read({ multiArea: '80,,42.5' });
  expect(record.keyUser).toEqual({ userType: '钥匙人' });
  expect(record.house.multiAreaStr).toBe('80m²+?m²+42.5m²');
});
