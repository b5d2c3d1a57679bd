/** What a new price changes; reckoned in hundredths, so that no float noise shows. */
export function priceChange(former: number, next: number) {
  const difference = (Math.round(next * 100) - Math.round(former * 100)) / 100;
  return { difference, percent: Math.round((Math.abs(difference) / former) * 10_000) / 100 };
}
