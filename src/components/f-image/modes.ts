/** How a picture fills its box, and what the browser calls it. */
export const fits = {
  aspectFill: 'cover',
  aspectFit: 'contain',
  scaleToFill: 'fill',
  widthFix: undefined,
  heightFix: undefined,
} as const;

export type ImageMode = keyof typeof fits;
