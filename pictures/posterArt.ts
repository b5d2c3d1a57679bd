/** Backgrounds, labels and strips of the house posters. Their places are those of `src/services/poster/layouts`. */
import {
  boxPath,
  coin,
  dot,
  grid,
  hills,
  rays,
  ring,
  sans,
  shape,
  sheet,
  skyline,
  strewn,
  stroke,
  times,
  twig,
  wash,
  words,
} from './ornaments';
import { family, glyph } from './shapes';

/**
 * Later layers cover earlier ones. The size matches the default height of `wash`, so a poster's
 * gradient ends at its lower edge without further arguments.
 */
const poster = (...layers: string[]) => sheet(548, 974, ...layers);
/**
 * The full outline as path data. Followed by smaller boxes in one path, it leaves those boxes
 * open, because `wash` and `shape` fill by the even-odd rule.
 */
const whole = boxPath(0, 0, 548, 974);
/**
 * Must stay a six-digit colour, since some drawings append two digits for the opacity.
 */
const gold = '#E8C37A';
/**
 * Goes into the options of `words` before the others. Text then starts at x, without the shift for
 * spacing that centred text gets.
 */
const left = { anchor: 'start' };
/**
 * Centred on 274, half the poster's width.
 */
const motto = (text: string, y: number, color: string) => words(text, 274, y, 22, color, { spacing: 10, bold: false });

/** One drawing for sales and one for rents. "*" in the name becomes "sell" or "rent". */
const both = (name: string, draw: (word: string) => string) => ({
  [name.replace('*', 'sell')]: draw('出售'),
  [name.replace('*', 'rent')]: draw('出租'),
});
/**
 * Makes two labels per name: `*-0-0` gives `sell-0-0` and `rent-0-0`, and `poster_*` gives
 * `poster_sell` and `poster_rent`. The default corner of 22 is half the height, so the ends are
 * round; 0 makes a plain box.
 */
const labels = (name: string, color: string, corners: number | number[] = 22) =>
  both(name, (word) =>
    sheet(96, 44, shape(boxPath(0, 0, 96, 44, corners), color), words(word, 48, 31, 25, '#fff', { font: sans, spacing: 2 })),
  );

/**
 * The baseline lies 8 below the middle, which centres text of size 21 by eye: a strip 56 high has
 * it at 36. Corners may be a list, so `[0, 0, 22, 22]` rounds the lower edge alone.
 */
const strip = (width: number, height: number, text: string, ground: string, color: string, corners: number | number[] = 0) =>
  sheet(
    width,
    height,
    shape(boxPath(0, 0, width, height, corners), ground),
    words(text, width / 2, height / 2 + 8, 21, color, { font: sans, spacing: 6, bold: false }),
  );

/**
 * The width and height are worked out so that the gap at the sides and at the bottom equals the
 * margin. `panel(512, 24)` is 500 wide and 438 high and ends at 950, 24 above the poster's edge.
 */
const panel = (top: number, margin = 20) => shape(boxPath(margin, top, 548 - 2 * margin, 974 - margin - top, 22), '#fff');
/**
 * A finished string that several posters share, so a change here shows in all of them. Both
 * circles reach past the edges and are cut off there.
 */
const bubbles = dot(520, 30, 170, '#ffffff1a') + dot(0, 480, 130, '#ffffff14');

/**
 * Needs at least two colours, because the word takes the second one, where the wash ends. The rays
 * precede the disc, which hides their centre so that the word stands on a plain ground. The word's
 * baseline is 58 below the disc's centre to bring the large character to its middle. The band at
 * the foot is black with a low opacity and darkens the wash without hiding it.
 */
const seal = (word: string, colors: string[]) =>
  poster(
    wash(colors),
    rays(274, 210, '#ffffff0d'),
    ring(274, 210, 146, '#ffffff66'),
    dot(274, 210, 128, '#FFF6E3'),
    words(word, 274, 268, 160, colors[1]!),
    shape('M0 708h548v266H0z', '#00000026'),
  );

/**
 * The cord hangs from the top edge and is drawn first, so that the body hides its middle. At y =
 * 56 it reaches 114 while the body ends at 81, which leaves 33 below as a tassel.
 */
