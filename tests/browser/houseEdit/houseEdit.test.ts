/*
 * Enters, reopens, corrects, converts and deletes listings through the edit form, and compares
 * each result with the service's own records. One large test goes through every use for sale and
 * rent; the others look at single rules, such as which facts the dictionary may fill in and which
 * typed values it must leave alone. The helpers open the form by a full load and read the newest
 * record, so the tests rely on nobody else adding listings meanwhile.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { signedIn } from '../../../backoffice/testing';
import { pendingApproval } from '../../../backoffice/world/audit/approvals';
import { setConfig } from '../../../backoffice/world/corp/configs';
import { blocks, rooms } from '../../../backoffice/world/estate/rooms';
import { sections, type Section } from '../../../backoffice/world/estate/sections';
import { gathered } from '../../../backoffice/world/gather/gathered';
import { customValuesOf } from '../../../backoffice/world/house/customFields';
import { houses, type House } from '../../../backoffice/world/house/houses';
import { ownersOf } from '../../../backoffice/world/house/owners';
import { topPage } from '../app';
import { fail, refuse } from '../faults';
import { choose, fillAddress } from '../forms';
import { field, option } from '../taps';
import { useApp } from '../useApp';

const app = useApp();

const tap = (page: Page, name: string) => topPage(page).getByRole('button', { name, exact: true }).click();
/**
 * Relies on new records being added at the end.
 */
const newest = () => houses.all().at(-1)!;
const isOffered = (house: House) => house.corpId === 1 && house.status === '有效' && house.openType === '公盘' && !house.seal;

/**
 * Counts up so that each address differs before the `#`. With a change behind the `#` alone, the
 * browser would keep the running app and its state.
 */
let visits = 0;

/** Loads the app again, on the form. */
async function openForm(page: Page, query: Record<string, string | number>) {
  await page.goto(`${app.url}/?visit=${++visits}#/pages/houseEdit/index?${new URLSearchParams(query as Record<string, string>)}`);
}

/** Opens a stored listing and saves it as it is. */
async function expectUnchangedBySaving(page: Page, { houseId, bizType, houseType }: House) {
  // Going through JSON makes a copy that later changes of the records cannot touch. It also drops
  // undefined fields, so a field that is missing and one that is undefined compare as equal.
  const stored = () => JSON.parse(JSON.stringify([houses.get(houseId), ownersOf(houseId), customValuesOf(houseId)]));
  const before = stored();
  await openForm(page, { houseId, bizType, houseType, from: '编辑房源' });
  // The wait starts together with the tap, because a quick reply could otherwise pass before
  // anyone listens.
  const [reply] = await Promise.all([page.waitForResponse(/editHouseInfo/), tap(page, '保存')]);
  // A refused save would leave the data unchanged too, and the comparison below would then prove
  // nothing.
  expect(await reply.json()).toMatchObject({ ok: true });
  expect(stored()).toEqual(before);
}

interface Details {
  typed: Record<string, string>;
  chosen: Record<string, string>;
  /** Of the price. */
  unit?: string;
  /**
   * What the record must hold afterwards, in the service's types: the typed '71.5' is expected as
   * the number 71.5.
   */
  stored: Partial<House>;
}

/** What two of the forms offer beside the required fields, each with a value of its own. */
const details: Record<string, Details | undefined> = {
  'sell 住宅': {
    typed: { 底价: '281', 购入价: '212', 套内面积: '71.5', 楼层: '6', 总楼层: '18', 梯: '2', 户: '4', 建筑年代: '2012' },
    chosen: { 等级: 'B', 朝向: '南北', 装修: '精装', 年限: '满五', 建筑结构: '砖混', 产权年限: '40年', 付款方式: '按揭' },
    stored: {
      minPrice: 281,
      buyPrice: 212,
      inArea: 71.5,
      floor: 6,
      totalFloor: 18,
      ti: 2,
      hu: 4,
      buildYear: 2012,
      level: 'B',
      towards: '南北',
      decoration: '精装',
      period: '满五',
      struct: '砖混',
      propertyYears: '40年',
      paymode: '按揭',
    },
  },
  'rent 写字楼': {
    typed: { 底价: '283', 租金递增: '每年5%', 最小分割面积: '41', 层高: '3.6', 物业费: '4.2', 现有隔间: '3', 免租期: '15' },
    chosen: { 付款方式: '押二付三', 物业等级: '甲级', 工商注册: '可注册', 开发票: '不可以', 最短租期: '半年' },
    unit: '元/平/天',
    stored: {
      minPrice: 283,
      priceIncreace: '每年5%',
      minSplitArea: 41,
      height: 3.6,
      manageFee: 4.2,
      compartment: 3,
      freeTerm: 15,
      priceUnit: '元/平/天',
      paymode: '押二付三',
      manageLevel: '甲级',
      canInvoice: false,
      minRentTerm: '半年',
    },
  },
};

