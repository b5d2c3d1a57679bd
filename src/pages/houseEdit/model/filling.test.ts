/*
 * Follows listing data from the service's answer into the form records and back into a save
 * request, using the real functions without mocks. Further cases cover the sum of areas, the
 * required fields of the quick add and the ways in which a place can be entered.
 */
import { expect, it } from 'vitest';
import { failureOf } from '@/composables/form';
import { asCopy, bodyOf, entryOf, quickEntryOf } from './filling';
import { blankForm, totalArea } from './form';
import { placeModes } from './placeModes';
import { rules } from './rules';

const ok = { ok: true, code: 1, msg: '' };

// `seatMin` 5 becomes the pair 5 and "", which is sent as two fields again. The empty middle area
// must survive too, or 30.5 would move to room 102.
it('sends a copy as a new listing, with its answers, rooms and workstations in the form that the service takes', () => {
  const init = asCopy({
    ...ok,
    enableMultiCell: true,
    house: { houseId: 7, openType: '抢盘', priceUnit: '万', haveElevator: false, canRegist: '1', seatMin: 5 },
    cell: { cell: '101,102,103', multiArea: '50,,30.5' },
  });
  const entry = entryOf({ ...blankForm('rent', '写字楼'), convertId: '7' }, init);
  const { openType, priceUnit, haveElevator, canRegist, seat, unitNo } = entry.form;
  expect(haveElevator).toBe('0');
  // The trip through JSON drops undefined values, here the open type and the price unit that
  // `asCopy` cleared, but keeps `unitNo`, which is null.
  expect(JSON.parse(JSON.stringify(bodyOf(entry, { openType, priceUnit, haveElevator, canRegist, seat, unitNo }, '保存')))).toEqual({
    bizType: 'rent',
    houseType: '写字楼',
    editType: '保存',
    copyHouseId: '7',
    customFields: [],
    unitNo: null,
    haveElevator: false,
    canRegist: '1',
    seatMin: 5,
    seatMax: '',
    multiArea: '50,,30.5',
  });
});

// Without `multiArea`, 88 goes to the first room and the second stays undefined, so no list is
// sent. With "88," the second area is empty text, which counts as known, so the list goes back
// unchanged.
it.each([undefined, '88,', '50,38'])(
  'sends the areas of rooms (%s) back as they are stored, where rooms are entered one by one',
  (multiArea) => {
    const init = { ...ok, enableMultiCell: false, house: { houseId: 7, cell: '101,102', area: 88, multiArea } };
    const entry = entryOf({ ...blankForm('sell', '住宅'), houseId: '7' }, init);
    expect(bodyOf(entry, { cell: entry.form.cell }, '保存').multiArea).toBe(multiArea);
  },
);

// The `houseId` on the form marks the listing as stored, so no blank owner row is added, and the
// rule must accept the empty list.
it('keeps a stored listing without owners as it is', async () => {
  const init = { ...ok, editHouseOwnerInfo: false, house: { houseId: 7, ownerList: [] } };
  const entry = entryOf({ ...blankForm('sell', '住宅'), houseId: '7' }, init);
  expect(entry.form.ownerList).toEqual([]);
  expect(await failureOf(rules(entry).ownerList!, entry.form.ownerList, entry.form)).toBeUndefined();
});

// Plain addition of 0.1 and 0.2 gives 0.30000000000000004; the empty area is skipped.
it('adds areas up without float noise', () => {
  expect(totalArea(['0.1', 0.2, ''].map((area) => ({ cellNo: '', area })))).toBe(0.3);
});

// The setting has a full-width comma followed by a space, so both the splitting and the trimming
// are tested.
it('demands on the quick add what the company names, and chooses the only open type', () => {
  const init = { ...ok, openTypeAuth: { usePublicMode: false, usePrivateMode: true }, config: { quickAddHouseRequire: '小区， 房号' } };
  const { form, fieldMap } = quickEntryOf(blankForm(), init);
  expect(form.openType).toBe('私盘');
  expect(Object.keys(fieldMap).filter((name) => fieldMap[name]!.required)).toEqual(['section', 'cell']);
});

const locked = { sectionId: 1, blockRule: '1' };
const free = { sectionId: 1, blockRule: '0' };

// The last column is the values of `placeModes` joined in the order of its keys, so reordering
// those keys breaks these cases.
it.each([
  ['a typed estate', { blockRule: '0' }, { blocks: [{}] }, false, 'typed hidden typed'],
  ['a locked estate before its building', locked, { blocks: [{}] }, true, 'picked picked picked'],
  ['a locked building without units', locked, { blocks: [{}], units: [] }, true, 'picked hidden picked'],
  ['a free building without units', free, { blocks: [{}], units: [], cells: [{}] }, true, 'either typed either'],
  ['units that the company does not ask for', free, { blocks: [{}], units: [{}] }, false, 'either either typed'],
])('lets the place be entered for %s', (_, section, lists, usesUnits, modes) => {
  expect(Object.values(placeModes(section, lists, usesUnits)).join(' ')).toBe(modes);
});
