/** Digits with one point at most, and none before them. */
export function asNumber(text: string) {
  const [whole = '', ...fractions] = text.replace(/[^\d.]/g, '').split('.');
  return fractions.length ? `${whole || 0}.${fractions.join('')}` : whole;
}
