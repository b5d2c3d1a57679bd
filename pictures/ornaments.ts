/** The parts of which the backgrounds of posters and cards are made. */
import { chance } from '../backoffice/frame/random';

/** Drawn at twice its size, to be sharp. */
export const sheet = (width: number, height: number, ...layers: string[]) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width * 2}" height="${height * 2}" viewBox="0 0 ${width} ${height}">${layers.join('')}</svg>`;

/**
 * The drawings are joined without a separator, so this serves for path data as well as for
 * elements. A count of zero or less gives an empty string.
 */
export const times = (count: number, draw: (index: number) => string) => Array.from({ length: count }, (_, index) => draw(index)).join('');

/** Fills a path with colours that run from top to bottom; holes in the path stay open. */
export function wash(colors: string[], path = 'M0 0h999v1500H0z', height = 974) {
  // The id comes from the colours, without the "#" that `url(#…)` uses as its mark. Washes of the
  // same colours in one drawing share an id and therefore need the same height.
  const id = `wash${colors.join('').replaceAll('#', '')}`;
  // The colours are spread evenly: three stand at 0, 0.5 and 1. At least two are needed, as one
  // would divide zero by zero.
  const stops = colors.map((color, index) => `<stop offset="${index / (colors.length - 1)}" stop-color="${color}"/>`).join('');
  // The gradient is measured in the drawing's units from y = 0, not from the path's own box. Below
  // `height` the last colour goes on.
  return `<linearGradient id="${id}" gradientUnits="userSpaceOnUse" x1="0" x2="0" y1="0" y2="${height}">${stops}</linearGradient><path d="${path}" fill-rule="evenodd" fill="url(#${id})"/>`;
}

export const shape = (path: string, color: string) => `<path d="${path}" fill="${color}" fill-rule="evenodd"/>`;
export const stroke = (path: string, color: string, width = 1.5) =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}"/>`;
export const dot = (x: number, y: number, radius: number, color: string) => `<circle cx="${x}" cy="${y}" r="${radius}" fill="${color}"/>`;
export const ring = (x: number, y: number, radius: number, color: string, width = 1.5) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="none" stroke="${color}" stroke-width="${width}"/>`;

/** The path of a box; its corners go clockwise from the top left. */
export function boxPath(x: number, y: number, width: number, height: number, corners: number | number[] = 0) {
  // One number rounds all four corners; a list that is too short leaves the rest square.
  const [a = 0, b = 0, c = 0, d = 0] = typeof corners === 'number' ? [corners, corners, corners, corners] : corners;
  const turn = (radius: number, toX: number, toY: number) => `A${radius} ${radius} 0 0 1 ${toX} ${toY}`;
  const [right, bottom] = [x + width, y + height];
  // Starts after the top left corner and goes round clockwise. A width of 170 with two upper
  // corners of 85 leaves no straight top, which makes an arch. Neighbouring radii must not add up
  // to more than their side.
  return `M${x + a} ${y}H${right - b}${turn(b, right, y + b)}V${bottom - c}${turn(c, right - c, bottom)}H${x + d}${turn(d, x, bottom - d)}V${y + a}${turn(a, x + a, y)}z`;
}

export const sans = 'Noto Sans CJK SC';
export const serif = 'Noto Serif CJK SC';

/**
 * Letter spacing also follows the last letter, which would push centred text to the left by half
 * of it. At x = 288 with spacing 8 the text is therefore centred on 292.
 */
export const words = (
  text: string,
  x: number,
  y: number,
  size: number,
  color: string,
  { font = serif, anchor = 'middle', spacing = 0, bold = true } = {},
) =>
  `<text x="${anchor === 'middle' ? x + spacing / 2 : x}" y="${y}" font-size="${size}" fill="${color}" font-family="${font}" font-weight="${bold ? 'bold' : 'normal'}" text-anchor="${anchor}" letter-spacing="${spacing}">${text}</text>`;

/** Towers that stand on a line, some of their windows lit. */
export function skyline(base: number, tallest: number, color: string, light = '', seed = 1) {
  // Drawings that put one skyline before another pass different seeds, such as 4 and the default
  // 1.
  const luck = chance(seed);
  return times(13, (index) => {
    // The order of the draws matters: position, height, then windows. An extra draw would change
    // the towers after it, and so does passing `light`.
    const [x, height] = [index * 52 - luck.int(4, 20), luck.int(tallest * 0.35, tallest)];
    // Three windows make a row. Place 4 is column 1 of row 1, so it lies 22 from the tower's left
    // side and 30 below its top.
    const pane = (place: number) =>
      luck.odds(38) ? shape(boxPath(x + 9 + (place % 3) * 13, base - height + 12 + Math.floor(place / 3) * 18, 6, 9), light) : '';
    // A height of 100 gives four rows, or twelve places. The lowest window always ends at least 15
    // above the base.
    return shape(boxPath(x, base - height, 50, height), color) + (light ? times(Math.floor(height / 18 - 1) * 3, pane) : '');
  });
}

/** Small shapes, scattered over a box. */
export function strewn(count: number, [x, y, width, height]: [number, number, number, number], draw: (index: number) => string) {
  // The count is also the seed. `draw` has to draw around the origin, since each shape is turned
  // there and then moved.
  const luck = chance(count);
  return times(
    count,
    (index) =>
      `<g transform="translate(${x + luck.int(0, width)} ${y + luck.int(0, height)}) rotate(${luck.int(0, 180)})">${draw(index)}</g>`,
  );
}

/**
 * A ray is about 10 degrees wide and the next starts 20 degrees on, so rays and gaps look equal.
 */
export const rays = (x: number, y: number, color: string) =>
  times(18, (index) => `<path d="M0 0L-110 -1300H110z" fill="${color}" transform="translate(${x} ${y}) rotate(${index * 20})"/>`);

/**
 * Fifty lines have to reach across the poster: a pitch of 24 ends at 1176, while 19 would stop at
 * 931, short of 974.
 */
export const grid = (pitch: number, color: string) =>
  stroke(
    times(50, (index) => `M${index * pitch} 0V1300M0 ${index * pitch}H700`),
    color,
    1,
  );

/**
 * The ridge runs 900 to the right from -160 + `shift`. A shift above 160 would uncover the left
 * edge.
 */
export const hills = (top: number, color: string, shift = 0) =>
  shape(`M${-160 + shift} ${top}q90-70 180-16t170-30 190 10 200-24 160 30V1300H-160z`, color);

/** A twig with leaves that grows upwards, then is turned. */
export const twig = (x: number, y: number, turn: number, color: string) =>
  `<g transform="translate(${x} ${y}) rotate(${turn})">${stroke('M0 0V-150', color, 2.5)}${times(
    9,
    (index) =>
      `<path d="M0 0q-18-22 0-52q18 30 0 52" fill="${color}" transform="translate(0 ${-20 - index * 15}) rotate(${index === 8 ? 0 : index % 2 ? 48 : -48})"/>`,
  )}</g>`;

export const coin = (radius: number) =>
  dot(0, 0, radius, '#F7C04A') + ring(0, 0, radius - 3, '#D9922B') + shape(boxPath(-4, -4, 8, 8), '#D9922B');
