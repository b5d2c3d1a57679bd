import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';
import { icons, startIcons } from '../src/app/icons.ts';

interface IconSet {
  icons: Record<string, { body: string } | undefined>;
}

const set = JSON.parse(readFileSync('node_modules/@iconify-json/tabler/icons.json', 'utf8')) as IconSet;

function rule([name, glyph]: [string, string]) {
  const body = set.icons[glyph]?.body;
  if (!body) throw new Error(`icon "${name}": the icon set has no glyph "${glyph}"`);
  const svg = `<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 24 24'>${body.replaceAll('"', "'")}</svg>`;
  return `.${name}{--glyph:url("data:image/svg+xml,${svg.replace(/[#%<>]/g, encodeURIComponent)}")}`;
}

/** One CSS class for each icon: those of the first screen with the start, the others right after it. */
export function iconClasses(): Plugin {
  const sheets: Record<string, (name: string) => boolean> = {
    'virtual:icons-start.css': (name) => startIcons.includes(name),
    'virtual:icons.css': (name) => !startIcons.includes(name),
  };
  return {
    name: 'icon-classes',
    resolveId: (id) => (id in sheets ? `\0${id}` : undefined),
    load(id) {
      const wanted = sheets[id.slice(1)];
      return (
        wanted &&
        Object.entries(icons)
          .filter(([name]) => wanted(name))
          .map(rule)
          .join('\n')
      );
    },
  };
}
