/*
 * Checks edit forms against the records behind them. A load that succeeds without a record must
 * show the page's words for a failure, and a save of an untouched form must leave the stored
 * record equal to what it was. The second test reads the stores directly, before the visit and
 * after the reply, so it judges the data and not only the answer.
 */
import { expect, it } from 'vitest';
import { contracts } from '../../../backoffice/world/contract/contracts';
import { custs } from '../../../backoffice/world/cust/custs';
import { houses } from '../../../backoffice/world/house/houses';
import { jointSales } from '../../../backoffice/world/house/jointSales';
import { personnelFiles } from '../../../backoffice/world/staff/files';
import { staff } from '../../../backoffice/world/staff/staff';
import { demoRecords } from '../everyPage/records';
import { answerWith, isEndpoint } from '../faults';
import { button, sees } from '../taps';
import { useApp } from '../useApp';

const app = useApp();

// If the form opened empty, a save would overwrite the record with it.
it.each([
  ['houseEdit/index?houseId=1&bizType=sell&houseType=住宅', '/house/get-init-data-for-edit-house.json', '初始化失败'],
  ['custEdit/index?custId=20&bizType=findRent', '/cust/get-cust-for-edit.json', '初始化失败'],
  ['takeLook/editLook/index?lookId=1', '/look/get-look-detail.json', '服务初始化异常'],
])('%s counts a reply without its record as a failed load', async (address, path, words) => {
  const page = await app.visit({ as: 'admin', address: `/pages/${address}`, before: (page) => answerWith(page, path, { ok: true }) });
  await sees(page, words);
});

/**
 * Read while the tests are collected, because the addresses in the table below are built from
 * these ids.
 */
const { sale, entrusted, joint, buyer, tenant, newContract } = demoRecords();

// `stored` is a function because it runs twice, before and after the save. Defaults are spread
// first, so a text that the record does have wins over the empty one.
it.each<[address: string, path: string, stored: () => unknown]>([
  [`houseEdit/index?houseId=${sale}&bizType=sell&houseType=住宅`, '/house/editHouseInfo', () => houses.get(sale)],
  // Texts that the entrustment does not have are stored as empty texts.
  [
    `houseDetails/manageTrust/trustEdit/index?houseId=${entrusted}`,
    '/house/update-trust.json',
    () => ({ trustRemark: '', trustVideo: '', ...houses.get(entrusted) }),
  ],
  [`houseDetails/manageJoint/editJointSale/index?houseId=${joint}`, '/mls-house/edit.json', () => jointSales.get(joint)],
  [`custEdit/index?custId=${buyer}&bizType=buy`, '/cust/edit-cust.json', () => custs.get(buyer)],
  [`custDetails/editInfo/editInfo?custId=${tenant}&bizType=findRent`, '/cust/update-data.json', () => custs.get(tenant)],
  [`contractEdit/index?contractId=${newContract}&bizType=new`, '/contract/edit-contract.json', () => contracts.get(newContract)],
  ['user/edit?userId=3', '/user/edit-user.json', () => ({ certNo: '', dutyScope: '', ...staff.get(3), ...personnelFiles.get(3) })],
])('%s saves an untouched record as it was', async (address, path, stored) => {
  // A copy, because a save that changes the record in place would otherwise change both sides of
  // the comparison.
  const before = structuredClone(stored());
  const page = await app.visit({ as: 'admin', address: `/pages/${address}` });
  // The wait starts before the tap, so that a quick reply is not missed.
  const saved = page.waitForResponse((response) => isEndpoint(path, new URL(response.url())));
  await button(page, /^(保存|确定|提交审批)$/).click();
  // A refused save would leave the record unchanged too, and the comparison below would prove
  // nothing.
  expect(await (await saved).json()).toMatchObject({ ok: true });
  expect(stored()).toEqual(before);
});
