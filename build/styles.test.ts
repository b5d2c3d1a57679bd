/*
 * Guards the design tokens: it collects the style text of the pages and style sheets under src,
 * and reports each declaration that writes a colour or a type size by hand. The last test feeds
 * small components through the same functions to prove the patterns themselves.
 */
import { readdirSync, readFileSync } from 'node:fs';
import postcss from 'postcss';
import { expect, test } from 'vitest';
import { parse } from 'vue/compiler-sfc';

/**
 * The lookbehind lets var(--black) pass, while a plain black is found.
 */
const rawColour = /#[\da-f]{3,8}\b|\b(rgb|hsl)a?\(|(?<![\w-])(white|black)\b/i;
/**
 * Used for font and font-size alone, so a border of 1px is no finding. Sizes in em or per cent
 * pass.
 */
const rawSize = /\d(r?px|rem|pt)\b/;
/** The files with the tokens and with the root's font size, on which all other sizes depend. */
const ground = ['src/styles/tokens.css', 'src/styles/base.css'];

function stylesOf(file: string, text: string) {
  if (file.endsWith('.css')) return [text];
  const { styles } = parse(text).descriptor;
  return styles.filter(({ attrs }) => !attrs.artwork).map(({ content }) => content);
}

/**
 * The text can be handed in, so the examples below need no file.
 */
function rawValues(file: string, text = readFileSync(file, 'utf8')) {
  const found: string[] = [];
  for (const css of stylesOf(file, text)) {
    postcss.parse(css).walkDecls(({ prop, value }) => {
      if (rawColour.test(value) || (/^font(-size)?$/.test(prop) && rawSize.test(value))) found.push(`${file}: ${prop}: ${value}`);
    });
  }
  return found;
}

test('colours and type sizes come from styles/tokens.css, but in a block marked <style scoped artwork>', () => {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .map((file) => `src/${file}`)
    .filter((file) => /\.(vue|css)$/.test(file) && !ground.includes(file));
  expect(files.flatMap((file) => rawValues(file))).toEqual([]);
});

test.each([
  ['<style scoped>p { border: 1px solid #eee; background: rgb(0 0 0 / 40%); color: white; font-size: 27rpx }</style>', 4],
  ['<style scoped>p { color: var(--black); font-size: var(--font-note); white-space: pre }</style>', 0],
  ['<style scoped artwork>p { color: #eee }</style><style scoped>b { font: 12px serif }</style>', 1],
])('%s has %i raw values', (styles, count) => {
  expect(rawValues('page.vue', `<template><p /></template>${styles}`)).toHaveLength(count);
});
