/*
 * Draws exterior scenes, and a parking hall, as SVG strings on the same canvas as the rooms.
 * Except for the parking hall, each scene begins with open, which fills the whole canvas, and then
 * adds buildings, ground and details from back to front. Ground is painted after the towers and
 * covers their feet. None of the scenes contains text, so those that let luck mirror them stay
 * readable.
 */
import type { Chance } from '../../backoffice/frame/random';
import { times } from '../ornaments';
import { frame, open, rect, round, shade, tree, woods } from './props';

/**
 * Fits as many windows as the wall has room for and spreads the columns evenly. Each pane takes
 * one draw from luck, so a taller or wider tower also changes what later pieces get.
 */
function tower(luck: Chance, x: number, top: number, width: number, ground: number, wall: string) {
  // A tower from 120 down to 500 gives 340 / 34, so 10 rows. The 40 held back leaves wall above
  // and below the panes.
  const rows = Math.floor((ground - top - 40) / 34);
  // Each column needs its pane of 30 plus 16 of space. A width of 210 gives 4 columns and a gap of
  // (210 - 120) / 5 = 18. Below a width of 66 no column fits and the wall stays blank.
  const columns = Math.floor((width - 20) / 46);
  const gap = (width - columns * 30) / (columns + 1);
  const panes = times(rows, (row) =>
    times(columns, (column) => {
      const left = x + gap + column * (30 + gap);
      const y = top + 22 + row * 34;
      // Columns with an even index also get a pale ledge, 4 units wider than the pane on each
      // side.
      return `${rect(left, y, 30, 20, luck.odds(12) ? '#FFE7B0' : '#8FB1CC')}${column % 2 ? '' : rect(left - 4, y + 15, 38, 9, '#fff', 'fill-opacity=".8"')}`;
    }),
  );
  // The darker strip over the right 22% comes before the panes, so it shades the wall but not the
  // windows.
  return `${rect(x, top, width, ground - top, wall)}${rect(x + width * 0.78, top, width * 0.22, ground - top, '#000', 'fill-opacity=".07"')}${rect(x - 5, top - 9, width + 10, 12, '#fff')}${panes}`;
}

/**
 * The three towers share one wall colour and differ in height. Each top is drawn from luck before
 * that tower's panes, as it is an argument of the call.
 */
export function facade(luck: Chance) {
  const wall = luck.pick(['#EADFD0', '#E3E6E8', '#E6D3C2', '#D9DFE0', '#F0E7DA']);
  return frame(
    `${open(luck)}${tower(luck, 70, luck.int(120, 200), 210, 500, wall)}${tower(luck, 350, luck.int(50, 110), 240, 510, wall)}${tower(luck, 670, luck.int(130, 210), 210, 500, wall)}
    ${rect(0, 496, 960, 144, '#A9C58F')}<path d="M380 500h190l150 140H230z" fill="#DAD6CE"/>
    ${tree(luck, 60, 560, 170)}${tree(luck, 300, 530, 120)}${tree(luck, 640, 530, 126)}${tree(luck, 890, 572, 190)}${tree(luck, 190, 600, 130)}`,
  );
}

export function garden(luck: Chance) {
  const wall = luck.pick(['#EADFD0', '#E3E6E8', '#E6D3C2']);
  // Each flower takes four draws, 104 in all, and they happen before those of the sky and towers,
  // although the flowers are painted near the end.
  const flowers = times(
    26,
    () =>
      `<circle cx="${luck.int(20, 300)}" cy="${luck.int(540, 620)}" r="${luck.int(4, 7)}" fill="${luck.pick(['#F0A3A0', '#F6D27A', '#fff', '#C6A6D8'])}"/>`,
  );
  return frame(
    `${open(luck)}${tower(luck, 560, 90, 190, 410, wall)}${tower(luck, 790, 140, 160, 410, wall)}${rect(0, 400, 960, 240, '#A6C78C')}
    <path d="M0 470q240-70 470-40t490-20v-14H0z" fill="#8FB678"/>
    <path d="M420 640q-60-90 60-130t20-104h52q60 70-30 116t40 118z" fill="#E4DED2"/>
    <ellipse cx="730" cy="540" rx="180" ry="52" fill="#9CCBDD"/><ellipse cx="700" cy="530" rx="90" ry="12" fill="#fff" fill-opacity=".35"/>
    ${tree(luck, 120, 470, 230)}${tree(luck, 300, 440, 150)}${tree(luck, 900, 470, 170)}${flowers}
    ${shade(330, 560, 76, 7)}${rect(262, 508, 136, 12, '#9B7350', round(4))}${rect(262, 484, 136, 10, '#9B7350', round(4))}${rect(274, 520, 8, 38, '#6F543C')}${rect(378, 520, 8, 38, '#6F543C')}`,
    luck.odds(50),
  );
}