async function fillDetails(page: Page, { typed, chosen, unit }: Details) {
  await tap(page, '展开...');
  // The match is exact because some labels contain others, such as 楼层 in 总楼层.
  for (const [label, text] of Object.entries(typed)) await topPage(page).getByRole('textbox', { name: label, exact: true }).fill(text);
  for (const [label, name] of Object.entries(chosen)) await choose(page, label, name);
  if (!unit) return;
  // The button for the unit is named after the current one, here the one that a new rent starts
  // with.
  await tap(page, '元/月');
  await option(page, unit).click();
}

it.each(['sell', 'rent'])(
  'enters a listing of every use (%s); saved again, neither it nor an older one changes',
  { timeout: 180_000 },
  async (bizType) => {
    const page = await app.visit({ as: 'admin' });
    // A direct line to the service beside the browser, used below to look each listing up in the
    // list.
    const call = await signedIn('13800000001');
    for (const houseType of ['住宅', '别墅', '写字楼', '商铺', '厂房', '仓库', '车位', '土地']) {
      await openForm(page, { bizType, houseType });
      await field(page, '业主电话').fill('13700001234');
      // These four uses are entered with a free address; the rest ask for an estate and a block.
      if (['商铺', '厂房', '仓库', '土地'].includes(houseType)) await fillAddress(page, '新开路1号');
      else {
        // An estate outside the dictionary offers no blocks or rooms to choose, so these can be
        // typed freely.
        await choose(page, '小区', '字典外小区', '字典外小区');
        // Spaces and commas are taken out while typing, since a comma separates several rooms in
        // one stored text.
        await field(page, '栋座').fill(' 3,');
        expect(await field(page, '栋座').inputValue()).toBe('3');
      }
      if (houseType === '车位') {
        await field(page, '车位号').click();
        await field(page, '车位号1').fill('B1');
        await tap(page, '确定');
      } else await field(page, '房号').fill('101');
      await field(page, '价格').fill('300');
      await field(page, '面积').fill('88.5');
      const more = details[`${bizType} ${houseType}`];
      if (more) await fillDetails(page, more);
      await tap(page, '保存');
      // A new rent needs approval, so it is stored as 待审核 with a pending request, while a sale is
      // 有效 at once.
      if (bizType === 'rent') await page.getByText('提交审批', { exact: true }).click();
      await page.waitForURL(/houseDetails\/index/);

      const entered = newest();
      const status = bizType === 'rent' ? '待审核' : '有效';
      expect(entered).toMatchObject({
        bizType,
        houseType,
        status,
        price: 300,
        area: 88.5,
        cell: houseType === '车位' ? 'B1' : '101',
        ...more?.stored,
      });
      // Holds for both kinds: a rent must have the pending approval, and a sale must not.
      expect(!!pendingApproval('70', entered.houseId)).toBe(bizType === 'rent');
      const listed = await call('/house/pc-list-by-condition.json', { bizType, houseType: [houseType], status, size: 1000 });
      expect(listed.page.records).toContainEqual(expect.objectContaining({ houseId: entered.houseId }));
      await expectUnchangedBySaving(page, entered);
      const older = houses.first((house) => house.corpId === 1 && house.bizType === bizType && house.houseType === houseType)!;
      // Gives the older listing a block number with a suffix and no block name, a form in which
      // the entries above do not leave it. Saving must not tidy it up.
      await expectUnchangedBySaving(page, houses.update(older.houseId, { blockNo: 'A座', blockName: undefined })!);
    }
  },
);

