/*
 * Tries three of the broker's tools in the browser: the loan calculator, the reminder list and the
 * company documents. Each test reaches a result by tapping, and also a case where something is
 * refused, deleted or no longer there. Reminders and documents are changed directly in the back
 * office's world, before the visit or while the page is open.
 */
import { expect, it } from 'vitest';
import { staff } from '../../../backoffice/world/staff/staff';
import { documents } from '../../../backoffice/world/workbench/documents';
import { remind } from '../../../backoffice/world/workbench/tips';
import { refuse } from '../faults';
import { buttonWith, sees } from '../taps';
import { useApp } from '../useApp';

const app = useApp();

it('makes a poster of a loan, none of a refusal, and keeps the rate', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/calculator/index' });
  await page.getByLabel('贷款总额').fill('100');
  await page.getByLabel('贷款利率').fill('150');
  // A rate above 100 is cut to 100 as it is typed.
  expect(await page.getByLabel('贷款利率').inputValue()).toBe('100');
  await page.getByLabel('贷款利率').fill('4.9');
  // Only the first calculation is refused, so the same button succeeds on the next tap.
  await refuse(page, '/portal/cal-loan.json', '暂时无法计算', 1);
  await buttonWith(page, '开始计算').click();
  await sees(page, '暂时无法计算');

  await buttonWith(page, '开始计算').click();
  // Matches 1,000,000 over 360 months at 4.9% a year in equal instalments.
  await sees(page, '5307.27');
  await buttonWith(page, '保存图片').click();
  await sees(page, '保存成功');
  await buttonWith(page, '关闭').click();
  await buttonWith(page, /还款方式/).click();
  await page.getByRole('option', { name: '等额本金' }).click();
  await buttonWith(page, '开始计算').click();
  // The first month with equal principal: 1,000,000 / 360 = 2777.78, plus interest of 1,000,000 ×
  // 0.049 / 12 = 4083.33, makes 6861.11.
  await sees(page, '6861.11');
  await buttonWith(page, '关闭').click();
  await page.locator('#calculatorPoster').waitFor({ state: 'detached' });
  await page.reload();
  expect(await page.getByLabel('贷款利率').inputValue()).toBe('4.9');
});

it('deletes a reminder without opening its listing', async () => {
  // Two reminders, so that the one left over shows that only the chosen row went.
  for (const content of ['记得拍照', '记得还钥匙'])
    remind(staff.get(2)!, [3], { content, tipTime: '2099-01-01 09:00', bizType: '房源', bizId: 1 }, 514);
  const page = await app.visit({ as: 'broker', address: '/pages/mytip/index' });
  await sees(page, '记得还钥匙');
  await page.locator('.list-row', { hasText: '记得还钥匙' }).getByText('删除').click();
  await page.getByRole('button', { name: '确定' }).click();
  await page.getByText('记得还钥匙').waitFor({ state: 'detached' });
  // The list's title still being there shows that the tap on 删除 did not also open the row's
  // listing.
  await sees(page, '我的提醒');
  await sees(page, '记得拍照');
});

it('shows a document with its attachments, and says when one is gone', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/document/documentList/index' });
  await buttonWith(page, /二手房签约流程/).click();
  await sees(page, '签约材料清单.csv');
  // Removed while the list is already loaded, so its row can still be tapped after going back.
  documents.remove(1);
  await buttonWith(page, '返回').click();
  await buttonWith(page, /经纪人作业规范/).click();
  await sees(page, '企业文档已被删除');
});
