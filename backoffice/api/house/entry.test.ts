// @vitest-environment node
import { beforeEach, expect, it } from 'vitest';
import { resetWorld } from '../../frame/table';
import { signedIn } from '../../testing';
import { setConfig } from '../../world/corp/configs';

// Listings and company settings changed by one test must not reach the next.
beforeEach(resetWorld);

/**
 * Everything but cell and phone is fixed, so a refusal as a repeat can be traced to one of these
 * two.
 */
const home = (cell: string, tel = '13700001234') => ({
  bizType: 'sell',
  houseType: '住宅',
  section: '字典外小区',
  blockNo: '1',
  cell,
  price: '300',
  area: '90',
  ownerList: [{ ownerName: '周先生', tel }],
});

it('refuses a repeat by the criteria that the company has set', async () => {
  const call = await signedIn('13800000003');
  const add = async (listing: object) => (await call('/house/addHouseStepOne', listing)).ok;
  // The first listing covers two cells, so 102 collides even with another phone. Cell 103 passes
  // with the first phone, which shows that the phone does not count yet.
  expect([await add(home('101,102')), await add(home('102', '13700009999')), await add(home('103'))]).toEqual([true, false, true]);
  setConfig(1, '房源重复项按小区', '小区,业主电话');
  // Now section and phone decide: 104 repeats the first phone and is refused, while 102 passes
  // because its phone was never stored.
  expect([await add(home('104')), await add(home('102', '13700009999'))]).toEqual([false, true]);
});

it('answers 95 once a broker holds too many private listings', async () => {
  const call = await signedIn('13800000003');
  // Fills the quota with ten private listings in different cells, so that none is refused as a
  // repeat.
  for (let cell = 1; cell <= 10; cell++) await call('/house/addHouseStepOne', { ...home(String(cell)), openType: '私盘' });
  expect(await call('/house/quick-add-house.json', { ...home('11'), openType: '私盘' })).toMatchObject({ ok: false, code: 95 });
  // The same home is accepted as 公盘, so the limit concerns private listings only and the refused
  // attempt left no repeat behind.
  expect(await call('/house/quick-add-house.json', { ...home('11'), openType: '公盘' })).toMatchObject({ ok: true });
});
