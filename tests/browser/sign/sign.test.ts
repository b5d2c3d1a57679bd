/*
 * Takes electronic contracts through their life in the browser: drafting from a template, signing,
 * archiving, approval, preview, revoking, searching and deleting. The tests act as the broker with
 * id 3 and pick a record by its status, then compare the page with the record in the back office's
 * world. What customers do is played on the back office's side. Local helpers keep taps and checks
 * away from sheets that are covered or still sliding out.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import signPlays from '../../../backoffice/desk/sign';
import { pictureAt } from '../../../backoffice/frame/pictures';
import { play } from '../../../backoffice/frame/plays';
import { contracts } from '../../../backoffice/world/contract/contracts';
import { contentOf } from '../../../backoffice/world/sign/content';
import { signs, statusOf } from '../../../backoffice/world/sign/signs';
import { topPage } from '../app';
import { delay, fail, refuse } from '../faults';
import { identify } from '../forms';
import { useApp } from '../useApp';

const app = useApp();

/**
 * The first record of the broker in this status at the time of the call. Tests hold on to the
 * result, since the same call may find another record, or none, once the status has moved on.
 */
const own = (status: number) => signs.first((sign) => sign.createUserId === 3 && statusOf(sign) === status)!;
const visit = (name: string, { signId }: { signId: number }) =>
  app.visit({ as: 'broker', address: `/pages/sign/${name}/${name}?signId=${signId}` });

/**
 * Closing sheets stay in the document during their animation, so buttons in them, and those under
 * a cover, are left out.
 */
const reachable = (page: Page) => page.locator(':is(button, [role=button]):not(.covered *, .f-sheet-leave-active *):visible');
/**
 * Taps one text after another, taking the last match each time. A plain string matches any part of
 * a button's text, so a short word such as 确认 is given as /^确认$/ to keep it from matching 确认撤销.
 */
async function tap(page: Page, ...texts: (string | RegExp)[]) {
  for (const hasText of texts) await reachable(page).filter({ hasText }).last().click();
}
const sees = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true }).last().waitFor();
const sheet = (page: Page) => page.locator('.f-sheet:not(.f-sheet-leave-active)').getByRole('dialog');
/** The blank in the sentence with these words. */
const blank = (page: Page, words: string) => topPage(page).locator('.block', { hasText: words }).getByRole('button').first();
/**
 * Waits until the phone has at least one call to the service, then gives the arguments of the
 * latest.
 */
const lastCall = (page: Page, name: string) =>
  page
    .waitForFunction((wanted) => window.device!.calls.findLast(({ service }) => service === wanted)?.args, name)
    .then((found) => found.jsonValue());

it('takes a lease from its template through signing into a contract', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/sign/index' });
  await tap(page, '添加合同', '选择租赁模板');
  await sheet(page).getByRole('option', { name: '房屋租赁合同' }).click();
  await tap(page, /^确认$/);

  // Only 17 of the 18 characters are given, so the number is refused. The X tapped on the keypad
  // below completes it to 33010019700101001X, which the contract holds at the end.
  await identify(page, '出租产权人', '周海', '33010019700101001');
  await sees(page, '身份证信息有误，请确认');
  await tap(page, '好的');
  await sheet(page).locator('.van-key').getByText('X').tap();
  await tap(page, '确定');
  // The older 15-digit form of the number, which goes through without a complaint.
  await identify(page, '承租产权人', '吴晴', '330100950202002');
  await tap(page, '产权地址');
  await page.getByPlaceholder('请输入', { exact: true }).fill('云栖街8号');
  // The price is keyed digit by digit: 4, 5, 0, 0 makes the 4500.00 seen next.
  await tap(page, '确定', '成交金额', /^4$/, /^5$/, /^0$/, /^0$/, '确定', '起租日期', /^确认$/, '截止日期', /^确认$/);
  await sees(page, '人民币 肆仟伍佰元整（￥4500.00）');
  await blank(page, '家具家电有').click();
  await page.getByLabel('增加空调').click();
  await tap(page, /^确认$/);
  await blank(page, '乙方承担的费用').click();
  // Cancelling must drop 水电费. The blank is opened again for 网络费, which the signed text then has to
  // show alone between its spaces.
  await tap(page, '水电费', '取消');
  await blank(page, '乙方承担的费用').click();
  await tap(page, '网络费', /^确认$/, '发起签约', '发送签署短信给客户');

  // Sending without phone numbers is refused first.
  await sees(page, '手机号有误');
  await page.getByLabel('周海的手机号').fill('13912345678');
  await page.getByLabel('吴晴的手机号').fill('13887654321');
  await tap(page, '发送签署短信给客户');
  await sees(page, '撤销合同');
  const sign = signs.all().at(-1)!;
  await topPage(page).getByLabel('返回').click();
  await sees(page, sign.createTime);
  // Each signer has to sign before the contract can be archived.
  for (const { id } of sign.signers) await play(signPlays.signerSigns, { signerId: id });

  const record = await visit('contractDetail', sign);
  await tap(record, '更多', '预览');
  // The recorded arguments may be a list or a single value; flat makes the first one the address
  // in both cases.
  const [address] = [await lastCall(record, 'browser')].flat();
  const signed = await (await fetch(String(address))).text();
  for (const words of ['<em>周海</em>', '肆仟伍佰元整', '空调1台', '&ensp;网络费&ensp;']) expect(signed).toContain(words);

  await tap(record, '更多', '签约归档');
  await record.waitForURL(/contractEdit/);
  await topPage(record).getByText('陆一鸣').first().waitFor();
  await tap(record, /^保存$/);
  await record.waitForURL(/contractDetails/);
  expect(contracts.all().at(-1)).toMatchObject({
    signId: sign.signId,
    type: 'rent',
    address: '云栖街8号',
    contractPrice: 4500,
    ownerList: [{ name: '周海', certNo: '33010019700101001X', tel: '13912345678' }],
    custList: [{ name: '吴晴', tel: '13887654321' }],
  });
});

