/*
 * Draws a map tile as SVG from nothing but its path. mapTileAt reads zoom, x and y, tileAt
 * supplies the projection for that tile, and crossing places the street corners. Streets and parks
 * depend only on their column and row numbers, never on the tile, which is why neighbouring tiles
 * meet without seams. Names come from the tables of zones and districts.
 */
import { svg } from '../../../pictures/shapes';
import { chance } from '../../frame/random';
import { districts, zones } from './places';

/**
 * Longitude comes first, as x does; swapped values would land far off the map.
 */
type Point = [longitude: number, latitude: number];

const size = 256;

/** Degrees from one street to the next; every fourth is a main road. */
const block = 0.005;

/**
 * An open line, stroked with a width in degrees, so the river grows with the zoom.
 */
const river: Point[] = [
  [120.08, 30.09],
  [120.125, 30.15],
  [120.137, 30.19],
  [120.165, 30.207],
  [120.195, 30.217],
  [120.222, 30.228],
  [120.238, 30.255],
  [120.26, 30.285],
  [120.32, 30.29],
  [120.4, 30.27],
  [120.46, 30.36],
  [120.7, 30.38],
];
/**
 * The outline is not closed here; mapTileAt appends the Z and fills it.
 */
const lake: Point[] = [
  [120.134, 30.252],
  [120.147, 30.256],
  [120.15, 30.24],
  [120.14, 30.233],
];

/** One tile of the usual grid of web maps. */
function tileAt(zoom: number, x: number, y: number) {
  // Tiles along one side of the world: 512 at zoom 9. Longitude is linear in the column, while
  // latitude follows the Mercator projection.
  const count = 2 ** zoom;
  const longitudeAt = (column: number) => (column / count) * 360 - 180;
  const latitudeAt = (row: number) => (Math.atan(Math.sinh(Math.PI * (1 - (2 * row) / count))) * 180) / Math.PI;
  // Pixels count from this tile's top left corner. Points outside the tile give values below 0 or
  // above 256, which lines need to run on across the edge.
  const pixels = ([longitude, latitude]: Point) => [
    (((longitude + 180) / 360) * count - x) * size,
    (((1 - Math.asinh(Math.tan((latitude * Math.PI) / 180)) / Math.PI) / 2) * count - y) * size,
  ];
  /** The numbers of the streets between two degrees, and a few beyond. */
  const streets = (from: number, to: number, step: number) => {
    // Rounds down to a multiple of step, so that all tiles choose the same streets. Street 24030
    // with step 4 gives (6007 - 2) * 4 = 24020. The extra steps cover streets that bend into the
    // tile.
    const first = (Math.floor(from / block / step) - 2) * step;
    return Array.from({ length: Math.ceil((to - from) / block / step) + 5 }, (_, position) => first + position * step);
  };
  return {
    pixels,
    perDegree: (count * size) / 360,
    line: (points: Point[]) => `M${points.map((point) => pixels(point).map((value) => value.toFixed(1))).join('L')}`,
    columns: (step: number) => streets(longitudeAt(x), longitudeAt(x + 1), step),
    // Rows count southwards, so y + 1 is the lower latitude and has to come first.
    rows: (step: number) => streets(latitudeAt(y + 1), latitudeAt(y), step),
  };
}

/** Streets bend a little, the same way on every tile. */
const crossing = (column: number, row: number): Point => [
  (column + Math.sin(row / 5) * 0.7 + Math.sin(column * 1.7) * 0.2) * block,
  (row + Math.sin(column / 7) * 0.6 + Math.sin(row * 2.3) * 0.2) * block,
];

/**
 * From zoom 13 each zone is named at its own place. Below that a district is named at its first
 * zone, and a district without zones is left out.
 */
function names(zoom: number): [name: string, place: Point][] {
  if (zoom >= 13) return zones.all().map(({ zoneName, longitude, latitude }) => [zoneName, [longitude, latitude]]);
  return districts.all().flatMap(({ districtName }) => {
    const zone = zones.first((known) => known.districtName === districtName);
    return zone ? [[districtName, [zone.longitude, zone.latitude]]] : [];
  });
}

/** A sketch of the demo companies' city at "/map/zoom/x/y.svg", so that the map works without a provider. */
export function mapTileAt(path: string) {
  // A path that doesn't match leaves zoom at 0, so the next check refuses it too.
  const [zoom = 0, x = 0, y = 0] = /^\/map\/(\d\d?)\/(\d+)\/(\d+)\.svg$/.exec(path)?.slice(1).map(Number) ?? [];
  if (zoom < 9 || zoom > 18) return undefined;
  const { pixels, perDegree, line, columns, rows } = tileAt(zoom, x, y);
  // The step between drawn streets. Wider steps at low zoom keep the number of path points down.
  const fine = zoom >= 13 ? 1 : zoom >= 11 ? 4 : 16;

  const grid = (step: number) =>
    columns(step)
      .map((column) => line(rows(fine).map((row) => crossing(column, row))))
      .join('') +
    rows(step)
      .map((row) => line(columns(fine).map((column) => crossing(column, row))))
      .join('');
  // A generator for each corner, seeded by column and row, lets every tile that touches a park
  // reach the same decision about it.
  const parks = columns(fine).flatMap((column) =>
    rows(fine)
      .filter((row) => chance(column * 7919 + row).odds(8))
      .map((row) =>
        line([crossing(column, row), crossing(column + fine, row), crossing(column + fine, row + fine), crossing(column, row + fine)]),
      ),
  );
  const stroke = (shape: string, colour: string, width: number, fill = 'none') =>
    `<path d="${shape}" fill="${fill}" stroke="${colour}" stroke-width="${width}" stroke-linejoin="round"/>`;
  const labels = names(zoom).map(([name, place]) => {
    const [left, top] = pixels(place);
    return `<text x="${left}" y="${top}">${name}</text>`;
  });
  // At zoom 13 a degree is about 5825 pixels, which would give 1.2, so the minimum of 1.5 applies;
  // at zoom 14 the width is about 2.3.
  const road = Math.max(1.5, perDegree * 0.0002);

  // Later shapes cover earlier ones: parks, minor roads, main roads, water, then names.
  return svg(
    size,
    size,
    `<rect width="100%" height="100%" fill="#EFF1F3"/><path d="${parks.join('')}" fill="#D5EBCF"/>
    ${stroke(grid(fine), '#fff', road)}${stroke(grid(fine * 4), '#FCE3AE', road * 1.8)}
    ${stroke(line(river), '#B3D7F5', perDegree * 0.007)}${stroke(`${line(lake)}Z`, '#B3D7F5', perDegree * 0.008, '#B3D7F5')}
    <g font-family="sans-serif" font-size="13" text-anchor="middle" fill="#6B7585" stroke="#fff" stroke-width="3" paint-order="stroke">${labels.join('')}</g>`,
  );
}
