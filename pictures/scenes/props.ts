/*
 * Holds the palettes and drawing helpers from which the scenes are put together; the helpers
 * return pieces of SVG text. Those that take luck use it up in the order they are called. They
 * also share the gradient id sky: sky defines it, while windowTo and open define it and fill with
 * it, so a drawing should use just one of these routes.
 */
import type { Chance } from '../../backoffice/frame/random';
import { times } from '../ornaments';

/** The colours and pieces that the photos share. */

export const walls = ['#F3EEE6', '#E8EDF0', '#EFE8E1', '#E7ECE3', '#F1EAE6', '#E6E9F1'];
export const woods = ['#CFA87F', '#B98F68', '#DABD9B', '#A98768', '#CDBBA6'];
export const fabrics = ['#7C95B2', '#8DA58C', '#C79276', '#AE9F8C', '#6E7F93', '#C7A55F', '#A98A9C'];
/**
 * Each pair is the colour at the top of the sky and the one at the bottom.
 */
const skies = [
  ['#A9D4F5', '#E9F5FC'],
  ['#9CC6EE', '#F6EBDD'],
  ['#B9D9EC', '#F3F8FA'],
];

/**
 * Flipping sends x to 960 - x, so a window edge at 570 lands at 390. Text in the body would be
 * mirrored too.
 */
export const frame = (body: string, flip = false) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="960" height="640">${flip ? `<g transform="translate(960) scale(-1 1)">${body}</g>` : body}</svg>`;

/**
 * The text in more goes into the tag as it is, so it must not repeat one of the five attributes
 * already set.
 */
export const rect = (x: number, y: number, width: number, height: number, fill: string, more = '') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${fill}" ${more}/>`;

/**
 * With only rx set, SVG uses the same radius vertically and limits each to half the side.
 */
export const round = (radius: number) => `rx="${radius}"`;

/**
 * Here x and y are the centre, and width and height are radii: a width of 240 covers 480 units.
 */
export const shade = (x: number, y: number, width: number, height: number) =>
  `<ellipse cx="${x}" cy="${y}" rx="${width}" ry="${height}" fill="#3A2E22" fill-opacity=".16"/>`;

export const sky = (luck: Chance, id = 'sky') => {
  const [top, bottom] = luck.pick(skies);
  return `<defs><linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient></defs>`;
};

/** A row of far buildings that stand on `ground`. */
export const skyline = (luck: Chance, left: number, right: number, ground: number, height: number, fill = '#B4C7D8') => {
  let drawn = '';
  for (let x = left; x < right;) {
    // The last building is cut to the space left, so the row ends exactly at right: with 30 left,
    // a drawn width of 50 becomes 30.
    const width = Math.min(luck.int(26, 64), right - x);
    const top = luck.int(height / 3, height);
    drawn += rect(x, ground - top, width, top, fill, `fill-opacity="${0.55 + luck.next() * 0.4}"`);
    x += width;
  }
  return drawn;
};

export function floorBoards(wood: string, top: number) {
  // Board lines fan out around x 480 for depth. They are 92 apart at the wall and 250 apart at y
  // 640, where the outer ones run off the canvas.
  const lines = times(11, (index) => `M${480 + (index - 5) * 92} ${top}L${480 + (index - 5) * 250} 640`);
  return `${rect(0, top, 960, 640 - top, wood)}<path d="${lines}" stroke="#5B4028" stroke-opacity=".14" stroke-width="2.500" fill="none"/>
    ${rect(0, top - 10, 960, 12, '#fff', 'fill-opacity=".8"')}`;
}

/**
 * Curtains overlap the glass by 16 on each side and hang 42 below it. The rail reaches 60 beyond
 * the glass at both ends, so a window needs that much free wall.
 */
export function windowTo(luck: Chance, x: number, y: number, width: number, height: number, curtain: string) {
  return `${sky(luck)}${rect(x - 12, y - 12, width + 24, height + 24, '#fff')}${rect(x, y, width, height, 'url(#sky)')}
    ${skyline(luck, x, x + width, y + height, height * 0.55)}
    ${rect(x + width / 2 - 4, y, 8, height, '#fff')}${rect(x, y + height * 0.3, width, 5, '#fff')}
    ${[x - 44, x + width - 16].map((left) => rect(left, y - 24, 60, height + 66, curtain, `fill-opacity=".92" ${round(6)}`) + times(3, (fold) => rect(left + 12 + fold * 16, y - 24, 3, height + 66, '#000', 'fill-opacity=".07"'))).join('')}
    ${rect(x - 60, y - 32, width + 120, 9, '#8C7A68', round(4))}`;
}

