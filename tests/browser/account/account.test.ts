/*
 * Drives the app in a browser through registration, login by code or password, logout and the face
 * check. Each test starts on the login page and moves on by what is visible there. The records of
 * the simulated back office are imported too, so a test can look up what was really saved. Faults
 * are set for single addresses of the service, and have to be in place before the step that calls
 * them.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { configOf } from '../../../backoffice/world/corp/configs';
import { corps } from '../../../backoffice/world/corp/corps';
import { topPage } from '../app';
import { answerWith, fail, refuse } from '../faults';
import { button, reaches } from '../taps';
import { useApp } from '../useApp';

const app = useApp();

/** Without a session every address ends on the login page. */
async function visitLogin() {
  const page = await app.visit();
  await page.waitForURL(/login\/index/);
  return page;
}

/**
 * The number is filled in before the switch to the password form and is expected to be carried
 * over. Consent has to be ticked before the last tap; otherwise a dialog asks for it, as in the
 * registration below.
 */
async function enterByPassword(page: Page, tel: string, password = 'kestrum123') {
  await page.getByLabel('手机号').fill(tel);
  await button(page, '账号密码登录').click();
  await page.getByLabel('密码').fill(password);
  await page.getByText('您已同意').click();
  await button(page, '登录').click();
}

it('a company is registered, led through its first settings and used', async () => {
  const page = await visitLogin();
  await page.getByLabel('手机号').fill('13900000001');
  await button(page, '获取验证码').click();
  await page.getByText('验证码已发送').waitFor();
  await page.getByLabel('验证码').fill('123456');
  await button(page, '登录/注册').click();
  // Consent was not ticked beforehand, so the login goes on only after this dialog.
  await page.getByRole('button', { name: '同意并继续' }).click();

  await topPage(page).getByLabel('公司简称').fill('澄屿房产');
  await topPage(page).getByLabel('管理员姓名').fill('林海');
  await topPage(page).getByLabel('登录密码').fill('shanhai2026');
  await button(page, '提交').click();
  // The company is renamed after it was first submitted; from here on only the second name may
  // appear, and the lookup at the end relies on it.
  await page.getByText('修改企业简称').click();
  await topPage(page).getByLabel('公司简称').fill('山海房产');
  await button(page, '提交').click();

  await button(page, '立即设置').waitFor();
  // Leaving the first settings must not lose them: the same button has to lead into them again.
  await page.goBack();
  await button(page, '立即设置').click();
  await topPage(page).getByRole('checkbox', { name: '抢盘' }).click();
  // Each tap must bring up the next heading before the following tap, so a skipped or repeated
  // step fails here.
  for (const heading of ['新增房源判重标准', '房源查看规则设置', '邀请人员']) {
    await button(page, '继续').click();
    await topPage(page).getByRole('heading', { name: heading }).waitFor();
  }
  await button(page, '继续').click();
  await page.getByText('开始使用Ostvale').waitFor();
  await button(page, '继续').click();

  await page.waitForURL(/workbench/);
  await topPage(page).getByText('山海房产').first().waitFor();
  const { corpId } = corps.first(({ corpName }) => corpName === '山海房产')!;
  // Reads the saved setting instead of the screen. The tap on the checkbox switched it off, hence
  // "否".
  expect(configOf(corpId, '是否启用抢盘')).toBe('否');
});

it('a wrong code keeps what was typed, and one of two companies is chosen', async () => {
  const page = await visitLogin();
  await page.getByText('您已同意').click();
  await page.getByLabel('手机号').fill('13800000004');
  await button(page, '获取验证码').click();
  await page.getByText('验证码已发送').waitFor();
  await page.getByLabel('验证码').fill('000000');
  await button(page, '登录/注册').click();
  await page.getByText('验证码错误或已过期').waitFor();
  // Only the code has to be typed again after the failure; number and consent stand.
  expect(await page.getByLabel('手机号').inputValue()).toBe('13800000004');

  await page.getByLabel('验证码').fill('123456');
  await button(page, '登录/注册').click();
  await page.getByPlaceholder('搜索公司').fill('禾');
  // An array with one entry also proves that the other company has been filtered out.
  expect(await page.getByRole('listitem').allInnerTexts()).toEqual([expect.stringContaining('禾渡置业')]);
  await page.getByText('禾渡置业').click();
  await page.waitForURL(/workbench/);
  await topPage(page).getByText('禾渡置业').first().waitFor();
});

it('an account of another phone stays locked', async () => {
  const page = await visitLogin();
  await enterByPassword(page, '13800000006');
  await page.getByText('检测到你正在使用新的手机设备登录系统').waitFor();
  await page.getByRole('button', { name: '我知道了' }).click();
  await page.waitForURL(/login\/index/);
  // Unlike after a wrong code, the form starts empty again.
  expect(await page.getByLabel('手机号').inputValue()).toBe('');
});

it('nothing of a user is left for the next one on the same phone', async () => {
  const page = await visitLogin();
  await enterByPassword(page, '13800000001');
  // Proves that the first user's name does appear here, without which its absence later would mean
  // nothing.
  await topPage(page).getByText('沈知远').first().waitFor();
  await page.goto(`${app.url}/#/pages/setting/index`);
  await button(page, '退出登录').click();
  await page.getByRole('button', { name: '确认' }).click();
  await page.waitForURL(/login\/index/);

  await enterByPassword(page, '13800000003');
  // `count` does not wait, so the second user's name must be on the page before the first one's is
  // counted.
  await topPage(page).getByText('陆一鸣').first().waitFor();
  expect(await page.getByText('沈知远').count()).toBe(0);
  await page.goto(`${app.url}/#/pages/setting/index`);
  // This button shows that the settings have been drawn; before that, a count of 0 would prove
  // nothing.
  await button(page, '退出登录').waitFor();
  expect(await page.getByText('注销企业').count()).toBe(0);
});

it('a face check is repeated until the service has taken a pass, and who fails it is out, with or without an answer', async () => {
  const page = await visitLogin();
  const answer = (name: string) => page.frameLocator('iframe').getByRole('button', { name }).click();
  // Set before the login, because the face check asks for its address as soon as its page opens.
  const endOutage = await fail(page, '/face/print/detection');
  await enterByPassword(page, '13800000007');
  await reaches(page, 'facePrint');
  await button(page, '重新加载').waitFor();
  await endOutage();
  await button(page, '重新加载').click();
  const address = await page.locator('iframe').getAttribute('src');
  const verifyToken = new URL(address!).searchParams.get('token');
  // The reply repeats the token of the frame that is already open, so both belong to the same
  // check.
  await answerWith(page, '/faceprint/get-init-data.json', { ok: true, code: 1, data: { interval: 60, verifyToken } });
  // Refuses one report: the first pass is turned down and the second one is accepted.
  await refuse(page, '/faceprint/accomplish.json', '请重新验证', 1);
  await answer('验证通过');
  await page.getByText('请重新验证').waitFor();
  await answer('验证通过');
  await reaches(page, 'workbench/index');

  // Without the time of the last check, the reload makes a new one due.
  await page.evaluate(() => localStorage.removeItem('last_run_face_print_time'));
  await page.reload();
  await reaches(page, 'facePrint');
  // Logging out must work on the phone even if the service does not answer.
  await fail(page, '/logout.json');
  await answer('验证失败');
  await reaches(page, 'login/index');
  // The added query makes the browser load the app afresh, where a new hash alone would keep it
  // running. So the session must be gone from storage as well as from memory.
  await page.goto(`${app.url}/?again#/pages/custList/index`);
  await reaches(page, 'login/index');
});
