/*
 * Handles four counts as one field and words them with their units. The counts are strings
 * throughout, because a value such as "8+" stands for that number or more. `counted` ties each key
 * to its unit, and both restoring and wording walk through it, so its order is also the order of
 * the words.
 */
import type { HouseCondition } from '@/services/houseList/condition';
import { anyOption, filled, type Kind } from './kinds';

/** The numbers of rooms, halls, toilets and balconies. */

export interface Rooms {
  roomRanges: string[];
  hallRanges: string[];
  toiletRanges: string[];
  balconyRanges: string[];
}

const counted = [
  ['roomRanges', '室'],
  ['hallRanges', '厅'],
  ['toiletRanges', '卫'],
  ['balconyRanges', '阳'],
] as const;

/** "3" → "3室", "8+" → "8室以上". */
export const countText = (count: string, unit: string) => (count.endsWith('+') ? `${count.slice(0, -1)}${unit}以上` : `${count}${unit}`);

const countOptions = (unit: string, ...counts: string[]) => counts.map((value) => ({ name: countText(value, unit), value }));
const few = ['0', '1', '2', '2+'];

export const roomOptions = {
  roomList: [anyOption, ...countOptions('室', '1', '2', '3', '4', '5', '6', '7', '8', '8+')],
  hallList: countOptions('厅', ...few),
  toiletList: countOptions('卫', ...few),
  balconyList: countOptions('阳', ...few),
};

export const rooms: Kind<Rooms> = {
  empty: () => ({ roomRanges: [], hallRanges: [], toiletRanges: [], balconyRanges: [] }),
  query: (value): HouseCondition => ({ ...value }),
  // Halls, toilets and balconies are written twice, at the top level and inside `huxingRanges`;
  // `restore` reads only the latter.
  save: ({ roomRanges, ...others }) => ({ ...others, huxingRanges: filled({ roomRanges, ...others }) }),
  // Saved numbers become strings to match the option values, and a missing key becomes [].
  restore: ({ huxingRanges }) =>
    huxingRanges && (Object.fromEntries(counted.map(([key]) => [key, (huxingRanges[key] ?? []).map(String)])) as unknown as Rooms),
  // Sorts as text, which puts "8" before "8+". Rooms ['8+', '3'] with toilets ['1'] read "3室、8室以上
  // 1卫".
  text: ({ huxingRanges = {} }) =>
    counted
      .map(([key, unit]) =>
        [...(huxingRanges[key] ?? [])]
          .map(String)
          .sort()
          .map((count) => countText(count, unit))
          .join('、'),
      )
      .filter(Boolean)
      .join(' '),
};
