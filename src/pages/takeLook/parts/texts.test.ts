/*
 * Pins down the texts of viewings and appointments: tags, completed steps, the page heading, the
 * lines of a home and the invitation. The functions under test only turn records into text, so
 * each case is a small record next to the expected words. `listing` and `project` build the two
 * kinds of home for the later cases.
 */
import { expect, test } from 'vitest';
import type { LookRow, ShownHome, ShownHouse } from '@/services/look/record';
import { appointmentTag, houseLines, houseName, invitationOf, lookTag, stateOf, stepsOf } from './texts';

// Without `firstLook` a viewing in effect counts as 二看, and `repeatLook` adds 复看. Status 0 hides
// the stage but keeps the confirmation. An `appointmentId` empties the steps, whatever else is
// set.
test.each<[LookRow, string | undefined, string[]]>([
  [{ status: 1, firstLook: true }, undefined, ['一看']],
  [{ status: 1, repeatLook: true, confirmId: 1, ratingId: 1 }, undefined, ['二看', '复看', '已确认', '已评价']],
  [{ status: 0, firstLook: true, confirmId: 1 }, '待审批', ['已确认']],
  [{ status: 1, confirmId: 1, appointmentId: 4 }, undefined, []],
])('the viewing %o is marked %s and %o', (row, status, steps) => {
  expect([lookTag(row)?.text, stepsOf(row)]).toEqual([status, steps]);
});

// A `lookId` means that the viewing took place, so the warning goes; status 0 is looked at first
// and wins even then.
test.each<[LookRow, string | undefined]>([
  [{ status: 1 }, '未带看'],
  [{ status: 1, lookId: 2 }, undefined],
  [{ status: 0, lookId: 2 }, '已取消'],
])('the appointment %o is marked %s', (row, text) => expect(appointmentTag(row)?.text).toBe(text));

// The confirmation is present all three times, yet 0 and -1 show the state of the approval.
test('a confirmation heads the page only once the viewing is in effect', () => {
  const lookConfirm = { createTimeString: '', phone: '', ip: '', network: '' };
  expect([0, -1, 1].map((status) => stateOf({ look: { status }, lookConfirm }).text)).toEqual(['待审批', '已驳回', '已确认']);
});

/**
 * A home of type 2 sits in `house`, one of type 1 in `houseNew`; the tests need both places filled
 * correctly.
 */
const listing = (house: Partial<ShownHome>): ShownHouse => ({ houseId: 1, houseBizType: 2, house: { houseId: 1, ...house } });
const project = (house: Partial<ShownHome>): ShownHouse => ({ houseId: 1, houseBizType: 1, houseNew: { houseId: 1, ...house } });

// Missing facts leave no gap or separator: the first home has no `toilet`, so 卫 is absent. The
// second has only an address, which replaces the estate, and a dash stands for its facts. A new
// home shows its status instead of rooms and floors.
test.each([
  [
    listing({
      section: '桂语',
      unitNo: '2',
      unitName: '单元',
      cell: '501',
      room: 3,
      hall: 2,
      area: 89,
      floor: 5,
      totalFloor: 18,
      price: 300,
      priceUnit: '万',
    }),
    { title: '桂语 2单元-501', info: '3室2厅 · 89㎡ · 5/18层 · 300万' },
  ],
  [listing({ address: '文一路1号' }), { title: '文一路1号', info: '-' }],
  [project({ section: '云澜府', status: '在售' }), { title: '云澜府', info: '新房 · 在售' }],
])('a home that was shown tells what it has', (shown, lines) => expect(houseLines(shown)).toEqual(lines));

// The first home has a price as well, but its number 42 wins. `totalPrice` is used when both are
// lacking.
test('the form names a home by its number, else by a price', () => {
  const names = [{ houseNo: 42, price: 300 }, { price: 4, priceUnit: '万' }, { totalPrice: 320 }].map((home) =>
    houseName({ houseId: 1, section: '桂语', ...home }),
  );
  expect(names).toEqual(['42', '4万', '320万元/套'].map((text) => `桂语\u3000${text}`));
});

// Four entries give two names: 桂语 occurs twice, and the entry without a home adds no name but
// still counts towards the 4.
test('an invitation names each estate once, and counts deleted homes too', () => {
  const houses = [
    listing({ section: '桂语' }),
    project({ section: '云澜府' }),
    listing({ section: '桂语' }),
    { ...listing({}), house: undefined },
  ];
  expect(invitationOf({ lookAppointment: { appointmentId: 1, lookDateString: '2026-05-01 09:30' }, lookAppointmentHouses: houses })).toBe(
    '为您安排2026-05-01 09:30看房，计划看桂语、云澜府 4 套房源，您可以点击链接了解详细的行程信息。',
  );
});