const lantern = (x: number, y: number) =>
  `${stroke(`M${x} 0V${y + 58}`, '#FFD88A', 2)}<ellipse cx="${x}" cy="${y}" rx="30" ry="25" fill="#FF6A45" stroke="#FFD88A" stroke-width="2"/><ellipse cx="${x}" cy="${y}" rx="14" ry="25" fill="none" stroke="#FFD88A"/>`;

/**
 * Several posters are open in places. `vertical-1-7-bg` leaves out an arch and `vertical-2-1-bg`
 * two boxes, while `vertical-1-9-bg` fades to full transparency a third of the way down. A frame
 * around an opening has to move with it: the arch's line lies 12 outside, so its radius is 212
 * instead of 200. In `vertical-1-5-bg` the rings have radii 206, 215, 242, 287 and 350, and their
 * opacity falls from 70 to 18, written as two hex digits. A sixth ring would get 5, a single
 * digit, and its colour would be invalid.
 */
const listings: Record<string, string> = {
  'vertical-0-0-bg': poster(
    wash(['#101A3D', '#39498A', '#141E45']),
    strewn(46, [0, 0, 548, 260], (index) => dot(0, 0, 0.8 + (index % 3) * 0.5, '#ffffffaa')),
    dot(444, 96, 62, '#F6E3B21f'),
    dot(444, 96, 40, '#F6E3B2'),
    skyline(400, 200, '#27346B', '', 4),
    skyline(400, 150, '#141E45', '#F3CF85'),
    words('万家灯火', 48, 112, 58, '#F6E3B2', { ...left, spacing: 6 }),
    words('总有一盏为你而亮', 50, 156, 22, '#D5DAF2', { ...left, spacing: 8, bold: false }),
    shape(boxPath(28, 380, 492, 566, 22), '#FCF8EF'),
  ),
  ...labels('*-0-0', '#B9772A', 6),
  'tips-0-0': strip(492, 56, '长按识别二维码 查看房源详情', '#E9D7B0', '#5E4315', [0, 0, 22, 22]),
  'vertical-0-1-bg': seal('售', ['#F2543D', '#C5221F']),
  'vertical-0-1-rent-bg': seal('租', ['#22B08A', '#0B7261']),
  'law-background-1-1': sheet(
    548,
    1186,
    wash(['#FCF7EA', '#F3E8CE']),
    stroke(boxPath(20, 20, 508, 1146), '#B08D4F', 4),
    stroke(boxPath(31, 31, 486, 1124), '#B08D4F', 1),
    ring(274, 166, 72, '#B08D4F', 2),
    glyph('building-community', 230, 120, 88, '#A8291F'),
    twig(206, 246, -42, '#CDB88F'),
    twig(342, 246, 42, '#CDB88F'),
    words('房源出售', 274, 326, 52, '#3A2C1E', { spacing: 14 }),
    stroke('M130 370H254M294 370H418', '#B08D4F'),
    shape('M274 361l9 9-9 9-9-9z', '#A8291F'),
  ),
  'vertical-1-0-bg': poster(
    wash(['#2F7BFF', '#1B3FC4']),
    bubbles,
    words('精选好房', 28, 78, 46, '#fff', { ...left, font: sans, spacing: 4 }),
    words('为你用心挑选', 520, 76, 20, '#D6E5FF', { anchor: 'end', font: sans, spacing: 4, bold: false }),
    panel(512, 24),
  ),
  ...labels('*-1-0', '#2F7BFF'),
  ...both('*-1-1', (word) =>
    poster(
      shape('M0 430q150 80 290 20t258-10V974H0z', '#5FD0BC99'),
      wash(['#17A08E', '#12897C', '#08504F'], 'M0 480q130-50 280 0t268-20V974H0z'),
      dot(458, 446, 58, '#FFD978'),
      ring(458, 446, 50, '#0B5F5A'),
      words('好房', 458, 440, 28, '#0B5F5A'),
      words(word, 458, 473, 28, '#0B5F5A'),
    ),
  ),
  poster_today_recommend: sheet(232, 64, dot(24, 24, 22, '#FFC94A'), words('今日推荐', 6, 50, 48, '#1C1D1F', { ...left, spacing: 6 })),
  ...labels('poster_*', '#1C1D1F', 0),
  'vertical-1-5-bg': poster(
    wash(['#26221C', '#0D0C0B']),
    times(5, (index) => ring(274, 480, 206 + index * index * 9, `${gold}${(70 - index * 13).toString(16)}`, 1)),
    stroke('M20 50V20h30M498 20h30v30M528 924v30h-30M50 954H20v-30', gold, 2),
    motto('臻藏 · 典雅之居', 78, gold),
  ),
  'vertical-1-6-bg': poster(
    shape('M0 520L548 410v60L0 580z', '#17181A'),
    shape('M0 556L548 446V974H0z', '#FFD43B'),
    times(20, (index) => dot(420 + (index % 5) * 22, 520 + Math.floor(index / 5) * 18, 2.5, '#17181A55')),
    shape('M0 878h548v96H0z', '#17181A'),
    shape('M0 40h222l-18 60H0z', '#FFD43B'),
    words('好房速递', 28, 83, 36, '#17181A', { ...left, font: sans, spacing: 4 }),
  ),
  'vertical-1-7-bg': poster(
    wash(['#CF7350', '#A5482C'], whole + boxPath(74, 60, 400, 480, [200, 200, 0, 0])),
    stroke(boxPath(62, 48, 424, 504, [212, 212, 0, 0]), '#FFE1A1'),
    twig(44, 560, 8, '#F2B98C'),
    twig(506, 560, -8, '#F2B98C'),
    shape(boxPath(28, 820, 492, 130, 18), '#FBE9D7'),
  ),
  'vertical-1-8-bg': poster(
    shape(whole, '#E8EDDD'),
    grid(28, '#33432E12'),
    twig(40, 420, -14, '#9DB48A'),
    twig(500, 730, 16, '#9DB48A'),
    `<g transform="rotate(-4 274 450)">${shape(boxPath(58, 212, 432, 490), '#C9D4B8')}</g>`,
    shape(boxPath(60, 214, 428, 484), '#fff'),
    shape(boxPath(78, 232, 392, 380), '#F1F4EA'),
    glyph('home-heart', 204, 350, 140, '#C9D4B8'),
    `<g transform="rotate(-3 274 208)">${shape(boxPath(204, 190, 140, 36), '#F0C987d9')}</g>`,
    motto('把日子住成喜欢的样子', 664, '#66785E'),
  ),
  'vertical-1-9-bg': poster(
    wash(['#0B1622cc', '#0B162255', '#0B162200', '#0B162255', '#0B1622e0', '#0B1622', '#0B1622']),
    stroke(boxPath(20, 20, 508, 934), '#ffffff88'),
    words('理想家', 48, 108, 60, '#fff', { ...left, spacing: 12 }),
    words('FIND YOUR HOME', 52, 142, 16, '#fff', { ...left, spacing: 5, bold: false }),
  ),
  'vertical-1-12-bg': sheet(
    548,
    647,
    wash(['#203A72', '#101D3C'], boxPath(0, 0, 548, 647, [0, 80, 0, 0]), 647),
    skyline(647, 190, '#ffffff08'),
  ),
  ...family('vertical-1-12-', { price: 'coin-yen', floor2: 'stairs-up', area: 'ruler-measure' }, (name) =>
    sheet(34, 34, glyph(name, 0, 0, 34, '#FFCF7A')),
  ),
  'law-background-1-2': sheet(
    548,
    1187,
    wash(['#C62B22', '#8E1512'], `M0 0h548v430H0z${boxPath(38, 200, 472, 230)}`, 430),
    stroke(boxPath(38, 200, 472, 356), gold, 3),
    words('诚意出售', 274, 112, 62, '#FFE9BC', { spacing: 14 }),
    motto('真实房源 实地拍摄', 160, '#FFE9BC'),
    shape(boxPath(38, 744, 472, 122, 12), '#FBF1EC'),
    stroke(boxPath(38, 900, 472, 162, 12), '#E9D3CA'),
    skyline(1160, 76, '#F3DDD5'),
    shape('M0 1156h548v31H0z', '#A81E18'),
  ),
  'vertical-2-0-bg': poster(wash(['#FF9A52', '#EE4F27']), bubbles, panel(608)),
  ...labels('*-2-0', '#F0562B'),
  'banner-2-0': strip(508, 52, '实拍好房 诚意推荐', '#C9431C', '#fff'),
  'vertical-2-1-bg': poster(
    wash(
      ['#CDBFFA', '#EFEAFE', '#FBF9FF'],
      whole + boxPath(28, 36, 420, 276, [70, 14, 14, 14]) + boxPath(100, 328, 420, 276, [14, 14, 70, 14]),
    ),
    times(4, (index) => words('遇见好房'[index]!, 496, 100 + index * 56, 42, '#4B2FB0')),
    times(4, (index) => words('住进心里'[index]!, 52, 392 + index * 56, 42, '#4B2FB0')),
  ),
  ...labels('*-2-1', '#6A45E0', [18, 4, 18, 4]),
  'vertical-2-2-bg': poster(
    shape(whole, '#2D5443'),
    hills(220, '#376350'),
    hills(860, '#244636'),
    shape('M0 320h548v354H0z', '#183528'),
    twig(500, 490, -18, '#2D5443'),
    stroke(boxPath(18, 338, 512, 318), '#EBCB8B88', 1),
  ),
  'vertical-3-0-bg': poster(wash(['#1FB5A6', '#0E7F8C']), bubbles, panel(568)),
  ...labels('*-3-0', '#F5A623'),
  'title-3-1': sheet(
    244,
    170,
    shape(boxPath(0, 0, 244, 170), '#1D2B3A'),
    dot(206, 40, 18, '#E2574C'),
    words('家的', 22, 72, 50, '#fff', { ...left, spacing: 6 }),
    words('每一面', 22, 138, 50, '#fff', { ...left, spacing: 6 }),
  ),
  ...labels('*-3-1', '#E2574C', 0),
  'vertical-3-2-bg': poster(
    wash(['#F7F4EC', '#E9ECE4']),
    dot(452, 58, 26, '#C8493C'),
    words('山水有清音', 274, 72, 34, '#26302F', { spacing: 12 }),
    hills(300, '#8FA6A014', 60),
    hills(880, '#8FA6A055', 90),
    hills(920, '#5F7D7777'),
    hills(968, '#34504C', 130),
  ),
  'vertical-3-3-bg': poster(
    wash(['#1659B8', '#0B3478']),
    grid(24, '#ffffff14'),
    words('家的蓝图', 40, 68, 36, '#fff', { ...left, font: sans, spacing: 8 }),
    stroke('M240 56H508M240 48v16M508 48v16', '#7DF0E0'),
    stroke(boxPath(36, 96, 476, 278) + boxPath(36, 382, 234, 178) + boxPath(278, 382, 234, 178), '#ffffffcc'),
  ),
};

