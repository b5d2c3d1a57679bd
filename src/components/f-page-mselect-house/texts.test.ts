/*
 * Feeds variations of one flat to houseTexts and compares the texts, then checks a project that
 * has no price.
 */
import { expect, test } from 'vitest';
import { houseTexts, projectTexts } from './texts';

const flat = {
  section: '阳光花园',
  houseType: '住宅',
  blockNo: 3,
  blockName: '栋',
  unitNo: 1,
  unitName: '单元',
  cell: 501,
  room: 3,
  hall: 2,
  area: 89,
  houseNoSix: 'A00001',
  serviceUserName: '王芳',
  price: 320,
};

// A seal takes block, unit and cell out of the title, and a null area becomes a dash. The 商铺 is
// titled by its address because byEstate is false in all cases.
test.each([
  [flat, true, ['阳光花园3栋 1单元 501', '3室2厅·89㎡', '320万']],
  [flat, false, ['阳光花园3栋 1单元 501', '3室2厅·89㎡', '320元/月']],
  [{ ...flat, seal: 1, room: null, hall: null, area: null }, true, ['阳光花园', '-㎡', '320万']],
  [{ ...flat, houseType: '车位', area: 12, price: null }, true, ['阳光花园', '12㎡ · 车位', '']],
  [
    { ...flat, houseType: '商铺', address: '江南大道1288号', district: '滨江区', zone: '长河' },
    true,
    ['江南大道1288号', '滨江区 · 长河', '320万'],
  ],
])('a listing shows what tells it from others', (house, isSale, [title, line, price]) => {
  const texts = houseTexts(house, isSale, false);
  expect([texts.title, texts.lines[0], texts.price]).toEqual([title, line, price]);
  // This line is the same throughout, as no case changes the number or the name.
  expect(texts.lines[1]).toBe('编号A00001 · 王芳维护');
});

test('a project without a price says so', () => expect(projectTexts({ section: '翡翠湾', status: '在售' }).price).toBe('暂无价格'));