it('fills in what the dictionary knows about the room on the form, and nothing of the rooms before it', async () => {
  // Two estates of the same kind are needed, to change the estate while the block and room stay
  // the same.
  const [one, other] = sections.find(({ blockRule, sectionType }) => blockRule === '0' && sectionType.includes('住宅'));
  // Reads the room 201 of the given block from the dictionary and waits until the form shows its
  // facts. Values in `own` come last and replace those of the dictionary, as with the typed area
  // further down.
  const expectFacts = (blockNo: string, { sectionId }: Section, own = {}) => {
    const { blockId } = blocks.first((block) => block.sectionId === sectionId && block.blockNo === blockNo)!;
    const { area, floor, totalFloor } = rooms.first((room) => room.blockId === blockId && room.cellNo === '201')!;
    return expectFields({ 面积: area, 楼层: floor, 总楼层: totalFloor, ...own });
  };
  // Inputs hold text, so the expected numbers are turned into text. The fields are polled as a
  // whole because the facts arrive after the choice.
  const expectFields = (values: Record<string, unknown>) =>
    expect
      .poll(() => Promise.all(Object.keys(values).map((label) => field(page, label).inputValue())))
      .toEqual(Object.values(values).map(String));

  const page = await app.visit({ as: 'admin', address: '/pages/houseEdit/index?bizType=sell&houseType=住宅' });
  await choose(page, '小区', one!.sectionName, one!.sectionName);
  await choose(page, '栋座', '1栋');
  await choose(page, '单元', '1单元');
  await choose(page, '房号', '201');
  await expectFacts('1', one!);
  // Unit and room are not chosen again: the form carries them over to the new block and must show
  // the facts of its room 201.
  await choose(page, '栋座', '2栋');
  await expectFacts('2', one!);
  await choose(page, '小区', other!.sectionName, other!.sectionName);
  await expectFacts('2', other!);
  // The home may be higher than all rooms of the dictionary, and could not be saved then.
  expect(await field(page, '总楼层').isEnabled()).toBe(true);
  // From here on the area is the user's own. Later changes of the block still bring new floors,
  // but 66.6 has to stay.
  await field(page, '面积').fill('66.6');
  await choose(page, '栋座', '1栋');
  await expectFacts('1', other!, { 面积: 66.6 });
  await choose(page, '小区', '字典外小区', '字典外小区');
  // Outside the dictionary the floors it had filled in are cleared, and the typed area remains.
  await expectFields({ 面积: 66.6, 楼层: '', 总楼层: '' });
});

it('keeps a gathered rent in the unit that it came with, whatever the user picked last', async () => {
  const { id, houseType } = gathered.first(({ bizType, price }) => bizType === 'rent' && price > 0)!;
  const page = await app.visit({ as: 'admin', address: `/pages/houseEdit/index?bizType=rent&houseType=${houseType}` });
  await tap(page, '元/月');
  // This choice is remembered for the next new rent, which the first reload confirms before the
  // gathered one is opened.
  await option(page, '元/平/天').click();
  await openForm(page, { bizType: 'rent', houseType });
  await topPage(page).getByRole('button', { name: '元/平/天' }).waitFor();
  // A gathered listing brings its own unit, and showing its price under the remembered one would
  // change what it means.
  await openForm(page, { bizType: 'rent', houseType, gatherId: id });
  await topPage(page).getByRole('button', { name: '元/月' }).waitFor();
});

it('keeps the typed area of a shop when a second room is added, and the facts of a stored office when its rooms are corrected', async () => {
  // With this setting a shop is entered by estate and room, so the form has room fields to fill.
  setConfig(1, '商业房源按小区录入', '是');
  const page = await app.visit({ as: 'admin', address: '/pages/houseEdit/index?bizType=sell&houseType=商铺' });
  await field(page, '房号').fill('101');
  await field(page, '面积').fill('60');
  await tap(page, '新增房号');
  // The button that opened the dialog has the same name as the one inside it.
  await page.getByRole('dialog').getByRole('button', { name: '新增房号' }).click();
  await field(page, '房号2').fill('102');
  await tap(page, '确定');
  await topPage(page).getByText('101,102').waitFor();
  expect(await field(page, '面积').inputValue()).toBe('60');

  // An office of two rooms with facts of its own. Correcting one room must not fetch the
  // dictionary's facts over them.
  const office = houses.first(({ houseType, cell }) => houseType === '写字楼' && cell === '2304,2304A')!;
  const { houseId, bizType, houseType, floor, area, multiArea } = office;
  await openForm(page, { houseId, bizType, houseType });
  await tap(page, '编辑门牌号');
  await field(page, '房号').click();
  await choose(page, '房号1', '2204');
  await tap(page, '确定');
  await Promise.all([page.waitForResponse(/editHouseInfo/), tap(page, '保存')]);
  // Just the first room changes; floor, total area and the area of each room stay as they were
  // read before the form opened.
  expect(office).toMatchObject({ cell: '2204,2304A', floor, area, multiArea });
});