/**
 * The patch widens by 60 toward the viewer and drifts right: from 600 to 860 at the top, it covers
 * 630 to 950 at the bottom.
 */
export const sunlight = (x: number, width: number, top: number) =>
  `<path d="M${x} ${top}h${width}l90 ${640 - top}h${-width - 60}z" fill="#FFF6DF" fill-opacity=".26"/>`;

/**
 * The pot is painted last to hide where the stems begin. Leaves reach 1.3 times size above ground,
 * so a size of 170 needs 221.
 */
export const plant = (x: number, ground: number, size: number) =>
  `${shade(x, ground, size * 0.34, 9)}<g stroke="#5E8C61" stroke-width="${size * 0.09}" stroke-linecap="round" fill="none">
    <path d="M${x} ${ground - size * 0.4}q${-size * 0.1} ${-size * 0.5} ${-size * 0.42} ${-size * 0.62}M${x} ${ground - size * 0.4}q${size * 0.08} ${-size * 0.6} ${size * 0.36} ${-size * 0.74}"/>
    <path stroke="#7BA877" d="M${x} ${ground - size * 0.4}q0 ${-size * 0.6} ${-size * 0.08} ${-size * 0.9}M${x} ${ground - size * 0.4}q${size * 0.2} ${-size * 0.3} ${size * 0.46} ${-size * 0.34}"/></g>
    <path d="M${x - size * 0.2} ${ground - size * 0.42}h${size * 0.4}l${-size * 0.06} ${size * 0.42}h${-size * 0.28}z" fill="#F4F1EC"/>`;

/**
 * The hill's steps add up to the width less 16 and return to the starting height, which keeps an
 * inset of 8.
 */
export const painting = (luck: Chance, x: number, y: number, width: number, height: number) =>
  `${rect(x, y, width, height, '#fff', 'stroke="#C9B8A4" stroke-width="5"')}
  <circle cx="${x + width * 0.62}" cy="${y + height * 0.38}" r="${height * 0.16}" fill="${luck.pick(fabrics)}" fill-opacity=".75"/>
  <path d="M${x + 8} ${y + height - 8}l${width * 0.34} ${-height * 0.42}l${width * 0.22} ${height * 0.2}l${width * 0.2} ${-height * 0.14}l${width * 0.24 - 16} ${height * 0.36}z" fill="${luck.pick(fabrics)}" fill-opacity=".7"/>`;

/**
 * The crown tops out at about size above ground, and one leaf colour serves its three green
 * circles.
 */
export const tree = (luck: Chance, x: number, ground: number, size: number) => {
  const leaf = luck.pick(['#7FA874', '#8DB57F', '#6E9A6B', '#9BBF86']);
  return `${shade(x, ground, size * 0.4, size * 0.06)}${rect(x - size * 0.04, ground - size * 0.4, size * 0.08, size * 0.4, '#8A6B50')}
    <circle cx="${x}" cy="${ground - size * 0.68}" r="${size * 0.34}" fill="${leaf}"/><circle cx="${x - size * 0.2}" cy="${ground - size * 0.5}" r="${size * 0.22}" fill="${leaf}"/>
    <circle cx="${x + size * 0.22}" cy="${ground - size * 0.52}" r="${size * 0.2}" fill="${leaf}"/><circle cx="${x - size * 0.08}" cy="${ground - size * 0.76}" r="${size * 0.16}" fill="#fff" fill-opacity=".16"/>`;
};

/**
 * This paints the full canvas, so it has to come first in a scene. The added 440 and 420 move the
 * second pair of clouds to the right.
 */
export const open = (luck: Chance) =>
  `${sky(luck)}${rect(0, 0, 960, 640, 'url(#sky)')}
  ${times(2, (index) => `<g fill="#fff" fill-opacity=".75"><ellipse cx="${luck.int(80, 380) + index * 440}" cy="${luck.int(70, 150)}" rx="74" ry="17"/><ellipse cx="${luck.int(120, 400) + index * 420}" cy="${luck.int(60, 140)}" rx="46" ry="20"/></g>`)}
  ${skyline(luck, 0, 960, 470, 190)}`;
