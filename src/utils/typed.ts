/** Digits with at most one point, which is not the first character. */
export function asNumber(text: string) {
  const [whole = '', ...fractions] = text.replace(/[^\d.]/g, '').split('.');
  return fractions.length ? `${whole || 0}.${fractions.join('')}` : whole;
}

/** The digits before a point. */
export const asWholeNumber = (text: string) => text.replace(/\..*|\D/g, '');

/** A whole number that may lie below zero. */
export const asSignedNumber = (text: string) => text.replace(/\..*|(?!^-)\D/g, '').replace(/^-$/, '');

export const withoutBlanks = (text: string) => text.replace(/\s/g, '');

/** A mobile number with blanks or hyphens in it, perhaps behind its country code. */
const mobile = /(?<![\d+])(?:(?:\+|00)?86[\s-]*)?(1[3-9](?:[\s-]*\d){9})(?!\d)/g;
const wholeNumber = String.raw`(?<!\d)(?:1[3-9]\d{9}|(?:0\d{2,3}[\s-]*)?[2-9]\d{2,3}[\s-]?\d{4})(?!\d)`;
const betweenNumbers = new RegExp(String.raw`(?<=${wholeNumber})[\s|,;、/-]+(?=${wholeNumber})`, 'g');

/**
 * A phone number as forms send it. Phones copy it with invisible marks, blanks, hyphens and the country code; several numbers are
 * joined by "|".
 */
export const asPhone = (text: string) =>
  text
    .normalize('NFKC')
    .replace(/\p{Cf}/gu, '')
    .replace(/\p{Pd}/gu, '-')
    .replace(mobile, (_, digits: string) => digits.replace(/\D/g, ''))
    .replace(/^\s*(\+|00)86\s*$/, '')
    .replace(betweenNumbers, '|')
    .replace(/\s/g, '');

/** What the user looks for: a phone number in its plain form, any other text as it is typed. */
export function asSearched(text: string) {
  const phone = asPhone(text);
  return /^[\d|-]{7,}$/.test(phone) ? phone : text.replace(/\p{Cf}/gu, '');
}

type Clean = (text: string) => string;

/** What a field shows while the user types. "-", "12." and ".6" stay as they are: if "12." became "12", typing 12.5 would give 125. */
function shownFor(typed: string, clean: Clean) {
  const value = clean(typed);
  if (typed === '-' && clean('-1') === '-1') return typed;
  const isSameNumber = (text: string) => text.includes('.') && value !== '' && Number(text) === Number(value);
  const upToPoint = typed.replace(/\..*/, '.');
  return [typed, upToPoint].find(isSameNumber) ?? value;
}

/**
 * Corrects the text that was typed into a field, without moving the cursor. Returns the value. If the corrected text has more than
 * `most` characters, the last ones that were typed are left out.
 */
export function putRight(input: HTMLInputElement, clean: Clean, most = Infinity) {
  let beforeCursor = input.value.slice(0, input.selectionStart ?? undefined);
  const afterCursor = input.value.slice(beforeCursor.length);
  const surplus = () => shownFor(beforeCursor + afterCursor, clean).length - most;
  // Half an emoji is no character.
  while (beforeCursor && surplus() > 0) beforeCursor = beforeCursor.slice(0, -surplus()).replace(/[\uD800-\uDBFF]$/, '');
  const typed = beforeCursor + afterCursor;
  const shown = shownFor(typed, clean);
  if (shown !== input.value) {
    const cursor = shownFor(beforeCursor, clean).length;
    input.value = shown;
    input.setSelectionRange(cursor, cursor);
  }
  return clean(typed);
}
