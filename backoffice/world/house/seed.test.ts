// @vitest-environment node
import { expect, test } from 'vitest';
import { now } from '../../frame/dates';
import { custs } from '../cust/custs';
import { lookAppointments } from '../look/appointments';
import { fieldMapOf } from './fields';
import { houses, type House } from './houses';
import { imagesOf } from './images';
import { lockOpenings } from './lockOpenings';
import { houseLogs } from './logs';

/**
 * The result is unknown, not boolean, so a condition can return a field itself, such as houseImg,
 * and count as met when it is truthy.
 */
type Holds = (house: House) => unknown;

/**
 * Looks for the tag anywhere in sellPoint; a listing without a sellPoint does not have it.
 */
const tagged =
  (tag: string): Holds =>
  (house) =>
    house.sellPoint?.includes(tag);
/**
 * Without a logType the empty prefix fits every entry, so the whole log of the listing comes back,
 * in the order of the table.
 */
const logsOf = ({ houseId }: House, logType = '') => houseLogs.find((log) => log.houseId === houseId && log.logType.startsWith(logType));
/**
 * Compares times as text, which works because they begin with the year. Equal times pass and a
 * missing one fails. A bare day sorts before a time on that day, since "2026-05-01" is the
 * beginning of the longer text.
 */
const inOrder = (...times: (string | undefined)[]) => times.every((time, index) => !!time && (!index || times[index - 1]! <= time));

// A rule has a title, the listings it concerns and what must hold for them. For the deed, a
// buildYear of 2010 sorts before "2010-03-01", and an unknown year becomes "1", which sorts before
// any date from 1000 on. For viewings, hangTime and the customer's createTime are cut to the day,
// so a viewing on that same day still passes.
test.each<[string, Holds, Holds]>([
  ['only a sale is "急售"', tagged('急售'), (house) => house.bizType === 'sell'],
  [
    '"满五唯一" is both',
    tagged('满五唯一'),
    (house) => house.uniq === '唯一' && Date.now() - Date.parse(house.propertyDate!) > 5 * 365 * 86_400_000,
  ],
  ['"拎包入住" is a furnished home', tagged('拎包入住'), (house) => house.room && house.fitment?.includes('床')],
  ['"南北通透" faces both ways', tagged('南北通透'), (house) => house.towards === '南北'],
  ['a tower has a lift', (house) => house.totalFloor! > 7, (house) => house.haveElevator],
  [
    'a bare flat shows no furniture',
    (house) => house.decoration === '毛坯',
    (house) => !/living|bedroom|床/.test(JSON.stringify([house, imagesOf(house, ['1'])])),
  ],
  [
    'the cover is one of the photos',
    (house) => house.houseImg,
    (house) => imagesOf(house, ['1', '4']).some(({ url }) => url === house.houseImg),
  ],
  [
    'the plan has the rooms',
    (house) => house.room && house.houseImg,
    (house) => imagesOf(house, ['3'])[0]?.url.includes(`/${house.room}-${house.hall}-`),
  ],
  [
    'a deed follows the building',
    (house) => house.propertyDate,
    (house) => inOrder(String(house.buildYear ?? 1), house.propertyDate, house.createTime),
  ],
  [
    'an entrustment follows the entry',
    (house) => house.trustBegin,
    (house) => inOrder(house.createTime.slice(0, 10), house.trustBegin, house.trustEnd),
  ],
  [
    'a tenant leaves before the next comes',
    (house) => house.rentalExpiryTime,
    (house) => inOrder(house.rentalExpiryTime, house.checkInTime),
  ],
  [
    'the log runs forwards',
    () => true,
    (house) => inOrder(house.createTime, house.hangTime, ...logsOf(house).map((log) => log.createTime), now()),
  ],
  ['viewings are counted', () => true, (house) => house.lookCount === logsOf(house, '带看').length],
  [
    'a viewing is logged after it happened, with a customer of that time',
    (house) => house.lookCount,
    (house) =>
      logsOf(house, '带看').every(({ lookDate, createTime, custId }) =>
        [house.hangTime, custs.get(custId)?.createTime].every((known) => inOrder(known?.slice(0, 10), lookDate, createTime)),
      ),
  ],
  [
    'every choice is one that the editor offers',
    () => true,
    (house) =>
      Object.entries(fieldMapOf(house.bizType, [house.houseType])).every(([field, { optionList }]) => {
        // The editor's field names are not all sure to be fields of a listing; one that is absent
        // reads as undefined and passes below.
        const value = house[field as keyof House];
        // A text may hold several choices joined by ",", and every one must be on offer: "床,沙发"
        // fails if only "床" is in the list.
        return !optionList || !value || typeof value !== 'string' || value.split(',').every((choice) => optionList.includes(choice));
      }),
  ],
])('%s', (_rule, concerns, holds) => {
  const concerned = houses.find((house) => !!concerns(house));
  // A rule that concerns no listing would prove nothing, so the seed must contain at least one for
  // every rule.
  expect(concerned).not.toEqual([]);
  // Reduced to ids, a failure names the listings that break the rule instead of printing them
  // whole.
  expect(concerned.filter((house) => !holds(house)).map(({ houseId }) => houseId)).toEqual([]);
});

test('nobody meets at a listing, or opens its lock, before it is put up', () => {
  // A time equal to hangTime is not early. The listing must exist, so an entry with an unknown
  // houseId stops the test with an error.
  const early = (houseId: number, time: string) => time < houses.get(houseId)!.hangTime;
  expect(lockOpenings.find(({ houseId, createTime }) => early(houseId, createTime))).toEqual([]);
  // An appointment can cover several listings, and one that was put up later is enough to fail it.
  expect(lookAppointments.find(({ houses: shown, lookDate }) => shown.some(({ houseId }) => early(houseId, lookDate)))).toEqual([]);
  // The customer must also have been entered by the time of the appointment.
  expect(lookAppointments.find(({ custId, lookDate }) => lookDate < custs.get(custId)!.createTime)).toEqual([]);
});
