import { readFileSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';

interface IconSet {
  icons: Record<string, { body: string } | undefined>;
}

let set: IconSet | undefined;

/** `<use href="glyph:home" x="8" y="8" width="48" color="#007AFF"/>` takes a glyph of the app's icon set. */
function withGlyphs(svg: string) {
  return svg.replace(/<use href="glyph:([\w-]+)"([^>]*?)\/>/g, (_, name: string, attributes: string) => {
    set ??= JSON.parse(readFileSync(new URL('../node_modules/@iconify-json/tabler/icons.json', import.meta.url), 'utf8')) as IconSet;
    const body = set.icons[name]?.body;
    if (!body) throw new Error(`the icon set has no glyph "${name}"`);
    return `<svg viewBox="0 0 24 24"${attributes.replace(/ width="([\d.]+)"/, ' width="$1" height="$1"')}>${body}</svg>`;
  });
}

/** Draws an SVG as PNG, at its own size or at the given width in pixels. */
export function renderPicture(svg: string, width?: number): Buffer {
  const drawing = new Resvg(withGlyphs(svg), {
    fitTo: width ? { mode: 'width', value: width } : { mode: 'original' },
    font: { loadSystemFonts: svg.includes('<text'), defaultFontFamily: 'Noto Sans CJK SC' },
  });
  return drawing.render().asPng();
}
