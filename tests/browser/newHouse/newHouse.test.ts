/*
 * Drives the new-house pages of the app in a browser and compares them with the back office's
 * stores, which the tests read and change directly. A test takes a record from a store, visits a
 * page under a role, taps through by the texts on screen, and then checks the page, the request
 * sent or the stored record. Names and ids in the checks mostly come from the chosen record, so
 * they follow the data. Some tests alter a report behind an open page to see how it copes.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { addCust } from '../../../backoffice/world/cust/custs';
import { projectRankOf } from '../../../backoffice/world/house/ranks';
import { distributors } from '../../../backoffice/world/newHouse/distributors';
import { newHouses } from '../../../backoffice/world/newHouse/newHouses';
import { reports } from '../../../backoffice/world/newHouse/reports';
import { stages } from '../../../backoffice/world/newHouse/stages';
import { staff } from '../../../backoffice/world/staff/staff';
import { topPage } from '../app';
import { fail, refuse } from '../faults';
import { fillReport, pickVisitTime } from '../forms';
import { askedText } from '../phone';
import { buttonWith, reaches, sees } from '../taps';
import { useApp } from '../useApp';

const app = useApp();

/**
 * The exact match keeps a short label such as 确认 from hitting a longer sentence that contains it.
 * Of several visible matches, the last in the document wins.
 */
const tap = (page: Page, text: string) => page.getByText(text, { exact: true }).filter({ visible: true }).last().click();

/**
 * The data must hold a project on sale that is ranked for staff member 3; the first test needs its
 * ranking button.
 */
const rankedProject = () => newHouses.first((project) => project.status === '在售' && !!projectRankOf(staff.get(3)!, project))!;
const pageOf = ({ houseId }: { houseId: number }) => `/pages/newHouseDetails/index?houseId=${houseId}`;
/**
 * Both kinds of buyer share name and telephone number. With another maintainer than 3 the customer
 * becomes 公客, so the two differ just in whose they are.
 */
const newBuyer = (maintainer = 3) =>
  addCust(staff.get(maintainer)!, {
    custName: '欧阳女士',
    bizType: 'buy',
    openType: maintainer === 3 ? '私客' : '公客',
    contacts: [{ id: 1, custName: '欧阳女士', tel: '13912340000' }],
  });
/**
 * Looked up afresh at each call, so a report that an earlier test has decided no longer matches.
 */
const waiting = () => reports.first(({ status, reportUserId }) => status === stages.报备审核中 && reportUserId === 3)!;

it('shows a project after a failed load, and leads to its ranking and to every way of sharing it', async () => {
  const project = rankedProject();
  const page = await app.visit({
    as: 'broker',
    address: pageOf(project),
    before: (page) => fail(page, '/houseNew/get-house-new-detail.json', 1),
  });
  await buttonWith(page, /重试|重新/).click();
  await sees(topPage(page), project.developer);

  await buttonWith(page, /入选榜单/).click();
  await reaches(page, 'rankList');
  await sees(topPage(page), project.section);
  await buttonWith(page, '返回').click();

  // A row holds the label in the share sheet, a part of the route it opens, and a text that proves
  // the page has rendered. The round ends back on the project, where the next one starts.
  for (const [way, route, text] of [
    ['朋友圈', 'timelineText', '立即分享朋友圈'],
    ['房源海报', 'posterList', '选择模板'],
    ['九宫格', 'timelineDetail', '保存并分享朋友圈'],
  ] as const) {
    await buttonWith(page, '分享获客').click();
    await tap(page, way);
    await reaches(page, route);
    await sees(topPage(page), text);
    expect(page.url()).toContain('bizType=new');
    await buttonWith(page, '返回').click();
  }

  await buttonWith(page, '分享获客').click();
  await page.getByRole('button', { name: '微信好友' }).first().click();
  await expect.poll(() => askedText(page)).toMatch(new RegExp(`houseId=${project.houseId}.*bizType=new`));

  await buttonWith(page, '分享获客').click();
  await tap(page, '加入房源清单');
  // The wait starts before the tap, or a quick request could pass unnoticed.
  const [added] = await Promise.all([
    page.waitForRequest(/houseBatchShare\/save/),
    page
      .getByText(/套房源/)
      .first()
      .click(),
  ]);
  // This request names the kind by number and the ids as strings, unlike the addresses above.
  expect(added.postDataJSON()).toMatchObject({ bizType: 1, houseIds: [String(project.houseId)] });

  await buttonWith(page, '分享获客').click();
  await page.getByRole('button', { name: '微信好友' }).last().click();
  await reaches(page, 'webview/wv');
});

it('hides a project that was shielded on an iPhone until the shield is lifted', async () => {
  // The report is the way in because its button still leads to the project once that is shielded.
  const { reportId, houseId } = waiting();
  const project = newHouses.get(houseId)!;
  const page = await app.visit({ as: 'broker', address: `/pages/newHouseReport/reportDetail?reportId=${reportId}` });
  await sees(page, project.section);
  await page.evaluate(() => window.device!.set('platform', 'ios'));
  await buttonWith(page, project.section).click();
  await buttonWith(page, '更多').click();
  await tap(page, '屏蔽');
  await sees(page, '确定要屏蔽本新房吗?');
  await page.getByRole('button', { name: /^确[定认]$/ }).click();

  await buttonWith(page, project.section).click();
  await buttonWith(page, '解除屏蔽').click();
  await sees(topPage(page), project.developer);
});

