/*
 * Manages the homes chosen for an appointment: picked homes are converted, stripped of those
 * already held and returned for the caller to add. Removing one home uses the same comparison.
 */
import { $toast } from '@/app/overlay';
import { pick } from '@/app/page';
import type { AppointmentHouse } from '@/services/look/record';

/**
 * Id 7 of type 1 and id 7 of type 2 are different homes.
 */
const isSame = (one: AppointmentHouse, other: AppointmentHouse) => one.houseId === other.houseId && one.houseBizType === other.houseBizType;

export const without = (houses: AppointmentHouse[], removed: AppointmentHouse) => houses.filter((shown) => !isSame(shown, removed));

/** Lets the user pick more homes. Resolves with the new ones and the text for the toast, or with nothing. */
export async function pickHouses(held: AppointmentHouse[]) {
  const answer = await pick('/pages/houseList/forwardingHouseList', { type: 5, multi: 1, count: held.length }, 'onSelect');
  if (!answer?.multiHouseList.length) return undefined;
  const houseBizType = answer.bizType === 'new' ? 1 : 2;
  const picked = answer.multiHouseList.map((house) => ({ houseId: house.houseId, houseBizType, house }) as AppointmentHouse);
  // Takes each held home out of the picked ones: with A held and A and B picked, B remains and the
  // text mentions the duplicates.
  const fresh = held.reduce(without, picked);
  const done = fresh.length < picked.length ? '添加成功已自动过滤重复房源' : '添加成功';
  // If nothing new remains, the toast is shown here, since the caller gets nothing to show.
  return fresh.length ? { fresh, done } : void $toast(done);
}
