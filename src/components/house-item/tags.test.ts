/*
 * Checks which tags a listing card gets and in what order, by comparing their texts alone. The
 * cases share one helper that lays the record over otherwise empty rows.
 */
import { expect, test } from 'vitest';
import type { HouseTexts } from '@/services/house/disposeShowData';
import { tagsOf, type HouseCardRecord, type TagSettings } from './tags';

/**
 * The empty second sell point makes each case also prove that a blank point leaves no tag.
 */
const shown: HouseTexts = { row4: { one: '', two: '' }, row5: '', sellPoints: ['满五唯一', ''] };
const texts = (house: HouseCardRecord, settings: TagSettings = {}) => tagsOf({ ...shown, ...house }, settings).map(({ text }) => text);

test('the tags stand in their order; blank sell points have none', () => {
  const house = {
    housePoint: 0,
    groupLook: true,
    status: '有效',
    openType: '公盘',
    top: 2,
    level: 'A',
    keyStatus: '有',
    houseJointSale: 1,
  };
  // A `housePoint` of 0 still reads 0分, since only null and undefined are left out.
  expect(texts({ ...house, showType: true, trustType: '独家' } as HouseCardRecord, { fieldMap: { level: { enabled: true } } })).toEqual([
    '0分',
    '团',
    '公',
    '置顶',
    'A',
    '钥匙',
    '独家委托',
    '满五唯一',
    '单边美化联卖',
  ]);
});

// `pureType` keeps only 抢盘, `singleType` drops even that, and an invalid house shows no open type.
test.each<[string, HouseCardRecord, TagSettings, string[]]>([
  ['pure company', { status: '有效', openType: '公盘' }, { pureType: true }, ['满五唯一']],
  ['pure company, rush listing', { status: '有效', openType: '抢盘' }, { pureType: true }, ['抢', '满五唯一']],
  ['company with one mode', { status: '有效', openType: '抢盘' }, { singleType: true }, ['满五唯一']],
  ['invalid', { status: '无效', openType: '公盘' }, {}, ['无效', '满五唯一']],
  ['invalid with its reason', { status: '无效', subStatus: '他售' }, {}, ['他售', '满五唯一']],
])('%s', (_, house, settings, expected) => expect(texts(house, settings)).toEqual(expected));
