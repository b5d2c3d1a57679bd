/** The change from the old price to the new one, calculated in hundredths to avoid floating-point errors. */
export function priceChange(former: number, next: number) {
  const difference = (Math.round(next * 100) - Math.round(former * 100)) / 100;
  return { difference, percent: Math.round((Math.abs(difference) / former) * 10_000) / 100 };
}
