import { readFileSync } from 'node:fs';
import { renderAsync, Resvg, type ResvgRenderOptions } from '@resvg/resvg-js';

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

const optionsOf = (svg: string, width?: number): ResvgRenderOptions => ({
  fitTo: width ? { mode: 'width', value: width } : { mode: 'original' },
  font: { loadSystemFonts: svg.includes('<text'), defaultFontFamily: 'Noto Sans CJK SC' },
});

/** Draws an SVG as PNG, at its own size or at the given width in pixels. */
export const renderPicture = (svg: string, width?: number): Buffer => new Resvg(withGlyphs(svg), optionsOf(svg, width)).render().asPng();

/** The same on another thread, because a picture with text would block the server for too long. */
export const renderPictureAside = async (svg: string, width?: number): Promise<Buffer> =>
  (await renderAsync(withGlyphs(svg), optionsOf(svg, width))).asPng();
