/*
 * Follows a lead from the manager, who assigns it, to the broker, who finds it as a customer and
 * shares a poster of a matching listing. The two work on separate phones, and the lead's nickname
 * ties their halves together.
 */
import { expect, it } from 'vitest';
import { topPage } from '../app';
import { button, buttonWith, field, houseCards, reaches, sees, tapButton, tapThrough } from '../taps';
import { useApp } from '../useApp';
import { followMessage, toTab } from './taps';

const app = useApp();

it('assigns a lead of the portal, who becomes a customer and is sent a poster', { timeout: 180_000 }, async () => {
  const manager = await app.visit({ as: 'manager' });
  await toTab(manager, '客源');
  await manager.getByRole('tab', { name: '线索' }).click();
  // The `s` flag lets the dots run across the lines of a card. The parts must come in this order,
  // with a number of 11 digits that starts with 1.
  await topPage(manager)
    .locator('.lead', { hasText: /未录客源.*官网.*1\d{10}.*公共线索/s })
    .first()
    .click();
  await reaches(manager, 'portalUserDetail');
  // Read before the assignment, because the broker's message and the customer's heading are found
  // by this name.
  const nickName = await topPage(manager).getByRole('heading', { level: 1 }).innerText();
  await button(manager, '分配线索').click();
  await sees(topPage(manager), 'A类');
  await buttonWith(manager, '转移至').click();
  await reaches(manager, 'searchAgent');
  await topPage(manager).getByRole('textbox').fill('陆一鸣');
  await tapThrough(manager, '陆一鸣');
  await button(manager, '确定').click();
  await tapButton(manager, '确认');
  await button(manager, '查看客源').waitFor();

  const broker = await app.visit({ as: 'broker' });
  await followMessage(broker, '客源消息', `线索「${nickName}」已分配给你`);
  await button(broker, '查看客源').click();
  await sees(topPage(broker), '由线索自动创建了客源');
  await topPage(broker).getByRole('heading', { name: nickName }).waitFor();

  await button(broker, '更多').click();
  await tapThrough(broker, '匹配房源');
  await houseCards(broker).first().click();
  await tapThrough(broker, '分享获客', '房源海报');
  await field(broker, '无图模板1').click();
  await sees(broker.locator('#housePoster'), '陆一鸣');
  await button(broker, '分享好友').click();
  const shares = () => broker.evaluate(() => window.device!.calls.filter(({ service }) => service === 'share'));
  // The list must hold exactly one share, so a second one would fail too.
  await expect
    .poll(shares, { timeout: 60_000 })
    .toMatchObject([{ args: { scene: 'WXSceneSession', imageUrl: expect.stringContaining('poster.png') } }]);
});
