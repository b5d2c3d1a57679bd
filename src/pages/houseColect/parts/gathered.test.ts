/*
 * Covers the edge cases of tags, prices, the list of read entries and saved filters.
 */
import dayjs from 'dayjs';
import { expect, it } from 'vitest';
import type { Gathered } from '@/services/houseColect/api';
import { fieldsOf, valuesOf, type SavedFields } from './fields';
import { withRead } from './kept';
import { priceOf, tagOf } from './texts';

/**
 * Counts back from the present, so that 23 and 25 hours stay on either side of the 24-hour limit
 * whenever the tests run.
 */
const hoursAgo = (hours: number) => dayjs().subtract(hours, 'hour').format('YYYY-MM-DD HH:mm:ss');

// A `tagType` of 0 is a real mark, as number or text, while an empty text is none. The unknown id
// 9 gives no label and does not fall back to '新上', although the entry is an hour old.
it.each<[Partial<Gathered>, string?]>([
  [{ createTime: hoursAgo(23) }, '新上'],
  [{ createTime: hoursAgo(23), tagType: '' }, '新上'],
  [{ createTime: hoursAgo(25) }, undefined],
  [{}, undefined],
  [{ createTime: hoursAgo(1), tagType: 0 }, '已转入'],
  [{ tagType: '0' }, '已转入'],
  [{ createTime: hoursAgo(1), tagType: 9 }, undefined],
])('tags entry %#', (entry, label) => expect(tagOf({ id: 1, ...entry })?.label).toBe(label));

// For a sale, a price of 0 gives '面议' even if there is a `priceStr`; a rent uses the `priceStr`.
it.each<[Partial<Gathered>, string]>([
  [{ bizType: 'wantSell', price: 300 }, '300万'],
  [{ bizType: 'sell', price: 0, priceStr: '300万起' }, '面议'],
  [{ bizType: 'wantRent', price: 3000 }, '3000元/月'],
  [{ bizType: 'rent', price: 0, priceStr: '3元/㎡/天' }, '3元/㎡/天'],
])('prices %j', (entry, text) => expect(priceOf({ id: 1, ...entry })).toBe(text));

it('remembers the last 30 entries read, each in its first place', () => {
  const thirty = Array.from({ length: 30 }, (_, id) => id);
  expect(withRead(thirty, 0)).toEqual(thirty);
  // Id 30 makes 31 entries, so the oldest, 0, drops out.
  expect(withRead(thirty, 30)).toEqual([...thirty.slice(1), 30]);
});

it('restores a saved filter as it was sent, and none of another shape', () => {
  const saved = {
    bizType: 'rent',
    orderBy: '1',
    filterType: ['中介'],
    houseTypeRanges: null,
    roomRanges: ['6'],
    areaBegin: '50',
    areaEnd: null,
    totalPriceBegin: null,
    totalPriceEnd: '4000',
    positionIn: [
      { districtName: '西湖区', zoneName: '' },
      { districtName: '滨江区', zoneName: '长河' },
    ],
  };
  // The nulls and the empty `zoneName` must survive both conversions.
  expect(fieldsOf(valuesOf(saved)!)).toEqual(saved);
  // The first lacks a `bizType`; the second passes that check and fails because its `positionIn`
  // is a text.
  for (const broken of [{}, { bizType: 'sell', positionIn: '西湖区' }]) expect(valuesOf(broken as SavedFields)).toBeUndefined();
});
