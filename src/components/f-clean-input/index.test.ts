/*
 * Drives `FCleanInput` as a browser would: it changes the text and cursor of the element, then
 * fires `input` or `blur`. `type` does so key by key and `paste` with a whole text at once; both
 * return the value that the parent holds, and `type` also what the field shows. The cleaning
 * functions are the real ones, so the cases cover them together with the component.
 */
import { mount } from '@vue/test-utils';
import { expect, test } from 'vitest';
import { asNumber, asPhone, asSignedNumber, asWholeNumber, withoutBlanks } from '@/utils/typed';
import { floorRule } from '../b-house-filter/own';
import FCleanInput from './index.vue';

/** Types key after key where the cursor stands; "<" deletes the character before it. */
async function type(clean: (text: string) => string, keys: string, begun = '', cursor = begun.length) {
  // The emitted value comes back as a prop, as with `v-model`, so the next key meets the corrected
  // text.
  const view = mount(FCleanInput, {
    attachTo: document.body,
    props: { clean, value: begun, 'onUpdate:value': (value: string) => view.setProps({ value }) },
  });
  const input = view.element as HTMLInputElement;
  input.setSelectionRange(cursor, cursor);
  for (const key of keys) {
    // Read anew for each key, since a correction may have moved the cursor.
    const at = input.selectionStart ?? 0;
    // A deletion starts one character earlier and inserts nothing, so it needs a character before
    // the cursor.
    const [from, text] = key === '<' ? [at - 1, ''] : [at, key];
    input.value = input.value.slice(0, from) + text + input.value.slice(at);
    // Setting `value` sends the cursor to the end, so it is put behind the new key before the
    // component sees the event.
    input.setSelectionRange(from + text.length, from + text.length);
    await view.trigger('input');
  }
  // A lone "-" has to survive while typing, or "-1" could not be entered; it goes when the user
  // leaves.
  await view.trigger('blur');
  return [view.props('value'), input.value];
}

test.each([
  ['a decimal', asNumber, '12.5', '12.5'],
  ['a decimal that begins with its point', asNumber, '.5', '0.5'],
  ['a second point', asNumber, '1.2.3', '1.23'],
  ['a fraction where whole numbers go', asWholeNumber, '12.56', '12'],
  ['a floor with its word', asSignedNumber, '5楼', '5'],
  ['a floor below ground', asSignedNumber, '-1', '-1'],
  ['a number that has only begun', asSignedNumber, '-', ''],
  ['a floor with a fraction', floorRule, '-2.57', '-2'],
  ['blanks', withoutBlanks, '3 幢 A', '3幢A'],
])('%s', async (_, clean, keys, value) => {
  expect(await type(clean, keys)).toEqual([value, value]);
});

test('the cursor stays where the user types', async () => {
  // Deleting the 3 leaves a number that begins with its point. The 4 must still land in front of
  // it.
  expect(await type(asNumber, '<4', '3.6', 1)).toEqual(['4.6', '4.6']);
  // The refused "x" must not move the cursor, or the 1 would not land between 2 and 3.
  expect(await type(asNumber, 'x1', '23', 1)).toEqual(['213', '213']);
  expect(await type(withoutBlanks, ' b', 'acd', 1)).toEqual(['abcd', 'abcd']);
});

/** Pastes a text where the cursor stands, as a phone does: at once. */
async function paste(clean: (text: string) => string, text: string, maxlength: number, stored = '') {
  const view = mount(FCleanInput, {
    attachTo: document.body,
    props: { clean, maxlength, value: stored, 'onUpdate:value': (value: string) => view.setProps({ value }) },
  });
  const input = view.element as HTMLInputElement;
  // The pasted text goes in front of the stored one, so a limit has to spare the digits behind the
  // cursor.
  input.value = text + stored;
  input.setSelectionRange(text.length, text.length);
  await view.trigger('input');
  return view.props('value');
}

// "120,000" has seven characters but six digits, and fits. With "12" stored and a limit of 4 there
// is room for two digits, so "789" gives "7812". A stored text beyond the limit takes nothing
// more, but is not cut either.
test.each([
  ['a sum with its comma', asWholeNumber, '120,000', 6, '', '120000'],
  ['a phone number with blanks', asPhone, '138 0000 0003', 11, '', '13800000003'],
  ['too much in front of other digits', asWholeNumber, '789', 4, '12', '7812'],
  ['more into a stored text that is already too long', asWholeNumber, '7', 4, '123456', '123456'],
])('a limit counts the corrected text: %s', async (_, clean, text, most, stored, value) => {
  expect(await paste(clean, text, most, stored)).toBe(value);
});

test('a field for several numbers corrects only what is typed, and shows it once the user has left', async () => {
  const stored = '13800000001 13900000002';
  const view = mount(FCleanInput, {
    props: { clean: asPhone, atLeave: true, value: stored, 'onUpdate:value': (value: string) => view.setProps({ value }) },
  });
  const field = view.find('input');
  const input = field.element;
  // Leaving without typing must not rewrite the stored numbers, although `asPhone` would put "|"
  // between them.
  await view.trigger('blur');
  expect([view.props('value'), input.value]).toEqual([stored, stored]);
  await field.setValue('138 0000 0001 ');
  // The blanks stay in sight while the user types, even the last one, which separates the next
  // number.
  expect(input.value).toBe('138 0000 0001 ');
  await field.setValue('138 0000 0001 13900000003');
  // The parent already has the corrected numbers while the field still shows the typed ones.
  expect([view.props('value'), input.value]).toEqual(['13800000001|13900000003', '138 0000 0001 13900000003']);
  await view.trigger('blur');
  expect(input.value).toBe('13800000001|13900000003');
});

test.each([
  ['with invisible marks, country code and hyphens', '\u202d+86 138-0000-0003\u202c', '13800000003'],
  ['with its country code alone', '008613800000003', '13800000003'],
  ['a landline', '\u202d0571 8888 6666\u202c', '0571-88886666'],
  ['a service number and a number from Hong Kong', '400 820 8820 852 9123 4567', '4008208820|85291234567'],
  ['two mobile numbers', '138 0000 0001 13900000002', '13800000001|13900000002'],
  ['a landline and a mobile number', '(0571)88886666、13800000001', '0571-88886666|13800000001'],
  ['a number of another country', '+1 415 555 2671', '+14155552671'],
])('phone numbers as they are copied: %s', (_, copied, plain) => {
  expect(asPhone(copied)).toBe(plain);
});
