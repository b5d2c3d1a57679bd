/*
 * Checks how the search field rewrites phone numbers and leaves contract numbers alone, with
 * `enter` playing both the user and a parent that hands each emitted value back as a prop.
 */
import { mount } from '@vue/test-utils';
import { expect, test } from 'vitest';
import FSearchInput from './index.vue';

/** Puts the texts into the field one after the other, and tells what it shows then. */
async function enter(texts: Iterable<string>, noBlanks = false) {
  const view = mount(FSearchInput, { props: { noBlanks, 'onUpdate:value': (value: string) => view.setProps({ value }) } });
  const input = view.find('input');
  for (const text of texts) await input.setValue(input.element.value + text);
  expect(view.props('value')).toBe(input.element.value);
  return input.element.value;
}

test('the number of a contract stays as it is typed or pasted, also while it has as many digits as a mobile number', async () => {
  // The second number has 11 digits, and the first passes through that length while typed. A
  // string is entered character by character, an array as one paste.
  for (const number of ['1612-2026-0012', '1612-2026-001'])
    for (const texts of [number, [number]]) for (const noBlanks of [true, false]) expect(await enter(texts, noBlanks)).toBe(number);
});

test.each([
  ['a landline', '\u202d0571 8888 6666\u202c', '0571-88886666'],
  ['two numbers', '+86 138 0000 0009 13900000001', '13800000009|13900000001'],
])('where no blanks are taken, a copied phone number keeps its parts: %s', async (_, copied, plain) => {
  expect(await enter([copied], true)).toBe(plain);
});
