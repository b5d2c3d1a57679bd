import { readFileSync } from 'node:fs';
import { join } from 'node:path';

/** The parts of which the drawings in `drawn/` are made, so that all have one style. */

export const blue = '#007AFF';
export const green = '#34C759';
export const orange = '#FF9500';
export const red = '#FF3B30';
export const violet = '#7A5CFF';
export const teal = '#13BFD0';
export const grey = '#8A8F99';

export const svg = (width: number, height: number, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${body}</svg>`;

export const glyph = (name: string, x: number, y: number, width: number, color: string) =>
  `<use href="glyph:${name}" x="${x}" y="${y}" width="${width}" color="${color}"/>`;

/** A glyph alone. */
export const icon = (name: string, color = grey) => svg(96, 96, glyph(name, 8, 8, 80, color));

/** A white glyph on a coloured tile. */
export const tile = (name: string, color: string) =>
  svg(96, 96, `<rect width="96" height="96" rx="26" fill="${color}"/>${glyph(name, 20, 20, 56, '#fff')}`);

/** A white glyph on a coloured disc. */
export const disc = (name: string, color: string) =>
  svg(96, 96, `<circle cx="48" cy="48" r="48" fill="${color}"/>${glyph(name, 21, 21, 54, '#fff')}`);

/** A coloured glyph on a pale disc. */
export const paleDisc = (name: string, color: string) =>
  svg(96, 96, `<circle cx="48" cy="48" r="48" fill="${color}" fill-opacity=".12"/>${glyph(name, 22, 22, 52, color)}`);

/** An illustration for empty lists and notices: a card with a glyph, a small mark at its corner. */
export const scene = (name: string, mark = 'sparkles-filled', color = blue) =>
  svg(
    480,
    328,
    `<ellipse cx="240" cy="292" rx="168" ry="18" fill="#EBEFF5"/>
    <circle cx="240" cy="152" r="124" fill="${color}" fill-opacity=".07"/>
    <circle cx="96" cy="92" r="10" fill="none" stroke="${color}" stroke-opacity=".28" stroke-width="5"/>
    <circle cx="392" cy="214" r="7" fill="${color}" fill-opacity=".3"/>
    <path d="M386 66v24M374 78h24" stroke="${color}" stroke-opacity=".35" stroke-width="5" stroke-linecap="round"/>
    <rect x="140" y="62" width="200" height="222" rx="24" fill="#fff" stroke="#DCE5F0" stroke-width="4"/>
    ${glyph(name, 186, 88, 108, '#B9C6D6')}
    <path d="M176 222h128M176 248h84" stroke="#E6ECF3" stroke-width="12" stroke-linecap="round"/>
    <circle cx="332" cy="252" r="38" fill="${color}"/>${glyph(mark, 310, 230, 44, '#fff')}`,
  );

/** The picture in place of a missing photo. */
export const blank = (name: string, width = 480, height = 320) =>
  svg(width, height, `<rect width="100%" height="100%" fill="#EEF1F5"/>${glyph(name, width / 2 - 64, height / 2 - 64, 128, '#C3CCD8')}`);

/** A person without a photo looks the same on the file host as in the app package. */
export const person = readFileSync(join(import.meta.dirname, 'static/default/default-cust-avatar.svg'), 'utf8');

export const play = svg(
  108,
  108,
  `<circle cx="54" cy="54" r="51" fill="#000" fill-opacity=".42" stroke="#fff" stroke-width="5"/><path d="M44 35l30 19-30 19z" fill="#fff" stroke="#fff" stroke-width="4" stroke-linejoin="round"/>`,
);

/** A small white glyph on a dark pill, for the corner of a photo. */
export const badge = (name: string) =>
  svg(64, 44, `<rect width="64" height="44" rx="12" fill="#000" fill-opacity=".5"/>${glyph(name, 16, 6, 32, '#fff')}`);

/** A calm coloured background for posters and banners. */
export const backdrop = (width: number, height: number, from: string, to: string) =>
  svg(
    width,
    height,
    `<defs><linearGradient id="ground" x2=".4" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>
    <rect width="100%" height="100%" fill="url(#ground)"/>
    <circle cx="${width * 0.92}" cy="${height * 0.06}" r="${width * 0.34}" fill="#fff" fill-opacity=".1"/>
    <circle cx="${width * 0.04}" cy="${height * 0.3}" r="${width * 0.2}" fill="#fff" fill-opacity=".07"/>
    <circle cx="${width * 0.8}" cy="${height}" r="${width * 0.3}" fill="#fff" fill-opacity=".06"/>`,
  );

export const family = <Value>(prefix: string, members: Record<string, Value>, draw: (value: Value) => string) =>
  Object.fromEntries(Object.entries(members).map(([name, value]) => [prefix + name, draw(value)]));

/** Where most pictures lie on the file host. */
export const files = 'erp/app/static/';
