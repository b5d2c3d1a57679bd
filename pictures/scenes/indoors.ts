/*
 * Draws interior scenes and a floor plan as SVG strings on a canvas of 960 by 640. Each function
 * first picks its main colours or measures from luck, then joins pieces from the props into one
 * body and hands it to frame. Pieces are painted in the order they are written, so walls and floor
 * come first and furniture covers them. The same order decides which piece gets which draw from
 * luck, so moving or adding a piece that uses luck changes the rest of the picture. Mirroring is
 * drawn last, where a scene has it.
 */
import type { Chance } from '../../backoffice/frame/random';
import { times } from '../ornaments';
import { fabrics, floorBoards, frame, painting, plant, rect, round, shade, sky, skyline, sunlight, walls, windowTo, woods } from './props';

/**
 * The room is layered from back to front: wall and floor, window, light, pictures, rug, sofa, low
 * table and plant. The floor starts at 430, and the light patch starts just below that at 432.
 */
export function living(luck: Chance) {
  const fabric = luck.pick(fabrics);
  // This is a separate pick from the same list as the sofa, and nothing here keeps the two colours
  // apart.
  const cushion = luck.pick(fabrics);
  // The second picture appears only if luck.odds(60) holds. It then takes two more picks inside
  // painting, which moves the draw that decides the mirroring.
  return frame(
    `${rect(0, 0, 960, 440, luck.pick(walls))}${floorBoards(luck.pick(woods), 430)}
    ${windowTo(luck, 570, 80, 310, 270, luck.pick(['#F6F2EA', '#DDE4E6', '#E9DFD2']))}${sunlight(600, 260, 432)}
    ${painting(luck, 120, 96, 130, 100)}${luck.odds(60) ? painting(luck, 280, 96, 100, 100) : ''}
    <ellipse cx="350" cy="560" rx="330" ry="58" fill="#F7F3EC" fill-opacity=".85"/>
    ${shade(270, 506, 240, 14)}
    ${rect(50, 290, 430, 150, fabric, round(26))}${rect(36, 350, 60, 140, fabric, round(22))}${rect(436, 350, 60, 140, fabric, round(22))}
    ${rect(84, 400, 366, 84, fabric, round(16))}${rect(84, 400, 366, 84, '#fff', `fill-opacity=".16" ${round(16)}`)}${rect(265, 402, 4, 78, '#000', 'fill-opacity=".1"')}
    ${rect(104, 336, 78, 72, cushion, `${round(14)} transform="rotate(-8 140 370)"`)}${rect(360, 338, 76, 70, '#F8F5EF', `${round(14)} transform="rotate(7 400 370)"`)}
    ${shade(380, 582, 120, 10)}${rect(260, 520, 240, 16, '#8B6B4E', round(8))}${rect(284, 536, 10, 44, '#6F543C')}${rect(466, 536, 10, 44, '#6F543C')}
    ${rect(330, 508, 60, 12, '#F3EDE2', round(3))}<circle cx="430" cy="508" r="13" fill="#DCE6E0"/>
    ${plant(900, 520, 170)}`,
    luck.odds(50),
  );
}

/** An unfinished room (毛坯). */
export function bare(luck: Chance) {
  // This is the left edge of the glass. The window frame reaches from x - 10 to x + 370, so even
  // at 520 it ends at 890, inside the canvas, and at 380 it starts at 370, clear of the small
  // plate that ends at 358.
  const x = luck.int(380, 520);
  // The call to sky paints nothing itself but defines the gradient that the glass is filled with,
  // so it has to stay in the body. The skyline gets the glass edges as its limits, and the middle
  // bar at x + 176, 8 wide, is centred on the 360 of glass.
  return frame(
    `${sky(luck)}${rect(0, 0, 960, 440, luck.pick(['#D5D3CE', '#CFCFCC', '#DAD6CF']))}${rect(0, 440, 960, 200, '#B4B2AD')}
    <path d="M0 0h130v440L0 560z" fill="#000" fill-opacity=".08"/><path d="M0 560l130-120H0z" fill="#C4C2BE"/>${rect(130, 0, 830, 36, '#000', 'fill-opacity=".07"')}
    ${rect(x - 10, 100, 380, 270, '#6C7279')}${rect(x, 110, 360, 250, 'url(#sky)')}${skyline(luck, x, x + 360, 360, 140)}
    ${rect(x + 176, 110, 8, 250, '#6C7279')}${sunlight(x, 340, 442)}${rect(190, 150, 130, 290, '#A3A19C')}${rect(340, 280, 18, 18, '#8E8C88')}`,
    luck.odds(50),
  );
}