it('claims a home of the dictionary from the tab, completes it, and shows it in the list and in its room', async () => {
  const estate = sections.first(({ blockRule, sectionType }) => blockRule === '1' && sectionType.includes('住宅'))!;
  // Takes the estate's other listings off the market, so that the new one is the only one on sale
  // when it is counted at the end.
  for (const { houseId } of houses.find(({ sectionId }) => sectionId === estate.sectionId)) houses.update(houseId, { status: '无效' });
  const page = await app.visit({ as: 'broker', address: '/pages/houseList/index' });
  await tap(page, '新增');
  await page.getByText('新增二手房').click();
  await page.getByRole('dialog').getByText('住宅').click();

  await page.waitForURL(/simpleAddHouse/);
  await choose(page, '盘别', '公盘');
  await field(page, '业主电话').fill('123');
  await field(page, '业主电话').blur();
  await topPage(page).getByText('请输入正确电话！').waitFor();
  // Spaces within the number are accepted, where the too short 123 was refused on leaving the
  // field.
  await field(page, '业主电话').fill('137 0000 1234');
  await choose(page, '小区', estate.sectionName, estate.sectionName.slice(0, 2));
  await choose(page, '栋座', '2栋');
  await choose(page, '单元', '1单元');
  await choose(page, '房号', '301');
  await tap(page, '保存');
  await page.getByRole('button', { name: '确认' }).click();

  await page.waitForURL(/houseEdit\/index/);
  await tap(page, '编辑门牌号');
  await choose(page, '房号', '302');
  await tap(page, '新增房号');
  await page.getByRole('dialog').getByRole('button', { name: '新增房号' }).click();
  // The second room is still empty, so the dialog must not close but ask for it.
  await tap(page, '确定');
  await page.getByText('请填写房号2').waitFor();
  await choose(page, '房号2', '402');
  await tap(page, '确定');
  await tap(page, '保存');
  // The short form got by without a price, but the full one demands it.
  await page.getByText('请输入价格').waitFor();
  await field(page, '价格').fill('520');
  await tap(page, '展开...');
  await choose(page, '电梯', '无电梯');
  await field(page, '窗外景观').fill('江景');
  // Folding the section hides the two entries just made, and they must still be saved.
  await tap(page, '收起...');
  // The first save is refused, and the second must send all the entries again without new typing.
  await refuse(page, '/house/editHouseInfo', '系统繁忙', 1);
  await tap(page, '保存');
  await page.getByText('系统繁忙').waitFor();
  await tap(page, '保存');
  await page.waitForURL(/houseDetails\/index/);

  const { houseId, area, multiArea } = newest();
  expect(newest()).toMatchObject({ status: '有效', zone: estate.zone, cell: '302,402', floor: 3, haveElevator: false });
  // The area is split evenly between the two rooms: a total of 180 is stored as '90,90'.
  expect(multiArea).toBe(`${area / 2},${area / 2}`);
  // The field for the view is one of the company's own, so it is kept apart from the listing's
  // record.
  expect(customValuesOf(houseId)).toEqual([{ field: 'custom7', value: '江景' }]);

  await topPage(page).getByRole('button', { name: estate.sectionName }).click();
  await tap(page, '楼栋');
  await tap(page, '2栋');
  await tap(page, '1单元');
  await topPage(page)
    .getByRole('button', { name: /^402\s*在售/ })
    .waitFor();
  // Goes back over the three levels opened above: unit, block and list of blocks.
  for (let pages = 0; pages < 3; pages++) await tap(page, '返回');
  await tap(page, '同小区在售共1套');
  await page.locator('.house-card', { hasText: estate.sectionName }).filter({ hasText: '520' }).waitFor();
});

