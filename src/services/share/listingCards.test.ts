/*
 * Pins the two card builders with tables of partial houses and the card fields each must give.
 * `toMatchObject` compares only the fields that a row names, so a row stays silent about the rest,
 * such as the picture.
 */
import { expect, test } from 'vitest';
import { portalCard, recommendedCard, type ListingCard, type ShownHouse } from './listingCards';

/**
 * The division does not come out even: 10,000 yuan over 30㎡ is 333.33…, which shows that fractions
 * are cut, not rounded.
 */
const sale = { bizType: 'sell', houseType: '住宅', price: 1, priceUnit: '万', area: 30 };

// A price of 0 counts as no price, and a project with only `minArea` gets no size range.
test.each<[Partial<ShownHouse>, Partial<ListingCard>]>([
  [sale, { title: '30㎡', price: '1万', notes: ['333.33元/㎡'], tags: [{ text: '出售中', tone: 'plain' }] }],
  [
    { ...sale, guidePrice: 2, guideUnitPrice: 600 },
    { price: '2万', notes: ['(参考价)', '600元/㎡'] },
  ],
  [
    { ...sale, bizType: 'rent', price: 0 },
    { price: '面议', notes: [] },
  ],
  [{ ...sale, houseType: '写字楼', districtName: '西湖', zone: '文三' }, { detail: '30㎡  西湖·文三' }],
  [
    { district: '西湖', minArea: 80, status: '待售' },
    { detail: '西湖  建面 -', tags: [{ text: '待售', tone: 'danger' }] },
  ],
])('the portal shows %o', (house, card) => expect(portalCard({ houseId: 1, ...house })).toMatchObject(card));

// The same 33,333 fen per ㎡ lose their last two digits here.
test('a ranking tells whole yuan', () => {
  expect(portalCard({ houseId: 1, ...sale }, { inWholeYuan: true }).notes).toEqual(['333元/㎡']);
});

// Missing rooms or areas become dashes, and a unit the record lacks follows from `bizType`.
test.each<[Partial<ShownHouse>, Partial<ListingCard>]>([
  [
    { bizType: 'sell', houseType: '住宅', room: 3, price: 120 },
    { title: '-', detail: '3室-厅  -m²', price: '120万' },
  ],
  [
    { bizType: 'rent', houseType: '商铺', district: '西湖', zone: '文三', price: 9000 },
    { title: '西湖  文三', price: '9000元/月' },
  ],
  [
    { bizType: 'new', houseType: '商铺', section: '棠岸', minArea: 80, totalPrice: 300 },
    { title: '棠岸', detail: '-  -  80m²', price: '300万元/套' },
  ],
])('an article recommends %o', (house, card) => expect(recommendedCard({ id: 1, houseId: 1, ...house })).toMatchObject(card));