/**
 * The bed is built from the headboard forward, with mattress, blanket and pillows each covering
 * part of the piece before. Both bedside tables share the headboard's wood.
 */
export function bedroom(luck: Chance) {
  const fabric = luck.pick(fabrics);
  const wood = luck.pick(woods);
  // Here x is the left edge of a table 92 wide, and the shade and its glow are centred on x + 46.
  // Called with 60 and 532, the tables leave 8 units free on either side of the headboard, which
  // spans 160 to 524.
  const lamp = (x: number) =>
    `${rect(x, 408, 92, 84, wood)}${rect(x + 8, 444, 76, 3, '#000', 'fill-opacity=".18"')}${rect(x + 42, 366, 8, 42, '#B49B7C')}
    <path d="M${x + 22} 366l12-46h24l12 46z" fill="#FFF3D6"/><circle cx="${x + 46}" cy="350" r="66" fill="#FFE9B8" fill-opacity=".22"/>`;
  return frame(
    `${rect(0, 0, 960, 440, luck.pick(walls))}${floorBoards(luck.pick(woods), 430)}
    ${windowTo(luck, 700, 90, 200, 240, luck.pick(['#F6F2EA', '#DDE4E6', '#E3DAE0']))}${sunlight(700, 180, 432)}
    ${painting(luck, 250, 60, 180, 110)}
    ${lamp(60)}${lamp(532)}${shade(340, 606, 260, 18)}
    ${rect(160, 236, 364, 210, wood, round(18))}${times(5, (index) => rect(228 + index * 60, 246, 3, 150, '#000', 'fill-opacity=".1"'))}
    <path d="M168 430h348l54 170H114z" fill="#FBF9F5"/>
    <path d="M154 474h376l42 132q0 12-12 12H124q-12 0-12-12z" fill="${fabric}"/><path d="M154 474h376l8 26H146z" fill="#fff" fill-opacity=".55"/>
    ${rect(186, 378, 140, 70, '#fff', round(24))}${rect(358, 378, 140, 70, '#fff', round(24))}${rect(290, 400, 104, 52, luck.pick(fabrics), round(18))}`,
    luck.odds(50),
  );
}

/**
 * Tiles are painted before the window, hood and cabinets, which hide the joints behind them. The
 * plant gets 412 as its ground, the top edge of the worktop, so it stands there and not on the
 * floor.
 */
