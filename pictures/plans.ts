/** The plan of a home seen from above: bedrooms and baths along the top, living rooms and kitchen below, balconies outside. */

const [left, top, width, middle, bottom] = [110, 60, 740, 280, 520];
/**
 * Walls are lines centred on the edges of the spaces, so neighbours share one wall.
 */
const wall = 'stroke="#3E4750" stroke-width="10" stroke-linejoin="round"';

type Space = [name: string, share: number, fill: string];

const space = (x: number, y: number, across: number, down: number, name: string, fill: string) =>
  `<rect x="${x}" y="${y}" width="${across}" height="${down}" fill="${fill}" ${wall}/>
  <text x="${x + across / 2}" y="${y + down / 2 + 9}" font-size="26" text-anchor="middle" fill="#5B6570">${name}</text>`;

const pane = (x: number, y: number, across: number) => `<rect x="${x}" y="${y - 6}" width="${across}" height="12" fill="#BFD9EA"/>`;

/**
 * The white line is 12 wide and so hides the wall of 10 beneath it.
 */
const door = (x: number, y: number) =>
  `<path d="M${x} ${y}h40" stroke="#fff" stroke-width="12"/><path d="M${x} ${y}v-40a40 40 0 0 1 40 40" fill="none" stroke="#9AA4AE" stroke-width="3"/>`;

/** Rooms side by side, each as wide as its share. */
function row(spaces: Space[]) {
  // Shares of 2.4, 1.8 and 1 add up to 5.2, so one unit is about 142 and the main bedroom about
  // 342 wide.
  const unit = width / spaces.reduce((sum, [, share]) => sum + share, 0);
  let x = left;
  // Moves `x` on to the next space, then subtracts the same width to return this space's left
  // edge.
  return spaces.map(([name, share, fill]) => ({ name, fill, across: share * unit, x: (x += share * unit) - share * unit }));
}

const some = (count: number, make: (index: number) => Space) => Array.from({ length: count }, (_, index) => make(index));

export function drawPlan(bedrooms: number, halls: number, baths: number, balconies: number) {
  const bath: Space = ['卫', 1, '#E6F0F0'];
  // The first bedroom is the main one. Baths are split with the larger half here: of three, two
  // are above and one below.
  const upper = row([
    ...some(bedrooms, (index) => (index ? ['次卧', 1.8, '#EAF1F6'] : ['主卧', 2.4, '#F6EFE6'])),
    ...some(Math.ceil(baths / 2), () => bath),
  ]);
  // The kitchen is always present, so this row is never empty. Halls come first, which also gives
  // them the balconies first.
  const lower = row([
    ...some(halls, (index) => [['客厅', '餐厅'][index] ?? '起居室', index ? 2 : 3.6, '#FBF7F0']),
    ['厨房', 1.5, '#F3F1EA'],
    ...some(Math.floor(baths / 2), () => bath),
  ]);
  // Windows and doors come after the rooms because they paint over the walls. A lower space gets
  // at most one balcony, and further ones are dropped. The turned doors lie in the left walls of
  // the lower spaces, so the first one opens through the outer wall.
  const parts = [
    ...upper.map(({ x, across, name, fill }) => space(x, top, across, middle - top, name, fill)),
    ...lower.map(({ x, across, name, fill }) => space(x, middle, across, bottom - middle, name, fill)),
    ...lower.slice(0, balconies).map(({ x, across }) => space(x, bottom, across, 64, '阳台', '#EFF4EA')),
    ...upper.map(({ x, across }) => pane(x + across / 4, top, across / 2) + door(x + 12, middle)),
    ...lower.map(({ x, across }) => pane(x + across / 4, bottom, across / 2)),
    ...lower.map(({ x }) => `<g transform="rotate(90 ${x} ${middle + 20})">${door(x, middle + 20)}</g>`),
  ];
  return `<svg xmlns="http://www.w3.org/2000/svg" width="960" height="640"><rect width="960" height="640" fill="#fff"/>${parts.join('')}</svg>`;
}
