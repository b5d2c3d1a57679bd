// @vitest-environment node
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';

const sources = ['src', 'backoffice'].flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.(ts|vue)$/.test(file))
    .map((file) => `${folder}/${file}`),
);

// For these folders, the page table has more pages than the app, so the types do not find a link to a missing page.
test('nothing leads to a new-house or distribution page that has no file', () => {
  const named = sources.flatMap((file) => readFileSync(file, 'utf8').match(/\/pages\/(newHouse|distribution)[\w/]*/g) ?? []);
  expect(named).toContain('/pages/newHouseReport/reportAdd');
  expect(named.filter((route) => !existsSync(`src${route}.vue`))).toEqual([]);
});
