import { Resvg } from '@resvg/resvg-js';

/** Draws an SVG as PNG, at its own size or at the given width in pixels. */
export function renderPicture(svg: string, width?: number): Buffer {
  const drawing = new Resvg(svg, {
    fitTo: width ? { mode: 'width', value: width } : { mode: 'original' },
    font: { loadSystemFonts: svg.includes('<text'), defaultFontFamily: 'Noto Sans CJK SC' },
  });
  return drawing.render().asPng();
}
