// @vitest-environment node
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { gather } from '../pictures/catalog.ts';
import { readIcons } from './icons.ts';

it('lets areas share an icon, which stays with the start, but not give it two glyphs', () => {
  const folder = mkdtempSync(join(tmpdir(), 'icons-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const add = (area: string, iconx: string) => writeFileSync(join(folder, `${area}.json`), JSON.stringify({ iconx }));
  // Whichever order the folder is read in, one entry remains and it names start.json: the start
  // file replaces an area read before it, and an area read after it changes nothing.
  ['cust', 'start', 'user'].forEach((area) => add(area, 'x'));
  expect([...readIcons(folder)]).toEqual([['iconx', { glyph: 'x', file: 'start.json' }]]);
  // Writes user.json anew, so the class now has two glyphs. The message names user.json in any
  // reading order.
  add('user', 'circle-x');
  expect(() => readIcons(folder)).toThrow(/iconx.*user\.json/);
});

it('refuses two drawings for one path', () => {
  expect(gather([{ logo: 'a' }, undefined, { logo: 'a' }])).toEqual({ logo: 'a' });
  expect(() => gather([{ logo: 'a' }, { logo: 'b' }])).toThrow('logo');
});