export function kitchen(luck: Chance) {
  const door = luck.pick(['#FFFFFF', '#DCE4DF', '#D5DEE8', '#E9DECF', '#8FA39A']);
  const top = luck.pick(['#5A5F66', '#E9E5DE', '#B99B7A']);
  // Cabinets repeat every 112 units, and a handle 24 wide at offset 44 sits in the middle of that
  // step. From 60 the first handle starts at 104 and the next at 216, between the dividing lines
  // at 172 and 284.
  const handles = (y: number, from: number, count: number) =>
    times(count, (index) => `${rect(from + index * 112, y, 108, 0, door)}${rect(from + 44 + index * 112, y, 24, 5, '#9A9186', round(2))}`);
  // One path holds all the joints: rows every 20 from y 250 and columns every 40 from x 60. These
  // limits repeat the tiled rectangle of 700 by 170 at 60, 250, so both must be changed together.
  const tiles = `${times(9, (row) => `M60 ${250 + row * 20}H760`)}${times(18, (column) => `M${60 + column * 40} 250V420`)}`;
  return frame(
    `${rect(0, 0, 960, 540, luck.pick(walls))}${rect(0, 540, 960, 100, '#D9D5CE')}<path d="M0 540h960M120 540L40 640M360 540l-40 100M600 540l40 100M840 540l80 100M0 584h960" stroke="#fff" stroke-width="3"/>
    ${rect(60, 250, 700, 170, '#F7F6F2')}<path d="${tiles}" stroke="#DDDAD2" stroke-width="2"/>
    ${windowTo(luck, 300, 120, 190, 190, '#F6F2EA')}
    ${rect(60, 60, 180, 150, door)}${rect(148, 60, 3, 150, '#000', 'fill-opacity=".1"')}${rect(120, 196, 20, 5, '#9A9186')}${rect(160, 196, 20, 5, '#9A9186')}
    <path d="M560 60h160v70l24 60H536l24-60z" fill="#C8CDD2"/>${rect(536, 184, 208, 12, '#A9AFB6')}
    ${rect(50, 412, 720, 18, top, round(4))}${rect(60, 430, 700, 116, door)}${times(6, (index) => rect(172 + index * 112, 432, 3, 112, '#000', 'fill-opacity=".1"'))}${handles(448, 60, 6)}
    ${rect(576, 404, 130, 9, '#2F3338', round(4))}${rect(608, 366, 60, 38, '#D56A4B', round(8))}${rect(664, 376, 26, 8, '#6B4B3A', round(4))}
    <path d="M392 412v-44q0-16 16-16t16 16" fill="none" stroke="#9AA3AB" stroke-width="8" stroke-linecap="round"/>
    ${shade(866, 552, 80, 8)}${rect(790, 120, 150, 430, '#E4E8EB', round(12))}${rect(790, 290, 150, 4, '#B8C0C6')}${rect(804, 220, 7, 54, '#A7B0B8', round(3))}${rect(804, 308, 7, 80, '#A7B0B8', round(3))}
    ${plant(110, 412, 70)}`,
    luck.odds(50),
  );
}

/**
 * The shower screen is translucent and painted after the wall, so the tile joints show through it.
 * The mirror's rim takes the same wood as the cabinet below.
 */
export function bath(luck: Chance) {
  const tile = luck.pick(['#E7EDEE', '#EDE8E0', '#DDE7E4', '#E4E6EC']);
  const wood = luck.pick(woods);
  // Rows lie 80 apart and columns 136 apart. Columns end at 470, where the floor begins and covers
  // the last 10 units of the wall.
  const grid = `${times(6, (row) => `M0 ${row * 80}H960`)}${times(8, (column) => `M${column * 136} 0V470`)}`;
  // A radius of 100 is half the mirror's height of 200, which gives it fully round ends.
  return frame(
    `${rect(0, 0, 960, 480, tile)}<path d="${grid}" stroke="#fff" stroke-width="4"/>${rect(0, 470, 960, 170, '#C9C6C0')}
    <path d="M0 540h960M200 470l-70 170M480 470v170M760 470l70 170" stroke="#fff" stroke-opacity=".6" stroke-width="3"/>
    ${rect(96, 84, 250, 200, '#F9FCFD', `${round(100)} stroke="${wood}" stroke-width="10"`)}<path d="M150 240l120-130M200 256l100-110" stroke="#DDEBF0" stroke-width="12" stroke-linecap="round"/>
    ${shade(220, 566, 170, 12)}${rect(60, 366, 320, 26, '#fff', round(8))}${rect(70, 392, 300, 120, wood)}${rect(218, 396, 3, 112, '#000', 'fill-opacity=".2"')}
    <path d="M150 366q0-38 70-38t70 38z" fill="#fff" stroke="#DADFE2" stroke-width="3"/><path d="M220 332v-26q0-14 22-12" stroke="#98A2A9" stroke-width="8" fill="none" stroke-linecap="round"/>
    ${shade(486, 580, 66, 9)}${rect(444, 356, 88, 92, '#fff', round(12))}<path d="M430 448h116q0 70-34 76l6 54h-60l6-54q-34-6-34-76z" fill="#FBFCFC"/>${rect(426, 440, 124, 14, '#fff', `${round(7)} stroke="#DADFE2" stroke-width="2"`)}
    ${rect(620, 40, 330, 560, '#CFE6EE', 'fill-opacity=".42" stroke="#8E989F" stroke-width="6"')}${rect(780, 40, 5, 560, '#8E989F')}
    <path d="M880 110v-30h-50" stroke="#98A2A9" stroke-width="8" fill="none"/>${rect(800, 78, 60, 10, '#98A2A9', round(5))}
    <path d="M650 330l100-190M680 380l130-240" stroke="#fff" stroke-opacity=".5" stroke-width="12"/>
    ${rect(400, 160, 12, 150, '#98A2A9', round(6))}${rect(396, 180, 96, 120, luck.pick(fabrics), round(6))}`,
    luck.odds(50),
  );
}

