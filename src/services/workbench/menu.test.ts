/*
 * Checks the workbench's tiles by calling the menu module: which are shown, which are listed, in
 * what order, and what survives a restart. start loads a fresh copy of the module, and shown and
 * listed ask the current copy, so they have to run after it.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import type { MenuOptions } from './menu';

/** The module reads the phone's settings when it is loaded: each test is a start of the app. */
let menu: typeof import('./menu');
const start = async (stored?: object) => {
  // Stored before the import, because the module reads its settings only while it loads;
  // resetModules makes the import load it again.
  if (stored) localStorage.setItem('menuSort', JSON.stringify(stored));
  vi.resetModules();
  menu = await import('./menu');
};
beforeEach(() => start());

const shown = (options: MenuOptions = {}) =>
  menu
    .getMenuSortList(options)
    .filter(({ show }) => show)
    .map(({ type }) => type);
const listed = (options: MenuOptions) =>
  menu
    .getMenuSortList(options)
    .filter(({ auth }) => auth)
    .map(({ type }) => type);

it('goes by rights, edition and account', () => {
  expect(shown()).toEqual(expect.arrayContaining(['house', 'cust', 'market']));
  expect(shown({ auth: {}, canUseHouseList: false }).slice(0, 3)).toEqual(['cust', 'look', 'audit']);
  expect(shown({ isExt: true })).not.toContain('market');
  expect(shown({ auditAccount: true })).not.toContain('market');
  const counts = menu.getMenuSortList({ auditCount: 150 }).filter(({ count }) => count);
  expect(counts).toMatchObject([{ type: 'audit', count: 99 }]);
});

it('shows the order of the editor, also to a user who lacks some tiles, and after a restart', async () => {
  const few = { auth: { visitDict: true, useSignModule: true } };
  const order = listed(few);
  // Moves the last tile to the front, so that each listed tile changes its place.
  const wanted = [order.at(-1)!, ...order.slice(0, -1)];
  menu.setMenuSortList(wanted);
  menu.setMenuHideList('look', true);
  expect(listed(few)).toEqual(wanted);
  expect(shown(few)).toEqual(wanted.filter((type) => type !== 'look'));
  expect(JSON.parse(localStorage.getItem('menuSort')!)).toMatchObject({ [wanted[0]!]: { sort: '0' }, look: { hide: true } });
  await start();
  expect(shown(few)).toEqual(wanted.filter((type) => type !== 'look'));
});

it('reads settings of earlier versions: an entry alone, a type that is gone', async () => {
  await start({ tip: { hide: false }, calculator: { sort: '0' }, gone: { sort: '1' } });
  // House, at position 0, ties with calculator, stored at 0; the table's order decides, and the
  // unknown type adds no row.
  expect(shown().slice(0, 3)).toEqual(['house', 'calculator', 'cust']);
});
