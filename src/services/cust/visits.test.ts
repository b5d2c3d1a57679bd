/*
 * Tests the card texts and the statistics of `./visits` on plain objects.
 */
import { expect, test } from 'vitest';
import { followedCard, noHousePicture, pointsOf, trackCard } from './visits';

test('a visit is told by its kind, and "null" is no value', () => {
  // `network` and `houseImg` hold the text "null", so the phone line must start with "-" and the
  // followed card must fall back to the default picture.
  const home = { type: 1, sectionName: '杏庐', price: 300, priceUnit: '万', area: 89, network: 'null', phone: 'X1', houseImg: 'null' };
  expect(trackCard(home)).toMatchObject({ section: '杏庐', price: '300万', area: '89m²', tel: '-   X1' });
  expect(trackCard({ type: 5, price: 1 }).price).toBe('资料包');
  expect(trackCard({ type: 3, content: '摘要', cover: 'a.jpg' })).toMatchObject({ price: '摘要', houseImg: undefined });
  expect(followedCard({ ...home, area: 'null' })).toMatchObject({ houseImg: noHousePicture, area: '-' });
});

test('statistics are drawn in whole numbers, whatever gaps the reply has', () => {
  // The null and the empty entry before the match must be skipped, and "3.8" is cut to 3, not
  // rounded to 4.
  const details = [null, { type: '常看户型', data: [] }, { type: '常看户型', data: [{ name: '3室', value: '3.8' }] }];
  expect(pointsOf({ details }, '常看户型')).toEqual([{ name: '3室', value: 3 }]);
});