/**
 * These share one folder with `listings` and are spread after them, so a name used in both would
 * take the drawing from here. In `houseNew-1-3-bg` the block at the foot starts at 822, above the
 * skylines' base of 830, and so covers the towers' feet; it has to stay last. `houseNew-1-5-bg`
 * scatters coins in two columns 30 wide at the edges. Their counts, 9 and 8, also serve as seeds,
 * so equal counts would ask for the same seed on both sides.
 */
const projects: Record<string, string> = {
  'houseNew-1-0-bg': poster(
    wash(['#1D2E52', '#0C1428']),
    skyline(974, 230, '#ffffff0a'),
    shape('M0 520h548v5H0z', gold),
    motto('新盘首发 恭迎品鉴', 576, '#BDB08F'),
    stroke('M50 800H498', `${gold}66`),
  ),
  'houseNew-1-1-bg': poster(
    wash(['#BFE4FF', '#F2FAFF', '#fff']),
    dot(470, 84, 90, '#FFE9A866'),
    dot(470, 84, 48, '#FFDC7A'),
    words('向阳而居 · 新盘推荐', 52, 84, 22, '#2E74B5', { ...left, font: sans, spacing: 6, bold: false }),
    hills(740, '#CFEEDC'),
    hills(812, '#E9F8EF', 110),
  ),
  'houseNew-1-2-bg': poster(
    wash(['#D5E8DD', '#F6F4E8']),
    twig(10, 230, 24, '#8DB8A3'),
    twig(538, 230, -24, '#8DB8A3'),
    motto('一城繁华 半城园', 66, '#17463C'),
    stroke(boxPath(44, 100, 460, 470, [230, 230, 26, 26]), '#B8935A'),
    hills(850, '#BBD6C766'),
  ),
  'houseNew-1-2-banner': sheet(500, 92, shape('M0 0h500l-26 46 26 46H0l26-46z', '#17564A'), stroke('M30 8H470M30 84H470', gold, 1)),
  'houseNew-1-3-bg': poster(
    wash(['#4B2C8F', '#D9568B', '#FF9E6B', '#FFC58A']),
    strewn(30, [0, 0, 548, 280], () => dot(0, 0, 1.2, '#ffffff99')),
    motto('城市之光 盛大开盘', 78, '#FFE0D6'),
    skyline(830, 220, '#A8487F', '', 7),
    skyline(830, 100, '#3A1F5E', '#FFD08A'),
    shape('M0 822h548v152H0z', '#3A1F5E'),
  ),
  'houseNew-1-4-bg': poster(
    wash(['#E83A2A', '#A8130F']),
    rays(274, 300, '#ffffff0d'),
    lantern(56, 56),
    lantern(492, 56),
    words('看房领红包', 274, 88, 54, '#FFE6AE', { spacing: 6 }),
    shape(boxPath(30, 128, 488, 680, 24), '#FFF7EA'),
  ),
  'houseNew-1-5-bg': poster(
    wash(['#FFD98A', '#FFF4DC', '#FFE9C2']),
    rays(274, 0, '#ffffff33'),
    strewn(9, [0, 60, 30, 680], () => coin(15)),
    strewn(8, [520, 60, 30, 680], () => coin(15)),
    words('好礼相赠', 274, 94, 58, '#C21F17', { spacing: 12 }),
    shape('M0 790q274 60 548 0V974H0z', '#C21F17'),
    stroke('M0 790q274 60 548 0', '#F7C04A', 5),
  ),
  'houseNew-sale-icon': sheet(30, 30, dot(15, 15, 15, '#D9A348'), glyph('phone-filled', 6, 6, 18, '#fff')),
};