it('checks the sums of a sale, and starts its approval', async () => {
  // The same object is read again at the end, where its status has gone from 4 to 2.
  const sign = own(4);
  const page = await visit('signDetail', sign);
  await blank(page, '该房屋的成交价格').click();
  // Deleting the last digit shrinks the price to about a tenth, below down payment and loan
  // together. The 9 typed later restores its length, which is why the saved number ends in 9.
  await sheet(page).getByLabel('删除').click();
  await tap(page, '确定', '保存合同');
  await sees(page, '首付款加贷款金额不能大于成交金额');
  await tap(page, '好的');
  await blank(page, '该房屋的成交价格').click();
  await tap(page, /^9$/, '确定', '卖方共有人');
  // The wait starts before the tap, or the file chooser could open unnoticed.
  const choosing = page.waitForEvent('filechooser');
  await tap(page, '快速拍照识别');
  await (await choosing).setFiles({ name: 'card.png', mimeType: 'image/png', buffer: await pictureAt('/photo/bare/1.jpg') });
  await sees(page, '33010019880612001X');
  await tap(page, '确定', '发起签约', /^发起审批$/);
  await page.waitForURL(/approvalDetails/);
  await tap(page, '预览');
  await sees(page, '合同预览');
  await topPage(page).getByText('林嘉树').waitFor();
  expect(statusOf(sign)).toBe(2);
  expect(contentOf(sign).amountArr?.[0]?.value?.number).toMatch(/9$/);
});

it('shares only the preview that was just made, and tells why a save is refused', async () => {
  const page = await visit('signDetail', own(1));
  await tap(page, '生成预览', '发送预览');
  expect(JSON.stringify(await lastCall(page, 'share'))).toContain('/api/preview.html?id=');
  await page.getByLabel('关闭').click();
  await fail(page, '/sign/get-remote-pdf-gen-url.json');
  await tap(page, '生成预览');
  await sees(page, '预览生成失败');
  // The preview made earlier must not be offered for sharing after this one failed.
  expect(await sheet(page).getByText('发送预览').count()).toBe(0);
  await sheet(page).getByLabel('关闭').click();

  await refuse(page, '/sign/save.json', '模板已停用');
  await tap(page, '保存合同');
  await sees(page, '模板已停用');
});

it('revokes once, and makes the contract again as a new record', async () => {
  const [sign, before] = [own(6), signs.all().length];
  const page = await visit('sendContract', sign);
  await tap(page, '撤销合同');
  await page.getByPlaceholder('请填写撤销原因').fill('租金有变');
  // Holds back the record's answer, so the button for revoking has to vanish without waiting for
  // it.
  const release = await delay(page, '/sign/init-for-esign.json');
  await tap(page, '确认撤销');
  await sees(page, '撤销成功！');
  expect(await page.getByText('撤销合同').count()).toBe(0);
  release();
  await tap(page, '重新制作合同', '保存合同');
  await expect.poll(() => signs.all().length).toBe(before + 1);
  // The new draft keeps house and customer, while the old record stays revoked with its reason.
  expect(signs.all().at(-1)).toMatchObject({ stage: 'draft', houseId: sign.houseId, custId: sign.custId });
  expect(sign).toMatchObject({ stage: 'revoked', reason: '租金有变' });
});

it('filters and searches the list, which loses a deleted record', async () => {
  const sign = own(1);
  const page = await app.visit({ as: 'broker', address: '/pages/sign/index' });
  await page.getByRole('menuitem', { name: '状态' }).click();
  await page.getByRole('option', { name: '无电签' }).click();
  await page.locator('.search-band').click();
  await topPage(page).getByPlaceholder('合同名称·签约人姓名').fill('租赁');
  await tap(page, '在合同名称中搜索');
  await page.waitForURL(/sign\/index/);
  // Polled, because the filter and the search reach the list only after the route has changed.
  await expect.poll(() => topPage(page).locator('.list-row:visible').count(), { timeout: 20_000 }).toBe(1);
  await tap(page, sign.createTime, '更多', '删除', '确认删除');
  await sees(page, '暂无合同');
});
