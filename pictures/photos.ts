import type { Chance } from '../backoffice/frame/random';

/** Photos of properties, drawn: each kind varies in colours and furniture with the chance that it is given. */

const walls = ['#F3EEE6', '#E8EDF0', '#EFE8E1', '#E7ECE3', '#F1EAE6', '#E6E9F1'];
const woods = ['#CFA87F', '#B98F68', '#DABD9B', '#A98768', '#CDBBA6'];
const fabrics = ['#7C95B2', '#8DA58C', '#C79276', '#AE9F8C', '#6E7F93', '#C7A55F', '#A98A9C'];
const skies = [
  ['#A9D4F5', '#E9F5FC'],
  ['#9CC6EE', '#F6EBDD'],
  ['#B9D9EC', '#F3F8FA'],
];

const frame = (body: string, flip = false) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="960" height="640">${flip ? `<g transform="translate(960) scale(-1 1)">${body}</g>` : body}</svg>`;

const rect = (x: number, y: number, width: number, height: number, fill: string, more = '') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${fill}" ${more}/>`;

const round = (radius: number) => `rx="${radius}"`;

const shade = (x: number, y: number, width: number, height: number) =>
  `<ellipse cx="${x}" cy="${y}" rx="${width}" ry="${height}" fill="#3A2E22" fill-opacity=".16"/>`;

const repeat = (count: number, draw: (index: number) => string) => Array.from({ length: count }, (_, index) => draw(index)).join('');

const sky = (luck: Chance, id = 'sky') => {
  const [top, bottom] = luck.pick(skies);
  return `<defs><linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient></defs>`;
};

/** A row of far buildings that stand on `ground`. */
const skyline = (luck: Chance, left: number, right: number, ground: number, height: number, fill = '#B4C7D8') => {
  let drawn = '';
  for (let x = left; x < right;) {
    const width = Math.min(luck.int(26, 64), right - x);
    const top = luck.int(height / 3, height);
    drawn += rect(x, ground - top, width, top, fill, `fill-opacity="${0.55 + luck.next() * 0.4}"`);
    x += width;
  }
  return drawn;
};

function floorBoards(wood: string, top: number) {
  const lines = repeat(11, (index) => `M${480 + (index - 5) * 92} ${top}L${480 + (index - 5) * 250} 640`);
  return `${rect(0, top, 960, 640 - top, wood)}<path d="${lines}" stroke="#5B4028" stroke-opacity=".14" stroke-width="2.500" fill="none"/>
    ${rect(0, top - 10, 960, 12, '#fff', 'fill-opacity=".8"')}`;
}

function windowTo(luck: Chance, x: number, y: number, width: number, height: number, curtain: string) {
  return `${sky(luck)}${rect(x - 12, y - 12, width + 24, height + 24, '#fff')}${rect(x, y, width, height, 'url(#sky)')}
    ${skyline(luck, x, x + width, y + height, height * 0.55)}
    ${rect(x + width / 2 - 4, y, 8, height, '#fff')}${rect(x, y + height * 0.3, width, 5, '#fff')}
    ${[x - 44, x + width - 16].map((left) => rect(left, y - 24, 60, height + 66, curtain, `fill-opacity=".92" ${round(6)}`) + repeat(3, (fold) => rect(left + 12 + fold * 16, y - 24, 3, height + 66, '#000', 'fill-opacity=".07"'))).join('')}
    ${rect(x - 60, y - 32, width + 120, 9, '#8C7A68', round(4))}`;
}

const sunlight = (x: number, width: number, top: number) =>
  `<path d="M${x} ${top}h${width}l90 ${640 - top}h${-width - 60}z" fill="#FFF6DF" fill-opacity=".26"/>`;