export function office(luck: Chance) {
  const chair = luck.pick(fabrics);
  // Every part scales with size, and y is the top of the desk, so the screen has negative offsets.
  // At size 200 the screen reaches from y - 52 to y - 10, and its stand starts at y - 12 to
  // overlap it.
  const desk = (x: number, y: number, size: number) =>
    `${shade(x + size * 0.5, y + size * 0.46, size * 0.55, 8)}${rect(x, y, size, size * 0.05, '#E9DCC8', round(3))}${rect(x + 6, y, size * 0.03, size * 0.44, '#8B9299')}${rect(x + size * 0.94, y, size * 0.03, size * 0.44, '#8B9299')}
    ${rect(x + size * 0.3, y - size * 0.26, size * 0.36, size * 0.21, '#333A42', round(4))}${rect(x + size * 0.46, y - size * 0.06, size * 0.04, size * 0.06, '#333A42')}
    ${rect(x + size * 0.36, y + size * 0.08, size * 0.26, size * 0.24, chair, round(10))}${rect(x + size * 0.47, y + size * 0.32, size * 0.04, size * 0.12, '#666')}`;
  // The ceiling is painted after the window posts and hides their tops. The larger desks at y 520
  // come after the smaller ones at 430, so the nearer row overlaps the far one. Without a second
  // argument to frame this scene is not mirrored.
  return frame(
    `${sky(luck)}${rect(0, 0, 960, 420, 'url(#sky)')}${skyline(luck, 0, 960, 420, 300, '#A9BFD2')}
    ${times(6, (index) => rect(index * 190 - 5, 60, 10, 360, '#5D6770'))}${rect(0, 410, 960, 14, '#5D6770')}${rect(0, 0, 960, 70, '#EEF0F1')}
    ${times(4, (index) => rect(70 + index * 230, 26, 150, 12, '#fff', `${round(6)} stroke="#D6DBDF"`))}
    ${rect(0, 424, 960, 216, luck.pick(['#B9BFC6', '#C9C2B8', '#AEB7BF']))}<path d="M0 500h960M0 580h960M240 424L120 640M480 424v216M720 424l120 216" stroke="#fff" stroke-opacity=".3" stroke-width="3"/>
    ${desk(90, 430, 200)}${desk(380, 430, 200)}${desk(670, 430, 200)}${desk(180, 520, 260)}${desk(540, 520, 260)}${plant(925, 560, 150)}`,
  );
}

export function shop(luck: Chance) {
  const accent = luck.pick(fabrics);
  // Twelve stripes of 52 cover x 170 to 794. The first six slant left and the others right, so the
  // awning spreads from its middle. Odd stripes are white.
  const stripes = times(
    12,
    (index) => `<path d="M${170 + index * 52} 210h52l${index < 6 ? -6 : 6} 66h-52z" fill="${index % 2 ? '#fff' : accent}"/>`,
  );
  // Each of the 15 goods on the shelves takes its own pick. The awning was built earlier but is
  // placed after the windows, so it hangs over them.
  return frame(
    `${sky(luck)}${rect(0, 0, 960, 640, '#D8CEC2')}${times(3, (index) => rect(110 + index * 280, 20, 160, 74, '#9CBCD2', 'stroke="#fff" stroke-width="8"'))}
    ${rect(120, 118, 720, 96, '#3C454E', round(6))}${rect(300, 148, 360, 36, '#FFF2D2', `${round(18)} fill-opacity=".9"`)}
    ${rect(150, 214, 660, 316, '#F6E9CF')}${rect(170, 270, 270, 250, '#BFD8E2', 'stroke="#55606A" stroke-width="8"')}${rect(570, 270, 220, 250, '#BFD8E2', 'stroke="#55606A" stroke-width="8"')}
    ${rect(452, 270, 106, 258, '#A9C8D6', 'stroke="#55606A" stroke-width="8"')}${rect(538, 392, 6, 50, '#fff')}
    ${times(3, (row) => rect(186, 330 + row * 62, 238, 7, '#A98768') + times(5, (item) => rect(196 + item * 46, 300 + row * 62, 30, 30, luck.pick(fabrics), round(5))))}
    <path d="M600 500l70-210M640 510l80-220" stroke="#fff" stroke-opacity=".4" stroke-width="12"/>${stripes}
    ${rect(0, 528, 960, 112, '#C6C2BB')}<path d="M0 580h960M160 528l-40 112M480 528v112M800 528l40 112" stroke="#fff" stroke-opacity=".6" stroke-width="3"/>${plant(110, 590, 150)}${plant(856, 590, 150)}`,
  );
}

