/*
 * Follows the ways through the app instead of a list of pages: it taps the entries of the main
 * menus, opens the addresses that pushes lead to, and searches the sources for routes without a
 * file. The first two run on a watched phone and gather troubles under a label, so that one bad
 * entry does not hide the rest. The last reads files only and needs the project root as working
 * directory.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { orderAction, pushAction } from '../../../src/services/message/messageCatalog';
import type { Role } from '../app';
import { useApp } from '../useApp';
import { demoRecords } from './records';
import { unbuilt } from './routes';
import { watchedPhone } from './watch';

const app = useApp();

/** Who has the fewest rights, and who has every tile. */
const roles: Role[] = ['broker', 'admin'];

/** A page, the taps that bring up a menu on it, and the menu's entries. */
const menus: [address: string, steps: string[], entries: string][] = [
  ['workbench/index', [], '.tile'],
  ['workbench/index', ['更多'], '.folded .tile'],
  // The day's statistics open only for those who may see them.
  ['workbench/index', [], '.cards .box:not([aria-label=本日统计])'],
  ['gainList/index', [], '.board button'],
  ['houseList/index', [], '.tools button'],
  // The tab opens with its last view, so the address names one.
  ['custList/index?bizType=buy', [], '.tools button'],
  ['setting/index', [], '.settings button'],
  ['message/index', [], '.sessions .when'],
];

/** What a tap can change: the page, its popups and toasts, and what the phone was asked for. */
const state = () =>
  JSON.stringify([
    location.hash,
    [...document.querySelectorAll('[role=dialog], .notice-layer')].map((layer) => layer.checkVisibility() && layer.textContent),
    window.device!.calls.length,
  ]);

test.for(roles)('every tile, tool, setting and session of %s leads somewhere', { timeout: 480_000 }, async (role) => {
  const phone = await watchedPhone(app, role);
  const troubles: string[] = [];
  for (const [address, steps, selector] of menus) {
    const entries = phone.page.locator(selector).filter({ visible: true });
    async function showMenu() {
      await phone.open(address);
      for (const step of steps) await phone.take(step);
    }
    await showMenu();
    const labels = await entries.allInnerTexts();
    // A selector that matches nothing would leave the loop empty and the test green, so at least
    // three entries are required.
    expect(labels.length, `${selector} of ${address}`).toBeGreaterThan(2);
    for (const [position, label] of labels.entries()) {
      const found = await phone.troublesOf(`${address} ${label}`, async () => {
        // The first entry uses the menu that is already open. Later ones open it afresh, because
        // the tap before may have left the page. The locator is evaluated anew each time, so its
        // position still applies.
        if (position) await showMenu();
        const before = await phone.page.evaluate(state);
        await entries.nth(position).tap();
        // A tap counts as working once the address, a popup or the number of device calls differs
        // from before.
        await expect.poll(() => phone.page.evaluate(state), { message: 'the tap does nothing' }).not.toBe(before);
        await phone.rest();
      });
      troubles.push(...found);
    }
  }
  expect(troubles).toEqual([]);
});

test('every page that a push names opens on its record', { timeout: 240_000 }, async () => {
  const { sale, pictured, filmed, project, lead, signed, session } = demoRecords();
  // Ids for names that need a particular record. Order names missing here fall back to the listing
  // for sale, and push names to the broker's session of that type.
  const about: Record<string, number> = {
    HOUSE_CORRECT_IMAGE: pictured,
    HOUSE_CORRECT_VIDEO: filmed,
    SECTION_DISK: 1,
    PORTALARTICLE: 1,
    REPORT: project,
    PORTAL_USER: lead,
    sign: signed,
    seal: session('sign'),
    infomation: 1,
    collect: lead,
  };
  const addresses = [
    ...Object.entries(orderAction).map(([name, to]) => to!({ bizId: about[name] ?? sale, data: { bizType: 'sell', tel: '13700000001' } })),
    ...Object.entries(pushAction).map(([name, to]) => to({ bizId: about[name], sessionId: about[name] ?? session(name, 3) })),
  ];

  const phone = await watchedPhone(app, 'broker');
  const troubles: string[] = [];
  for (const address of addresses.map((whole) => whole.replace('/pages/', ''))) {
    troubles.push(...(await phone.troublesOf(address, () => phone.open(address).then(() => phone.arriveAt(address.split('?')[0]!)))));
  }
  expect(troubles).toEqual([]);
});

test('no source names a page that has no file', () => {
  // The lookbehind leaves out names such as "a.test.ts", so tests may mention routes that have no
  // file.
  const sources = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) => /(?<!\.test)\.(ts|vue)$/.test(file));
  const named = sources.flatMap((file) => {
    const text = readFileSync(`src/${file}`, 'utf8');
    return unbuilt.filter((route) => text.includes(`/pages/${route}`)).map((route) => `${file}: ${route}`);
  });
  expect(named).toEqual([]);
});