const plant = (x: number, ground: number, size: number) =>
  `${shade(x, ground, size * 0.34, 9)}<g stroke="#5E8C61" stroke-width="${size * 0.09}" stroke-linecap="round" fill="none">
    <path d="M${x} ${ground - size * 0.4}q${-size * 0.1} ${-size * 0.5} ${-size * 0.42} ${-size * 0.62}M${x} ${ground - size * 0.4}q${size * 0.08} ${-size * 0.6} ${size * 0.36} ${-size * 0.74}"/>
    <path stroke="#7BA877" d="M${x} ${ground - size * 0.4}q0 ${-size * 0.6} ${-size * 0.08} ${-size * 0.9}M${x} ${ground - size * 0.4}q${size * 0.2} ${-size * 0.3} ${size * 0.46} ${-size * 0.34}"/></g>
    <path d="M${x - size * 0.2} ${ground - size * 0.42}h${size * 0.4}l${-size * 0.06} ${size * 0.42}h${-size * 0.28}z" fill="#F4F1EC"/>`;

const painting = (luck: Chance, x: number, y: number, width: number, height: number) =>
  `${rect(x, y, width, height, '#fff', 'stroke="#C9B8A4" stroke-width="5"')}
  <circle cx="${x + width * 0.62}" cy="${y + height * 0.38}" r="${height * 0.16}" fill="${luck.pick(fabrics)}" fill-opacity=".75"/>
  <path d="M${x + 8} ${y + height - 8}l${width * 0.34} ${-height * 0.42}l${width * 0.22} ${height * 0.2}l${width * 0.2} ${-height * 0.14}l${width * 0.24 - 16} ${height * 0.36}z" fill="${luck.pick(fabrics)}" fill-opacity=".7"/>`;