it('edits a sale from its page, converts it into a rent once, finds the second try as a repeat, and deletes the sale', async () => {
  // Leaves out sales whose room is already offered for rent, since the first conversion would then
  // count as a repeat.
  const source = houses.first(
    (house) =>
      isOffered(house) &&
      house.houseType === '住宅' &&
      house.trustType !== '独家' &&
      !houses.first((other) => other.bizType === 'rent' && other.sectionId === house.sectionId && other.cell === house.cell),
  )!;
  const page = await app.visit({ as: 'manager', address: `/pages/houseDetails/index?houseId=${source.houseId}&bizType=sell` });

  // Limited to the footer, as other parts of the page may show the same word.
  async function fromMenu(entry: string) {
    await topPage(page).locator('footer').getByRole('button', { name: '更多' }).click();
    await page.getByRole('dialog').getByText(entry, { exact: true }).click();
  }
  async function convert() {
    await fromMenu('租售互转');
    await field(page, '价格').fill('6800');
  }
  async function putAside() {
    await tap(page, '保存');
    await page.getByText('暂存', { exact: true }).click();
  }

  // `source` is the live record and changes with the save, so its values are copied first. The
  // selling point put in here starts with a text that the form does not offer.
  const stored = { ...houses.update(source.houseId, { sellPoint: '不再提供的卖点,南北通透' })! };
  await fromMenu('编辑房源');
  await tap(page, '编辑门牌号');
  await choose(page, '栋座', '2栋');
  // A first choice that is then replaced, so the last room must win without leaving traces of this
  // one.
  await choose(page, '房号', '1101A', '1101A');
  // The dictionary knows this room, with other facts.
  await choose(page, '房号', '201');
  // For a stored listing its own facts outrank the dictionary's, even when the room changes.
  expect(await field(page, '面积').inputValue()).toBe(String(stored.area));
  await field(page, '面积').fill('123.45');
  await field(page, '卖点').click();
  await option(page, '采光好').click();
  await tap(page, '确定');
  await tap(page, '保存');
  await topPage(page).getByText('123.45').first().waitFor();
  const { floor, hall, toilet, towards } = stored;
  // Offered selling points come first, then the text that is not on offer. It cannot be ticked in
  // the form but must not be lost either.
  expect(source).toMatchObject({ blockNo: '2', cell: '201', floor, hall, toilet, towards, sellPoint: '南北通透,采光好,不再提供的卖点' });

  await convert();
  // If the check for repeats fails, nothing may be stored; the user gets a message and can try
  // again from the same form.
  await fail(page, '/house/getRepeatHouse', 1);
  await putAside();
  await topPage(page).getByText('重复房源校验失败').waitFor();
  await putAside();
  await page.waitForURL(/houseDetails\/index/);
  const { section, cell, area, room } = source;
  // The rent is a new draft that takes over place, area and rooms from the sale, but has its own
  // price and unit.
  expect(newest()).toMatchObject({ bizType: 'rent', status: '暂存', price: 6800, priceUnit: '元/月', section, cell, area, room });
  expect(ownersOf(newest().houseId)[0]!.tel).toBe(ownersOf(source.houseId)[0]!.tel);

  // Taken after the first conversion, so it includes the new rent.
  const count = houses.all().length;
  await tap(page, '返回');
  await convert();
  await putAside();
  // The second try meets the rent stored before, and the notice leads to it instead of saving.
  await tap(page, '已有同事录入过相同房源');
  await topPage(page).getByText('有1套相同房源').waitFor();
  await tap(page, '返回');
  await tap(page, '返回');
  // Leaving the unsaved form asks for confirmation, and the unchanged count shows that no second
  // rent was stored.
  await page.getByRole('button', { name: '确认' }).click();
  await page.waitForURL(/houseDetails\/index/);
  expect(houses.all()).toHaveLength(count);

  await fromMenu('删除房源');
  await page.getByRole('button', { name: '确认' }).click();
  // The service deletes some time after the confirmation, so the record is polled until it is
  // gone.
  await expect.poll(() => houses.get(source.houseId)).toBeUndefined();
  // One less: the sale is deleted and the rent made from it stays.
  expect(houses.all()).toHaveLength(count - 1);
});
