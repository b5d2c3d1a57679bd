/** A length in rpx, 750 to the width of the phone column, as CSS. */
export const rpx = (size: number) => `${size / 100}rem`;

/** A length as components are given it: "700rpx", "50%", "12px"; a bare number counts as rpx. */
export function cssSize(size: number | string | undefined) {
  if (size === undefined || size === '') return undefined;
  const text = String(size);
  return /^-?[\d.]+(rpx)?$/.test(text) ? rpx(parseFloat(text)) : text;
}