/**
 * The nested drawing in `bg` has a view box equal to its place and size. Coordinates inside it
 * therefore mean the same as outside, but whatever passes the frame is cut off. Its towers stand
 * on 606, the frame's lower edge (282 + 324). In `sold`, 24 dots at steps of 15 degrees circle the
 * centre at a distance of 102. They are about 27 apart and 30 wide, so they overlap, and the disc
 * of 104 fills the inside, which leaves a scalloped rim. `scanAd` has no ground, so it is
 * transparent around its text.
 */
const deal: Record<string, string> = {
  bg: poster(
    wash(['#D8291F', '#8C0F10']),
    rays(360, 230, '#ffffff0d'),
    strewn(26, [0, 160, 548, 110], (index) => shape(boxPath(0, 0, 12, 5), index % 2 ? '#FFDF8E' : '#FF8E6B')),
    // The picture in the photo's frame when there is no photo.
    `<svg x="33" y="282" width="482" height="324" viewBox="33 282 482 324">${shape(whole, '#8F1414')}${dot(130, 372, 38, '#FFDF8E')}
    ${skyline(606, 230, '#B3201B', '', 4)}${skyline(606, 170, '#6E0B0C', '#FFDF8E')}</svg>`,
    shape('M0 810h548v164H0z', '#00000030'),
  ),
  sold: sheet(
    325,
    257,
    `<g transform="rotate(-12 200 128)">${times(24, (index) => `<g transform="rotate(${index * 15} 200 128)">${dot(200, 26, 15, '#FFDF8E')}</g>`)}
    ${dot(200, 128, 104, '#FFDF8E')}${ring(200, 128, 92, '#B3201B', 3)}${words('喜报', 200, 92, 28, '#B3201B', { spacing: 8 })}${words('已成交', 200, 154, 52, '#B3201B')}${words('★ ★ ★', 200, 192, 18, '#B3201B')}</g>`,
  ),
  scanAd: sheet(300, 44, words('扫码查看更多好房', 0, 30, 22, '#FFD9C2', { ...left, font: sans, spacing: 4, bold: false })),
};

/**
 * The tables above hold finished drawings, while `family` takes a function that makes one from
 * each value. This hands the value back unchanged.
 */
const asIs = (drawing: string) => drawing;

/** By the path on the file host without its ending. */
export const posterArt = {
  ...family('erp/sys/share_poster/xcx/', { ...listings, ...projects }, asIs),
  ...family('erp/app/static/910/', deal, asIs),
};
