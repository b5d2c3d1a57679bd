/** Digits with at most one point, which is not the first character. */
export function asNumber(text: string) {
  const [whole = '', ...fractions] = text.replace(/[^\d.]/g, '').split('.');
  return fractions.length ? `${whole || 0}.${fractions.join('')}` : whole;
}

/** The digits before a point. */
export const asWholeNumber = (text: string) => text.replace(/\..*|\D/g, '');

/** A whole number that may lie below zero. */
export const asSignedNumber = (text: string) => text.replace(/\..*|(?!^-)\D/g, '').replace(/^-$/, '');

/** Invisible marks go too. */
export const withoutBlanks = (text: string) => text.replace(/[\s\p{Cf}]/gu, '');

/** A mobile number with blanks or hyphens in it, perhaps behind its country code. */
const mobile = /(?<![\d+])(?:\(?(?:\+\s*|00)?86\)?[\s-]*)?(1[3-9](?:[\s-]*\d){9})(?!\d)/g;
/** A landline whose area code stands apart: "0571 8888 6666", "(0571)88886666". */
const landline = /(?<!\d)\(?(0[1-9]\d{1,2})(?:\)[\s-]*|[\s-]+)([2-9]\d{2,3})[\s-]?(\d{4})(?!\d)/g;

/** Any phone number, once the patterns above are plain. Local and service numbers ("400 820 8820") may still have blanks. */
const wholeNumber = String.raw`(?<!\d)(?:\d{7,}|(?:0\d{2,3}-)?[2-9]\d{2,3}[\s-]?\d{4}|[48]00(?:[\s-]?\d){7})(?!\d)`;
const betweenNumbers = new RegExp(String.raw`(${wholeNumber})[\s|,;、/-]+(?=${wholeNumber})`, 'g');

/**
 * A phone number as forms send it. Phones copy it with invisible marks, blanks, hyphens and the country code; several numbers are
 * joined by "|". The service may send a single one as a number.
 */
export const asPhone = (text: string | number) =>
  String(text)
    .normalize('NFKC')
    .replace(/\p{Cf}/gu, '')
    .replace(/\p{Pd}/gu, '-')
    .replace(mobile, (_, digits: string) => digits.replace(/\D/g, ''))
    .replace(landline, '$1-$2$3')
    .replace(/^\s*(\+|00)86\s*$/, '')
    .replace(betweenNumbers, '$1|')
    .replace(/\s/g, '');

/** Where only a mobile number fits, its digits count, so that a limit of eleven leaves room for all that are typed with hyphens. */
export const asMobile = (text: string) =>
  asPhone(text)
    .replace(/\D/g, '')
    .replace(/^(00)?86/, '');

/** A mobile number, a landline with its area code, or several of them, in their plain form. */
const isWholePhone = (text: string) => text.split('|').every((number) => /^(1[3-9]\d{9}|0\d{2,3}-\d{7,8})$/.test(number));

export const isDigits = (text: string) => /^\d+$/.test(text);

/** Whether somebody's phone number can be looked for by this text, which may be a part of it. */
export const isPhoneSearch = (text: string) => isDigits(text) || isWholePhone(asPhone(text));

/** A search text as the service finds phone numbers by it: whole ones in their plain form, any other text as it is typed. */
export function asSearched(text: string) {
  const phone = asPhone(text);
  return isWholePhone(phone) ? phone : text;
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
  const end = input.selectionStart ?? input.value.length;
  const afterCursor = input.value.slice(end);
  // The beginning of a long pasted text is enough: correcting all of it again and again would take seconds.
  let beforeCursor = input.value.slice(0, Math.min(end, most + 1000));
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
