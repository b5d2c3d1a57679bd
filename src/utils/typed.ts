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

type Clean = (text: string) => string;

/** What a field shows while the user types. "-", "12." and ".6" stay as they are: if "12." became "12", typing 12.5 would give 125. */
function shownFor(typed: string, clean: Clean) {
  const value = clean(typed);
  if (typed === '-' && clean('-1') === '-1') return typed;
  const isSameNumber = (text: string) => text.includes('.') && value !== '' && Number(text) === Number(value);
  const upToPoint = typed.replace(/\..*/, '.');
  return [typed, upToPoint].find(isSameNumber) ?? value;
}

/** Corrects the text that was typed into a field, without moving the cursor. Returns the value. */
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
