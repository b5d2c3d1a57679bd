/*
 * Drives the app in a browser as a broker through four flows: a batch list that loads while
 * scrolling, the password form, the colleague picker, and the messages for a bad address or a
 * failing service. Each test opens its own page through the shared `app` and then waits for
 * visible text or a new URL before going on. Expectations lean on the data that the service holds
 * at the start, such as the 23 listings of batch 1.
 */
import { expect, it } from 'vitest';
import { topPage } from '../app';
import { useApp } from '../useApp';

const app = useApp();

it('lists transferred listings page by page and opens one with its own business type', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/houseBatch/index?contentId=1' });
  const cards = topPage(page).locator('.row.pressable');
  // Neighbouring scroll positions show partly the same rows, so their texts go into a set and
  // count once.
  const seen = new Set<string>();
  const end = topPage(page).getByText('已经到底了');
  await cards.first().waitFor();
  // The document contains only the rows near the screen.
  while (!(await end.isVisible())) {
    for (const text of await cards.allInnerTexts()) seen.add(text);
    await cards.last().scrollIntoViewIfNeeded();
  }
  // The end mark can become visible through the very scroll that drew the last rows, and the loop
  // then stops before reading them.
  for (const text of await cards.allInnerTexts()) seen.add(text);
  expect(seen.size).toBe(23);

  await cards.last().click();
  await page.waitForURL(/houseDetails\/index\?houseType=.+&bizType=(sell|rent)&houseId=\d+/);
  await page.goBack();
  await page.waitForURL(/houseBatch/);
  await end.waitFor();
});

it('keeps the entries of a refused password change and takes the corrected one', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/updatePwd/index' });
  const field = (label: string) => page.getByLabel(label, { exact: true });
  const save = page.getByRole('button', { name: '确认修改' });
  expect(await save.isDisabled()).toBe(true);
  await page.getByRole('button', { name: '获取验证码' }).click();
  await page.getByText('验证码已发送').waitFor();
  // Three saves follow: the first stops at the length of the password, the second at this wrong
  // code, and the third goes through with 123456.
  await field('验证码').fill('000000');
  await field('密码').fill('12345');
  await field('确认密码').fill('12345');
  await save.click();
  await page.getByText('密码不能少于6位').waitFor();
  await field('密码').fill('kestrum-new');
  await field('确认密码').fill('kestrum-new');
  await save.click();
  // The form has a field labelled 验证码 as well, so the search is limited to the status message.
  await page.getByRole('status').getByText('验证码').waitFor();
  expect(await field('密码').inputValue()).toBe('kestrum-new');
  await field('验证码').fill('123456');
  await save.click();
  await page.getByText('修改成功').waitFor();
  await page.waitForURL(/workbench/);
});

it('finds a colleague as the name is typed', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/houseDetails/searchAgentMulti/index?max=1' });
  await page.getByPlaceholder('搜索全公司人员').fill('沈');
  await topPage(page).getByText('沈知远').click();
  await topPage(page).getByRole('button', { name: '移除沈知远' }).waitFor();
  // With `max=1` one choice is already the limit, so a second name must bring the message.
  await page.getByPlaceholder('搜索全公司人员').fill('顾');
  await topPage(page).getByText('顾念慈').click();
  await page.getByText('最多选择1个').waitFor();
});

it('answers an unknown address and a silent service with a clear word', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/updatePwd/index' });
  await page.getByText('修改密码').waitFor();
  await page.goto(`${app.url}/#/pages/nowhere/index`);
  await page.getByText('页面不存在').waitFor();
  await page.route('**/api/house/page-for-batch-transfer-message.json', (route) => route.abort());
  await page.goto(`${app.url}/#/pages/houseBatch/index?contentId=1`);
  await page.getByText('加载失败').first().waitFor();
});