function living(luck: Chance) {
  const fabric = luck.pick(fabrics);
  const cushion = luck.pick(fabrics);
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

/** A room as the builder left it. */
function bare(luck: Chance) {
  const x = luck.int(380, 520);
  return frame(
    `${sky(luck)}${rect(0, 0, 960, 440, luck.pick(['#D5D3CE', '#CFCFCC', '#DAD6CF']))}${rect(0, 440, 960, 200, '#B4B2AD')}
    <path d="M0 0h130v440L0 560z" fill="#000" fill-opacity=".08"/><path d="M0 560l130-120H0z" fill="#C4C2BE"/>${rect(130, 0, 830, 36, '#000', 'fill-opacity=".07"')}
    ${rect(x - 10, 100, 380, 270, '#6C7279')}${rect(x, 110, 360, 250, 'url(#sky)')}${skyline(luck, x, x + 360, 360, 140)}
    ${rect(x + 176, 110, 8, 250, '#6C7279')}${sunlight(x, 340, 442)}${rect(190, 150, 130, 290, '#A3A19C')}${rect(340, 280, 18, 18, '#8E8C88')}`,
    luck.odds(50),
  );
}

function bedroom(luck: Chance) {
  const fabric = luck.pick(fabrics);
  const wood = luck.pick(woods);
  const lamp = (x: number) =>
    `${rect(x, 408, 92, 84, wood)}${rect(x + 8, 444, 76, 3, '#000', 'fill-opacity=".18"')}${rect(x + 42, 366, 8, 42, '#B49B7C')}
    <path d="M${x + 22} 366l12-46h24l12 46z" fill="#FFF3D6"/><circle cx="${x + 46}" cy="350" r="66" fill="#FFE9B8" fill-opacity=".22"/>`;
  return frame(
    `${rect(0, 0, 960, 440, luck.pick(walls))}${floorBoards(luck.pick(woods), 430)}
    ${windowTo(luck, 700, 90, 200, 240, luck.pick(['#F6F2EA', '#DDE4E6', '#E3DAE0']))}${sunlight(700, 180, 432)}
    ${painting(luck, 250, 60, 180, 110)}
    ${lamp(60)}${lamp(532)}${shade(340, 606, 260, 18)}
    ${rect(160, 236, 364, 210, wood, round(18))}${repeat(5, (index) => rect(228 + index * 60, 246, 3, 150, '#000', 'fill-opacity=".1"'))}
    <path d="M168 430h348l54 170H114z" fill="#FBF9F5"/>
    <path d="M154 474h376l42 132q0 12-12 12H124q-12 0-12-12z" fill="${fabric}"/><path d="M154 474h376l8 26H146z" fill="#fff" fill-opacity=".55"/>
    ${rect(186, 378, 140, 70, '#fff', round(24))}${rect(358, 378, 140, 70, '#fff', round(24))}${rect(290, 400, 104, 52, luck.pick(fabrics), round(18))}`,
    luck.odds(50),
  );
}

function kitchen(luck: Chance) {
  const door = luck.pick(['#FFFFFF', '#DCE4DF', '#D5DEE8', '#E9DECF', '#8FA39A']);
  const top = luck.pick(['#5A5F66', '#E9E5DE', '#B99B7A']);
  const handles = (y: number, from: number, count: number) =>
    repeat(count, (index) => `${rect(from + index * 112, y, 108, 0, door)}${rect(from + 44 + index * 112, y, 24, 5, '#9A9186', round(2))}`);
  const tiles = `${repeat(9, (row) => `M60 ${250 + row * 20}H760`)}${repeat(18, (column) => `M${60 + column * 40} 250V420`)}`;
  return frame(
    `${rect(0, 0, 960, 540, luck.pick(walls))}${rect(0, 540, 960, 100, '#D9D5CE')}<path d="M0 540h960M120 540L40 640M360 540l-40 100M600 540l40 100M840 540l80 100M0 584h960" stroke="#fff" stroke-width="3"/>
    ${rect(60, 250, 700, 170, '#F7F6F2')}<path d="${tiles}" stroke="#DDDAD2" stroke-width="2"/>
    ${windowTo(luck, 300, 120, 190, 190, '#F6F2EA')}
    ${rect(60, 60, 180, 150, door)}${rect(148, 60, 3, 150, '#000', 'fill-opacity=".1"')}${rect(120, 196, 20, 5, '#9A9186')}${rect(160, 196, 20, 5, '#9A9186')}
    <path d="M560 60h160v70l24 60H536l24-60z" fill="#C8CDD2"/>${rect(536, 184, 208, 12, '#A9AFB6')}
    ${rect(50, 412, 720, 18, top, round(4))}${rect(60, 430, 700, 116, door)}${repeat(6, (index) => rect(172 + index * 112, 432, 3, 112, '#000', 'fill-opacity=".1"'))}${handles(448, 60, 6)}
    ${rect(576, 404, 130, 9, '#2F3338', round(4))}${rect(608, 366, 60, 38, '#D56A4B', round(8))}${rect(664, 376, 26, 8, '#6B4B3A', round(4))}
    <path d="M392 412v-44q0-16 16-16t16 16" fill="none" stroke="#9AA3AB" stroke-width="8" stroke-linecap="round"/>
    ${shade(866, 552, 80, 8)}${rect(790, 120, 150, 430, '#E4E8EB', round(12))}${rect(790, 290, 150, 4, '#B8C0C6')}${rect(804, 220, 7, 54, '#A7B0B8', round(3))}${rect(804, 308, 7, 80, '#A7B0B8', round(3))}
    ${plant(110, 412, 70)}`,
    luck.odds(50),
  );
}

function bath(luck: Chance) {
  const tile = luck.pick(['#E7EDEE', '#EDE8E0', '#DDE7E4', '#E4E6EC']);
  const wood = luck.pick(woods);
  const grid = `${repeat(6, (row) => `M0 ${row * 80}H960`)}${repeat(8, (column) => `M${column * 136} 0V470`)}`;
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

const tree = (luck: Chance, x: number, ground: number, size: number) => {
  const leaf = luck.pick(['#7FA874', '#8DB57F', '#6E9A6B', '#9BBF86']);
  return `${shade(x, ground, size * 0.4, size * 0.06)}${rect(x - size * 0.04, ground - size * 0.4, size * 0.08, size * 0.4, '#8A6B50')}
    <circle cx="${x}" cy="${ground - size * 0.68}" r="${size * 0.34}" fill="${leaf}"/><circle cx="${x - size * 0.2}" cy="${ground - size * 0.5}" r="${size * 0.22}" fill="${leaf}"/>
    <circle cx="${x + size * 0.22}" cy="${ground - size * 0.52}" r="${size * 0.2}" fill="${leaf}"/><circle cx="${x - size * 0.08}" cy="${ground - size * 0.76}" r="${size * 0.16}" fill="#fff" fill-opacity=".16"/>`;
};

const open = (luck: Chance) =>
  `${sky(luck)}${rect(0, 0, 960, 640, 'url(#sky)')}
  ${repeat(2, (index) => `<g fill="#fff" fill-opacity=".75"><ellipse cx="${luck.int(80, 380) + index * 440}" cy="${luck.int(70, 150)}" rx="74" ry="17"/><ellipse cx="${luck.int(120, 400) + index * 420}" cy="${luck.int(60, 140)}" rx="46" ry="20"/></g>`)}
  ${skyline(luck, 0, 960, 470, 190)}`;

function tower(luck: Chance, x: number, top: number, width: number, ground: number, wall: string) {
  const rows = Math.floor((ground - top - 40) / 34);
  const columns = Math.floor((width - 20) / 46);
  const gap = (width - columns * 30) / (columns + 1);
  const panes = repeat(rows, (row) =>
    repeat(columns, (column) => {
      const left = x + gap + column * (30 + gap);
      const y = top + 22 + row * 34;
      return `${rect(left, y, 30, 20, luck.odds(12) ? '#FFE7B0' : '#8FB1CC')}${column % 2 ? '' : rect(left - 4, y + 15, 38, 9, '#fff', 'fill-opacity=".8"')}`;
    }),
  );
  return `${rect(x, top, width, ground - top, wall)}${rect(x + width * 0.78, top, width * 0.22, ground - top, '#000', 'fill-opacity=".07"')}${rect(x - 5, top - 9, width + 10, 12, '#fff')}${panes}`;
}

function facade(luck: Chance) {
  const wall = luck.pick(['#EADFD0', '#E3E6E8', '#E6D3C2', '#D9DFE0', '#F0E7DA']);
  return frame(
    `${open(luck)}${tower(luck, 70, luck.int(120, 200), 210, 500, wall)}${tower(luck, 350, luck.int(50, 110), 240, 510, wall)}${tower(luck, 670, luck.int(130, 210), 210, 500, wall)}
    ${rect(0, 496, 960, 144, '#A9C58F')}<path d="M380 500h190l150 140H230z" fill="#DAD6CE"/>
    ${tree(luck, 60, 560, 170)}${tree(luck, 300, 530, 120)}${tree(luck, 640, 530, 126)}${tree(luck, 890, 572, 190)}${tree(luck, 190, 600, 130)}`,
  );
}

function garden(luck: Chance) {
  const wall = luck.pick(['#EADFD0', '#E3E6E8', '#E6D3C2']);
  const flowers = repeat(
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

function villa(luck: Chance) {
  const wall = luck.pick(['#F4ECE0', '#EDEFEE', '#EBDCCB']);
  const roof = luck.pick(['#8C5B49', '#5F6B78', '#77665A']);
  const pane = (x: number, y: number, width: number, height: number) =>
    `${rect(x, y, width, height, '#9CC0D8', 'stroke="#fff" stroke-width="7"')}${rect(x + width / 2 - 2, y, 4, height, '#fff')}`;
  return frame(
    `${open(luck)}${rect(0, 452, 960, 188, '#A6C78C')}${tree(luck, 110, 470, 260)}${tree(luck, 880, 476, 240)}
    ${rect(240, 250, 300, 240, wall)}<path d="M212 256L390 140l178 116z" fill="${roof}"/>${rect(530, 320, 210, 170, wall)}<path d="M520 324h240l-40-62H540z" fill="${roof}"/>
    ${pane(276, 286, 90, 70)}${pane(416, 286, 90, 70)}${pane(276, 392, 90, 98)}${rect(430, 390, 66, 100, luck.pick(woods))}<circle cx="484" cy="444" r="4" fill="#fff"/>
    ${rect(566, 372, 142, 118, '#D9DEE1')}${repeat(4, (index) => rect(566, 396 + index * 24, 142, 3, '#B4BCC2'))}
    <path d="M430 490h66l90 150H360zM566 490h142l150 150H640z" fill="#DDD8CE"/>
    ${repeat(9, (index) => `<circle cx="${250 + index * 20}" cy="${496 + (index % 2) * 5}" r="15" fill="#7FA874"/>`)}${tree(luck, 60, 620, 150)}`,
    luck.odds(50),
  );
}

function office(luck: Chance) {
  const chair = luck.pick(fabrics);
  const desk = (x: number, y: number, size: number) =>
    `${shade(x + size * 0.5, y + size * 0.46, size * 0.55, 8)}${rect(x, y, size, size * 0.05, '#E9DCC8', round(3))}${rect(x + 6, y, size * 0.03, size * 0.44, '#8B9299')}${rect(x + size * 0.94, y, size * 0.03, size * 0.44, '#8B9299')}
    ${rect(x + size * 0.3, y - size * 0.26, size * 0.36, size * 0.21, '#333A42', round(4))}${rect(x + size * 0.46, y - size * 0.06, size * 0.04, size * 0.06, '#333A42')}
    ${rect(x + size * 0.36, y + size * 0.08, size * 0.26, size * 0.24, chair, round(10))}${rect(x + size * 0.47, y + size * 0.32, size * 0.04, size * 0.12, '#666')}`;
  return frame(
    `${sky(luck)}${rect(0, 0, 960, 420, 'url(#sky)')}${skyline(luck, 0, 960, 420, 300, '#A9BFD2')}
    ${repeat(6, (index) => rect(index * 190 - 5, 60, 10, 360, '#5D6770'))}${rect(0, 410, 960, 14, '#5D6770')}${rect(0, 0, 960, 70, '#EEF0F1')}
    ${repeat(4, (index) => rect(70 + index * 230, 26, 150, 12, '#fff', `${round(6)} stroke="#D6DBDF"`))}
    ${rect(0, 424, 960, 216, luck.pick(['#B9BFC6', '#C9C2B8', '#AEB7BF']))}<path d="M0 500h960M0 580h960M240 424L120 640M480 424v216M720 424l120 216" stroke="#fff" stroke-opacity=".3" stroke-width="3"/>
    ${desk(90, 430, 200)}${desk(380, 430, 200)}${desk(670, 430, 200)}${desk(180, 520, 260)}${desk(540, 520, 260)}${plant(925, 560, 150)}`,
  );
}

function shop(luck: Chance) {
  const accent = luck.pick(fabrics);
  const stripes = repeat(
    12,
    (index) => `<path d="M${170 + index * 52} 210h52l${index < 6 ? -6 : 6} 66h-52z" fill="${index % 2 ? '#fff' : accent}"/>`,
  );
  return frame(
    `${sky(luck)}${rect(0, 0, 960, 640, '#D8CEC2')}${repeat(3, (index) => rect(110 + index * 280, 20, 160, 74, '#9CBCD2', 'stroke="#fff" stroke-width="8"'))}
    ${rect(120, 118, 720, 96, '#3C454E', round(6))}${rect(300, 148, 360, 36, '#FFF2D2', `${round(18)} fill-opacity=".9"`)}
    ${rect(150, 214, 660, 316, '#F6E9CF')}${rect(170, 270, 270, 250, '#BFD8E2', 'stroke="#55606A" stroke-width="8"')}${rect(570, 270, 220, 250, '#BFD8E2', 'stroke="#55606A" stroke-width="8"')}
    ${rect(452, 270, 106, 258, '#A9C8D6', 'stroke="#55606A" stroke-width="8"')}${rect(538, 392, 6, 50, '#fff')}
    ${repeat(3, (row) => rect(186, 330 + row * 62, 238, 7, '#A98768') + repeat(5, (item) => rect(196 + item * 46, 300 + row * 62, 30, 30, luck.pick(fabrics), round(5))))}
    <path d="M600 500l70-210M640 510l80-220" stroke="#fff" stroke-opacity=".4" stroke-width="12"/>${stripes}
    ${rect(0, 528, 960, 112, '#C6C2BB')}<path d="M0 580h960M160 528l-40 112M480 528v112M800 528l40 112" stroke="#fff" stroke-opacity=".6" stroke-width="3"/>${plant(110, 590, 150)}${plant(856, 590, 150)}`,
  );
}

function factory(luck: Chance) {
  const wall = luck.pick(['#DCE3E8', '#E6E1D8', '#D3DDE0']);
  const trim = luck.pick(['#4F7FA8', '#5E8C7A', '#B0694F']);
  const roofs = repeat(
    5,
    (index) =>
      `<path d="M${80 + index * 160} 260v-70l160 70z" fill="${trim}"/><path d="M${88 + index * 160} 250v-44l34 14v30z" fill="#BFDCEA"/>`,
  );
  return frame(
    `${open(luck)}${roofs}${rect(80, 256, 800, 244, wall)}${repeat(20, (index) => rect(80 + index * 40, 260, 2, 240, '#000', 'fill-opacity=".05"'))}${rect(80, 300, 800, 14, trim)}
    ${repeat(3, (index) => rect(130 + index * 250, 360, 160, 140, '#F4F6F7', 'stroke="#9AA4AC" stroke-width="6"') + repeat(5, (line) => rect(133 + index * 250, 384 + line * 24, 154, 3, '#C3CBD1')))}
    ${rect(0, 498, 960, 142, '#B4B7B8')}<path d="M0 560h960" stroke="#fff" stroke-width="6" stroke-dasharray="60 44"/>
    ${shade(640, 596, 150, 12)}${rect(540, 466, 190, 112, '#F7F8F8', round(6))}${rect(540, 520, 190, 12, trim)}<path d="M734 500h44l26 40v38h-70z" fill="${trim}"/><path d="M746 510h28l16 28h-44z" fill="#CFE4EE"/>
    ${[580, 690, 772].map((x) => `<circle cx="${x}" cy="582" r="20" fill="#3A4047"/><circle cx="${x}" cy="582" r="8" fill="#C9CFD4"/>`).join('')}`,
    luck.odds(50),
  );
}

function parking(luck: Chance) {
  const paint = luck.pick(['#5FA58B', '#6C93BD', '#C9A45C']);
  const car = luck.pick(['#F2F4F5', '#5D6B7A', '#B9575A', '#3F5F86']);
  return frame(
    `${rect(0, 0, 960, 300, '#E5E7E8')}${rect(0, 0, 960, 70, '#CDD1D4')}${repeat(3, (index) => rect(120 + index * 280, 44, 170, 14, '#fff', round(7)))}${rect(0, 230, 960, 70, paint)}
    ${rect(0, 300, 960, 340, '#AEB4B8')}<path d="M250 300L60 640M470 300l-40 340M690 300l140 340" stroke="#fff" stroke-width="11"/><path d="M0 306h960" stroke="#fff" stroke-width="6"/>
    ${[190, 700].map((x) => `${rect(x, 60, 74, 300, '#F1F2F2')}${rect(x, 250, 74, 110, '#FFD257')}${repeat(3, (index) => `<path d="M${x} ${286 + index * 36}l74-36v16l-74 36z" fill="#3A4047"/>`)}`).join('')}
    ${shade(560, 520, 120, 16)}<path d="M470 420l26-70q6-14 22-14h86q16 0 22 14l28 70z" fill="${car}"/><path d="M492 412l20-54h100l20 54z" fill="#BFD6E0"/>${rect(452, 414, 222, 84, car, round(20))}
    ${rect(462, 440, 44, 20, '#FFF0C2', round(8))}${rect(620, 440, 44, 20, '#FFF0C2', round(8))}${rect(524, 462, 78, 18, '#fff', round(4))}${rect(466, 490, 38, 32, '#33383E', round(8))}${rect(622, 490, 38, 32, '#33383E', round(8))}`,
    luck.odds(50),
  );
}

function land(luck: Chance) {
  const soil = luck.pick(['#D4BE93', '#C9C08A', '#BFC590']);
  return frame(
    `${open(luck)}<path d="M0 420q200-90 420-30t540-40v290H0z" fill="#9DBE84"/><path d="M0 470h960v170H0z" fill="${soil}"/>
    <path d="M120 480h700l120 140H20z" fill="${soil}" stroke="#fff" stroke-width="6" stroke-dasharray="26 16"/>
    ${repeat(14, () => `<path d="M${luck.int(60, 900)} ${luck.int(500, 620)}q6-14 12 0q6-14 12 0" stroke="#8FA36B" stroke-width="4" fill="none"/>`)}
    ${repeat(11, (index) => rect(20 + index * 92, 432, 8, 46, '#F3EFE6'))}${rect(0, 444, 960, 6, '#F3EFE6')}${tree(luck, 860, 452, 170)}${tree(luck, 80, 448, 130)}
    ${rect(440, 400, 8, 110, '#7D6650')}${rect(560, 400, 8, 110, '#7D6650')}${rect(420, 372, 168, 66, '#fff', `${round(6)} stroke="#4F7FA8" stroke-width="6"`)}${rect(446, 392, 116, 8, '#4F7FA8')}${rect(446, 410, 80, 8, '#C3CEDA')}`,
    luck.odds(50),
  );
}

/** A plan seen from above: rooms along a hall, walls and doors. */
function floorplan(luck: Chance) {
  const split = luck.int(400, 500);
  const middle = luck.int(300, 350);
  const third = luck.int(650, 700);
  const room = (x: number, y: number, width: number, height: number, name: string, fill: string) =>
    `${rect(x, y, width, height, fill)}<text x="${x + width / 2}" y="${y + height / 2 + 9}" font-size="26" text-anchor="middle" fill="#5B6570">${name}</text>`;
  const bed = (x: number, y: number) =>
    `${rect(x, y, 92, 76, '#fff', `${round(8)} stroke="#C7CDD3" stroke-width="3"`)}${rect(x + 8, y + 6, 34, 20, '#EDF0F3', round(5))}${rect(x + 50, y + 6, 34, 20, '#EDF0F3', round(5))}`;
  const door = (x: number, y: number, turn: number) =>
    `<g transform="translate(${x} ${y}) rotate(${turn})">${rect(-2, -7, 58, 14, '#fff')}<path d="M0 0v54a54 54 0 0 0 54-54" fill="none" stroke="#9AA4AE" stroke-width="3"/></g>`;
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

const photos = { living, bare, bedroom, kitchen, bath, floorplan, facade, garden, villa, office, shop, factory, parking, land };

export type PhotoKind = keyof typeof photos;

export const isPhotoKind = (kind: string): kind is PhotoKind => Object.hasOwn(photos, kind);

export const drawPhoto = (kind: PhotoKind, luck: Chance) => photos[kind](luck);

/** A portrait for members of staff and visitors. */
export function drawAvatar(luck: Chance) {
  const skin = luck.pick(['#F7D3B5', '#F2C6A2', '#EBB98F']);
  const hair = luck.pick(['#3B3230', '#4A3A34', '#2E2B2D', '#6B4E3D']);
  const suit = luck.pick(['#3F5F86', '#4A5560', '#6D8F7F', '#8A5F63', '#2F6BFF']);
  const long = luck.odds(50);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="240" height="240"><rect width="240" height="240" fill="${luck.pick(['#DCEBFF', '#E4F2EA', '#FBEBDD', '#ECE6F6', '#E6EEF2'])}"/>
    ${long ? `<path d="M66 100q0-62 54-62t54 62v74H66z" fill="${hair}"/>` : ''}
    <path d="M28 240q4-66 66-72h52q62 6 66 72z" fill="${suit}"/><path d="M94 166l26 34 26-34-8-8h-36z" fill="#fff"/><rect x="102" y="136" width="36" height="38" rx="14" fill="${skin}"/>
    <ellipse cx="120" cy="104" rx="40" ry="46" fill="${skin}"/>
    <path d="${long ? 'M78 104q-4-54 42-56t42 56q-14-8-22-30q-20 24-62 30z' : 'M78 98q-8-54 42-56t42 56q-8-8-12-24q-36 10-60-2q-8 10-12 26z'}" fill="${hair}"/>
    <circle cx="105" cy="108" r="4" fill="#3B3230"/><circle cx="135" cy="108" r="4" fill="#3B3230"/><path d="M108 126q12 9 24 0" stroke="#B5654F" stroke-width="4" fill="none" stroke-linecap="round"/></svg>`;
}