/**
 * The side wing starts at 530 and overlaps the main wall, which ends at 540, so no seam shows. The
 * main roof has its ridge at 390, the middle of that wall, and overhangs it by 28 on both sides.
 */
export function villa(luck: Chance) {
  const wall = luck.pick(['#F4ECE0', '#EDEFEE', '#EBDCCB']);
  const roof = luck.pick(['#8C5B49', '#5F6B78', '#77665A']);
  const pane = (x: number, y: number, width: number, height: number) =>
    `${rect(x, y, width, height, '#9CC0D8', 'stroke="#fff" stroke-width="7"')}${rect(x + width / 2 - 2, y, 4, height, '#fff')}`;
  return frame(
    `${open(luck)}${rect(0, 452, 960, 188, '#A6C78C')}${tree(luck, 110, 470, 260)}${tree(luck, 880, 476, 240)}
    ${rect(240, 250, 300, 240, wall)}<path d="M212 256L390 140l178 116z" fill="${roof}"/>${rect(530, 320, 210, 170, wall)}<path d="M520 324h240l-40-62H540z" fill="${roof}"/>
    ${pane(276, 286, 90, 70)}${pane(416, 286, 90, 70)}${pane(276, 392, 90, 98)}${rect(430, 390, 66, 100, luck.pick(woods))}<circle cx="484" cy="444" r="4" fill="#fff"/>
    ${rect(566, 372, 142, 118, '#D9DEE1')}${times(4, (index) => rect(566, 396 + index * 24, 142, 3, '#B4BCC2'))}
    <path d="M430 490h66l90 150H360zM566 490h142l150 150H640z" fill="#DDD8CE"/>
    ${times(9, (index) => `<circle cx="${250 + index * 20}" cy="${496 + (index % 2) * 5}" r="15" fill="#7FA874"/>`)}${tree(luck, 60, 620, 150)}`,
    luck.odds(50),
  );
}

export function factory(luck: Chance) {
  const wall = luck.pick(['#DCE3E8', '#E6E1D8', '#D3DDE0']);
  const trim = luck.pick(['#4F7FA8', '#5E8C7A', '#B0694F']);
  // Five roof teeth, each 160 wide, span the 800 of the hall from x 80. Their upright side is on
  // the left and carries the window.
  const roofs = times(
    5,
    (index) =>
      `<path d="M${80 + index * 160} 260v-70l160 70z" fill="${trim}"/><path d="M${88 + index * 160} 250v-44l34 14v30z" fill="#BFDCEA"/>`,
  );
  // The wall starts at 256 and covers the lower 4 units of the teeth, which end at 260. Wheels
  // come last so that they lie over the body of the van.
  return frame(
    `${open(luck)}${roofs}${rect(80, 256, 800, 244, wall)}${times(20, (index) => rect(80 + index * 40, 260, 2, 240, '#000', 'fill-opacity=".05"'))}${rect(80, 300, 800, 14, trim)}
    ${times(3, (index) => rect(130 + index * 250, 360, 160, 140, '#F4F6F7', 'stroke="#9AA4AC" stroke-width="6"') + times(5, (line) => rect(133 + index * 250, 384 + line * 24, 154, 3, '#C3CBD1')))}
    ${rect(0, 498, 960, 142, '#B4B7B8')}<path d="M0 560h960" stroke="#fff" stroke-width="6" stroke-dasharray="60 44"/>
    ${shade(640, 596, 150, 12)}${rect(540, 466, 190, 112, '#F7F8F8', round(6))}${rect(540, 520, 190, 12, trim)}<path d="M734 500h44l26 40v38h-70z" fill="${trim}"/><path d="M746 510h28l16 28h-44z" fill="#CFE4EE"/>
    ${[580, 690, 772].map((x) => `<circle cx="${x}" cy="582" r="20" fill="#3A4047"/><circle cx="${x}" cy="582" r="8" fill="#C9CFD4"/>`).join('')}`,
    luck.odds(50),
  );
}