it('reports a customer from a project; the entries outlast a refusal', async () => {
  const { custId } = newBuyer();
  // Only their own broker may report them, so the picker doesn't offer them.
  newBuyer(2);
  const project = rankedProject();
  const page = await app.visit({ as: 'broker', address: pageOf(project) });
  await buttonWith(page, '报备客户').click();
  await buttonWith(page, '提交报备').click();
  await sees(page, '请选择客户');

  await fillReport(page, '欧阳女');
  // One refusal: the second submission passes without the form being filled in again, which proves
  // that the entries were kept.
  await refuse(page, '/houseNewReport/add.json', '楼盘暂停报备', 1);
  await buttonWith(page, '提交报备').click();
  await sees(page, '楼盘暂停报备');
  await buttonWith(page, '提交报备').click();
  await reaches(page, 'newHouseDetails');
  // An array pattern also fixes the length, so the refused attempt must have left no report
  // behind.
  expect(reports.find((report) => report.custId === custId)).toMatchObject([{ houseId: project.houseId, sex: 2, visitNum: 3 }]);
});

it('reports a customer from their page, whose log then tells of it', async () => {
  const { section } = rankedProject();
  const page = await app.visit({ as: 'broker', address: `/pages/custDetails/index?custId=${newBuyer().custId}` });
  await buttonWith(page, '更多').click();
  await tap(page, '发报备');
  await topPage(page).getByLabel('楼盘').click();
  await topPage(page).getByPlaceholder('小区').fill(section);
  await topPage(page).getByText(section).last().click();
  // The service has the same words for a missing time, so here it refuses with others.
  const accept = await refuse(page, '/houseNewReport/add.json', '楼盘暂停报备');
  await buttonWith(page, '提交报备').click();
  await sees(page, '请选择预计到访时间');
  // The refusal holds until it is lifted here; the next submission is meant to get through.
  await accept();
  await pickVisitTime(page);
  await buttonWith(page, '提交报备').click();
  await reaches(page, 'custDetails');
  await sees(topPage(page), '报备审核中');
  await sees(topPage(page), '电话：13912340000');
});

it('lets a manager refuse a waiting report with a reason, which the list and the reporter then see', async () => {
  const { reportId, custName } = waiting();
  const address = `/pages/newHouseReport/reportDetail?type=2&reportId=${reportId}`;
  const reporter = await app.visit({ as: 'broker', address });
  await sees(reporter, '报备审核中');
  // The count does not wait, so the check above must come first: a page still empty would have no
  // such button either.
  expect(await buttonWith(reporter, '通过').count()).toBe(0);

  const page = await app.visit({ as: 'manager', address: '/pages/newHouseReport/reportList' });
  await topPage(page).getByRole('tab', { name: '报备管理' }).click();
  await buttonWith(page, new RegExp(`${custName}.*报备审核中`)).click();
  await buttonWith(page, '拒绝').click();
  await page.getByPlaceholder('请输入拒绝原因').fill('客户已自行到访');
  await tap(page, '确认');
  await sees(topPage(page), '报备失败');
  await buttonWith(page, '返回').click();
  await buttonWith(page, new RegExp(`${custName}.*报备失败`)).waitFor();

  await reporter.reload();
  await sees(reporter, '客户已自行到访');
});

it('shows a manager what a quicker colleague has decided', async () => {
  const { reportId } = waiting();
  const page = await app.visit({ as: 'manager', address: `/pages/newHouseReport/reportDetail?type=2&reportId=${reportId}` });
  await buttonWith(page, '通过').click();
  // The colleague decides while the confirmation is already open, so the page still takes the
  // report for a waiting one.
  reports.update(reportId, { status: stages.报备失败 });
  await page.getByRole('button', { name: /^确[定认]$/ }).click();
  await sees(page, '该报备已被处理');
  await sees(topPage(page), '报备失败');
});

it("keeps a manager's verdict on the report from counting for the visit that follows", async () => {
  const { reportId } = waiting();
  const address = `/pages/newHouseReport/reportDetail?type=2&reportId=${reportId}`;
  // The clock has to be replaced before the app's scripts set their timers.
  const page = await app.visit({ as: 'manager', address, before: (page) => page.clock.install() });
  await buttonWith(page, '拒绝').click();
  await page.getByPlaceholder('请输入拒绝原因').fill('客户已自行到访');
  // The new stage also awaits a decision, so a late verdict on the old one could be mistaken for
  // it.
  reports.update(reportId, { status: stages.到访审核中 });
  // Six minutes pass and the app comes back to the front: the page shows the newer stage while the
  // dialog with the old verdict stays open.
  await page.clock.fastForward('06:00');
  await page.evaluate(() => window.device!.emit('shown'));
  await sees(topPage(page), '到访审核中');
  await tap(page, '确认');
  await sees(page, '该报备已被处理');
  expect(reports.get(reportId)!.status).toBe(stages.到访审核中);
});

it('dials a distribution company', async () => {
  const { tel } = distributors.all()[1]!;
  const page = await app.visit({ as: 'admin', address: '/pages/distribution/index/index' });
  await buttonWith(page, tel).click();
  await expect.poll(() => askedText(page)).toContain(tel);
});
