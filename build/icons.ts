import { readdirSync, readFileSync } from 'node:fs';
import { resolve } from 'node:path';
import type { Plugin } from 'vite';

interface IconSet {
  icons: Record<string, { body: string } | undefined>;
}

const set = JSON.parse(readFileSync('node_modules/@iconify-json/tabler/icons.json', 'utf8')) as IconSet;

function rule(name: string, glyph: string) {
  const body = set.icons[glyph]?.body;
  if (!body) throw new Error(`icon "${name}": the icon set has no glyph "${glyph}"`);
  const svg = `<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 24 24'>${body.replaceAll('"', "'")}</svg>`;
  return `.${name}{--glyph:url("data:image/svg+xml,${svg.replace(/[#%<>]/g, encodeURIComponent)}")}`;
}

/** The few icons that the screen library itself shows, with our own glyphs, so that the app needs no icon font. */
const libraryIcons = {
  arrow: 'chevron-right',
  'arrow-left': 'chevron-left',
  'arrow-double-left': 'chevrons-left',
  'arrow-double-right': 'chevrons-right',
  clear: 'circle-x-filled',
  cross: 'x',
  success: 'check',
};

const librarySheet = () =>
  [
    '.van-icon{position:relative;display:inline-block;line-height:1}',
    ".van-icon:before{content:'';display:block;width:1em;height:1em;background:currentColor;mask:var(--glyph) center/contain no-repeat}",
    ...Object.entries(libraryIcons).map(([name, glyph]) => rule(`van-icon-${name}`, glyph)),
  ].join('\n');

const folder = resolve('pictures/icons');

/** The icons of the first screen. */
const startFile = 'start.json';

/** Icon classes and their glyphs, from one file an area. Two areas may name the same class only for the same glyph. */
export function readIcons(from = folder) {
  const icons = new Map<string, { glyph: string; file: string }>();
  for (const file of readdirSync(from).filter((name) => name.endsWith('.json'))) {
    for (const [name, glyph] of Object.entries<string>(JSON.parse(readFileSync(`${from}/${file}`, 'utf8')))) {
      const known = icons.get(name);
      if (known && known.glyph !== glyph) throw new Error(`icon "${name}" is "${known.glyph}" in ${known.file} and "${glyph}" in ${file}`);
      if (!known || file === startFile) icons.set(name, { glyph, file });
    }
  }
  return icons;
}

/** One CSS class for each icon: those of the first screen with the start, the others right after it. */
export function iconClasses(): Plugin {
  const sheets: Record<string, (file: string) => boolean> = {
    'virtual:icons-start.css': (file) => file === startFile,
    'virtual:icons.css': (file) => file !== startFile,
  };
  return {
    name: 'icon-classes',
    enforce: 'pre',
    resolveId: (id) => (id in sheets ? `\0${id}` : undefined),
    load(id) {
      if (id.endsWith('/vant/es/icon/index.css')) return librarySheet();
      const wanted = sheets[id.slice(1)];
      return wanted && [...readIcons()].flatMap(([name, { glyph, file }]) => (wanted(file) ? rule(name, glyph) : [])).join('\n');
    },
    configureServer(server) {
      server.watcher.on('all', (_, path) => {
        if (!path.startsWith(folder)) return;
        for (const id of Object.keys(sheets)) {
          const sheet = server.moduleGraph.getModuleById(`\0${id}`);
          if (sheet) void server.reloadModule(sheet);
        }
      });
    },
  };
}
