/*
 * Lays out the posters with two or three photos, and the sale notice, which also has a version
 * with one. Each layout is a list of pieces from back to front, with boxes given as left, top,
 * width and height. A photo listed before the backdrop therefore lies behind it and is seen
 * through its openings, as in the notice. The two helpers at the top hold what several posters
 * share: `notice` differs only in its cells, while `captioned` places its pieces relative to a
 * given top, so the whole block moves with one number.
 */
import { lines, prices } from '../poster';
import { art, backdrop, facts, framed, label, layout, photo, plainInk, rule, type Box, type Pen } from './pieces';

/** The sale notice, whose one window is shared by its photos. */
const notice = (...cells: Box[]) =>
  layout({ height: 1187, ink: '#2B1A18', soft: '#8B7672', accent: '#B3201B' }, (pen) => [
    cells.map(([left, top, width, height], index) => photo(index + 1, [left + 2, top + 2, width - 4, height - 4])),
    backdrop('law-background-1-2', 1187),
    pen.note(lines.checkNo, [38, 572, 472], { align: 'right' }),
    pen.title([38, 640, 280], { size: 40 }),
    pen.price(prices.plain, [322, 628, 188], { size: 54, align: 'right' }),
    pen.figures(facts.sale, [42, 772, 464], { align: 'center' }),
    pen.note('联系电话', [62, 932, 320], { size: 21 }),
    pen.heading(lines.tel, [62, 962, 320]),
    pen.code(409, 930, 77, '扫码看房'),
  ]);

/** The lower part of the posters whose price has a caption. */
const captioned = (pen: Pen, top: number, hint: string) => [
  pen.note(lines.priceCaption, [44, top + 25, 68], { size: 22 }),
  pen.price(prices.plain, [112, top, 390], { size: 48 }),
  ...pen.rows(facts.size, [44, top + 74, 310], 36),
  pen.desc([44, top + 150, 310], 2),
  ...pen.code(384, top + 82, 106, hint),
  pen.text(lines.agent, [44, top + 224, 460], { size: 23 }),
];

/**
 * The keys must be what codeOf builds, which is why '0113' is the one-photo notice with index 13.
 * '0113', '023' and '034' have the last index of their number of photos and are offered for sale
 * only. Their cells fill the same window, 38 to 510 across and 200 to 556 down; the inset of 2 on
 * every side leaves a gap of 4 between neighbours. In '020' the photos and the banner join without
 * a gap: 20 + 260 = 280, 280 + 52 = 332. Change one height and the tops below it must follow.
 */
export const morePhotos = {
  '0113': notice([38, 200, 472, 356]),
  '023': notice([274, 200, 236, 356], [38, 200, 236, 356]),
  '034': notice([274, 200, 236, 356], [38, 200, 236, 178], [38, 378, 236, 178]),

  '020': layout(plainInk, (pen) => [
    backdrop('vertical-2-0-bg'),
    framed(1, [20, 20, 508, 260], [20, 20, 0, 0]),
    art('banner-2-0', 20, 280, 508, 52),
    framed(2, [20, 332, 508, 260], [0, 0, 20, 20]),
    pen.title([44, 624, 354], { size: 38 }),
    label('*-2-0', 408, 630),
    captioned(pen, 678, '扫码了解房源详情'),
  ]),

  '021': layout({ ink: '#2E2352', soft: '#736A94', accent: '#6A45E0' }, (pen) => [
    framed(1, [28, 36, 420, 276]),
    framed(2, [100, 328, 420, 276]),
    backdrop('vertical-2-1-bg'),
    pen.title([44, 628, 354], { size: 38 }),
    label('*-2-1', 408, 634),
    captioned(pen, 684, '扫码了解房源详情'),
  ]),

  '022': layout({ ink: '#F7F1E1', soft: '#B5C9B9', accent: '#EBCB8B', serif: true }, (pen) => [
    backdrop('vertical-2-2-bg'),
    photo(1, [0, 0, 548, 320]),
    photo(2, [0, 674, 548, 300]),
    pen.price(prices.grouped, [44, 346, 460], { size: 64 }),
    pen.text(lines.shortSize, [44, 440, 320]),
    pen.title([44, 482, 326], { size: 40 }),
    pen.desc([44, 548, 316], 1),
    pen.text(lines.contact, [44, 598, 326]),
    pen.code(390, 514, 112),
  ]),

  '030': layout(plainInk, (pen) => [
    backdrop('vertical-3-0-bg'),
    framed(1, [20, 20, 508, 330], [20, 20, 6, 6]),
    framed(2, [20, 360, 249, 190], [6, 6, 6, 20]),
    framed(3, [279, 360, 249, 190], [6, 6, 20, 6]),
    label('*-3-0', 416, 36),
    pen.title([44, 586, 460], { size: 38 }),
    pen.price(prices.labelled, [44, 640, 460], { size: 54 }),
    pen.rows(facts.size, [44, 732, 310]),
    pen.desc([44, 818, 310], 2),
    pen.code(384, 740, 114, '扫码看房'),
    pen.text(lines.agent, [44, 896, 460]),
  ]),

  '031': layout({ ground: '#FBFAF7', ink: '#1D2B3A', soft: '#6C7886', accent: '#E2574C', serif: true }, (pen) => [
    art('title-3-1', 24, 24, 244, 170),
    framed(1, [24, 206, 244, 396]),
    framed(2, [280, 24, 244, 376]),
    framed(3, [280, 412, 244, 190]),
    pen.title([44, 626, 354], { size: 38 }),
    label('*-3-1', 408, 632),
    captioned(pen, 684, '扫码看房'),
  ]),

  '032': layout({ ink: '#26302F', soft: '#67726F', accent: '#B5372C', serif: true, align: 'center' }, (pen) => [
    backdrop('vertical-3-2-bg'),
    photo(1, [40, 108, 468, 250], 125),
    photo(2, [40, 370, 228, 170], 85),
    photo(3, [280, 370, 228, 170], 85),
    pen.title([44, 558, 460]),
    pen.desc([60, 622, 428], 1),
    pen.price(prices.grouped, [44, 652, 460]),
    pen.text(lines.pairedSize, [44, 740, 460]),
    pen.text(lines.contact, [44, 782, 460], { bold: true }),
    pen.code(224, 842, 100),
  ]),

  '033': layout({ ink: '#fff', soft: '#B7D3F7', accent: '#7DF0E0' }, (pen) => [
    backdrop('vertical-3-3-bg'),
    photo(1, [40, 100, 468, 270]),
    photo(2, [40, 386, 226, 170]),
    photo(3, [282, 386, 226, 170]),
    pen.title([40, 600, 468]),
    pen.text(lines.size, [40, 666, 468]),
    pen.desc([40, 710, 468], 1),
    rule('#ffffff66', 40, 764, 468),
    pen.price(prices.grouped, [40, 778, 330], { size: 68 }),
    pen.text(lines.contact, [40, 886, 330]),
    pen.code(390, 802, 112),
  ]),
};
