/** Digits with one point at most, and none before them. */
export function asNumber(text: string) {
  const [whole = '', ...fractions] = text.replace(/[^\d.]/g, '').split('.');
  return fractions.length ? `${whole || 0}.${fractions.join('')}` : whole;
}

/** The digits before a point. */
export const asWholeNumber = (text: string) => text.replace(/\..*|\D/g, '');

/** A whole number that may lie below zero. */
export const asSignedNumber = (text: string) => text.replace(/\..*|(?!^-)\D/g, '').replace(/^-$/, '');

export const withoutBlanks = (text: string) => text.replace(/\s/g, '');

type Clean = (text: string) => string;

/**
 * What a field shows until the next key. "-", "12." and ".6" stay as they are typed: with "12" in the place of "12.", the
 * next digit would make 125 of 12.5.
 */
function shownFor(typed: string, clean: Clean) {
  const value = clean(typed);
  if (typed === '-' && clean('-1') === '-1') return typed;
  const isSameNumber = (text: string) => text.includes('.') && value !== '' && Number(text) === Number(value);
  const upToPoint = typed.replace(/\..*/, '.');
  return [typed, upToPoint].find(isSameNumber) ?? value;
}

/** Puts right what has been typed into a field, and leaves the cursor where it was. Answers the value. */
export function putRight(input: HTMLInputElement, clean: Clean) {
  const typed = input.value;
  const shown = shownFor(typed, clean);
  if (shown !== typed) {
    const beforeCursor = typed.slice(0, input.selectionStart ?? typed.length);
    const cursor = shownFor(beforeCursor, clean).length;
    input.value = shown;
    input.setSelectionRange(cursor, cursor);
  }
  return clean(typed);
}