export function floorplan(luck: Chance) {
  // These three values move the inner walls inside a fixed outline from 140 to 820 and 70 to 520.
  // Even when split is 500 and third is 650, the second bedroom is 150 wide, enough for a bed of
  // 92 set 18 from the wall.
  const split = luck.int(400, 500);
  const middle = luck.int(300, 350);
  const third = luck.int(650, 700);
  // The 9 added to y lowers the baseline so that text of size 26 looks centred in height.
  const room = (x: number, y: number, width: number, height: number, name: string, fill: string) =>
    `${rect(x, y, width, height, fill)}<text x="${x + width / 2}" y="${y + height / 2 + 9}" font-size="26" text-anchor="middle" fill="#5B6570">${name}</text>`;
  const bed = (x: number, y: number) =>
    `${rect(x, y, 92, 76, '#fff', `${round(8)} stroke="#C7CDD3" stroke-width="3"`)}${rect(x + 8, y + 6, 34, 20, '#EDF0F3', round(5))}${rect(x + 50, y + 6, 34, 20, '#EDF0F3', round(5))}`;
  // The white rectangle is 14 thick and cuts through a wall line of 12, so doors have to be
  // painted after the walls. Turn 0 runs the opening to the right with the leaf below; -90 runs it
  // upward with the leaf on the right.
  const door = (x: number, y: number, turn: number) =>
    `<g transform="translate(${x} ${y}) rotate(${turn})">${rect(-2, -7, 58, 14, '#fff')}<path d="M0 0v54a54 54 0 0 0 54-54" fill="none" stroke="#9AA4AE" stroke-width="3"/></g>`;
  // Mirroring stays off because it would turn the room names backwards.
  return frame(
    `${rect(0, 0, 960, 640, '#fff')}
    ${room(140, 70, split - 140, middle - 70, '主卧', '#F6EFE6')}${room(split, 70, third - split, middle - 70, '次卧', '#EAF1F6')}${room(third, 70, 820 - third, middle - 70, '厨房', '#F3F1EA')}
    ${room(140, middle, 150, 520 - middle, '卫', '#E6F0F0')}${room(290, middle, third - 290, 520 - middle, '客厅', '#FBF7F0')}${room(third, middle, 820 - third, 520 - middle, '餐厅', '#F7F3EC')}${room(290, 520, third - 290, 60, '阳台', '#EFF4EA')}
    ${bed(160, 90)}${bed(split + 18, 90)}
    <path d="M140 70h680v450H140zM${split} 70v${middle - 70}M${third} 70v${middle - 70}M140 ${middle}H820M290 ${middle}V520M290 520v60h${third - 290}v-60" fill="none" stroke="#3E4750" stroke-width="12" stroke-linejoin="round"/>
    ${door(split - 70, middle, 0)}${door(split + 16, middle, 0)}${door(290, middle + 110, -90)}${door(820, 500, -90)}${rect(third + 14, middle - 7, 70, 14, '#fff')}${rect(third - 4, middle + 20, 8, 80, '#FBF7F0')}
    ${rect(340, 514, 220, 12, '#BFD9EA')}${rect(190, 64, 120, 12, '#BFD9EA')}${rect(split + 40, 64, 90, 12, '#BFD9EA')}`,
    false,
  );
}