/**
 * This scene has no sky and paints its own ceiling, wall and floor. The lines between the bays
 * spread toward the viewer, and the car is painted after the pillars.
 */
export function parking(luck: Chance) {
  const paint = luck.pick(['#5FA58B', '#6C93BD', '#C9A45C']);
  const car = luck.pick(['#F2F4F5', '#5D6B7A', '#B9575A', '#3F5F86']);
  return frame(
    `${rect(0, 0, 960, 300, '#E5E7E8')}${rect(0, 0, 960, 70, '#CDD1D4')}${times(3, (index) => rect(120 + index * 280, 44, 170, 14, '#fff', round(7)))}${rect(0, 230, 960, 70, paint)}
    ${rect(0, 300, 960, 340, '#AEB4B8')}<path d="M250 300L60 640M470 300l-40 340M690 300l140 340" stroke="#fff" stroke-width="11"/><path d="M0 306h960" stroke="#fff" stroke-width="6"/>
    ${[190, 700].map((x) => `${rect(x, 60, 74, 300, '#F1F2F2')}${rect(x, 250, 74, 110, '#FFD257')}${times(3, (index) => `<path d="M${x} ${286 + index * 36}l74-36v16l-74 36z" fill="#3A4047"/>`)}`).join('')}
    ${shade(560, 520, 120, 16)}<path d="M470 420l26-70q6-14 22-14h86q16 0 22 14l28 70z" fill="${car}"/><path d="M492 412l20-54h100l20 54z" fill="#BFD6E0"/>${rect(452, 414, 222, 84, car, round(20))}
    ${rect(462, 440, 44, 20, '#FFF0C2', round(8))}${rect(620, 440, 44, 20, '#FFF0C2', round(8))}${rect(524, 462, 78, 18, '#fff', round(4))}${rect(466, 490, 38, 32, '#33383E', round(8))}${rect(622, 490, 38, 32, '#33383E', round(8))}`,
    luck.odds(50),
  );
}

export function land(luck: Chance) {
  // The same soil fills the wide strip and the marked plot, so only the dashed white outline sets
  // the plot apart.
  const soil = luck.pick(['#D4BE93', '#C9C08A', '#BFC590']);
  // Eleven posts stand 92 apart from x 20, so the last is at 940 and the fence runs nearly the
  // full width. The sign has bars instead of words.
  return frame(
    `${open(luck)}<path d="M0 420q200-90 420-30t540-40v290H0z" fill="#9DBE84"/><path d="M0 470h960v170H0z" fill="${soil}"/>
    <path d="M120 480h700l120 140H20z" fill="${soil}" stroke="#fff" stroke-width="6" stroke-dasharray="26 16"/>
    ${times(14, () => `<path d="M${luck.int(60, 900)} ${luck.int(500, 620)}q6-14 12 0q6-14 12 0" stroke="#8FA36B" stroke-width="4" fill="none"/>`)}
    ${times(11, (index) => rect(20 + index * 92, 432, 8, 46, '#F3EFE6'))}${rect(0, 444, 960, 6, '#F3EFE6')}${tree(luck, 860, 452, 170)}${tree(luck, 80, 448, 130)}
    ${rect(440, 400, 8, 110, '#7D6650')}${rect(560, 400, 8, 110, '#7D6650')}${rect(420, 372, 168, 66, '#fff', `${round(6)} stroke="#4F7FA8" stroke-width="6"`)}${rect(446, 392, 116, 8, '#4F7FA8')}${rect(446, 410, 80, 8, '#C3CEDA')}`,
    luck.odds(50),
  );
}

/** A plan seen from above: rooms along a hall, walls and doors. */
