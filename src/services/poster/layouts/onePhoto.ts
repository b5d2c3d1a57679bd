/*
 * Lays out the posters with one photo, apart from the sale notice. Pieces are listed from back to
 * front, so moving a photo before or after its backdrop changes which one covers the other. The
 * helpers build the blocks that several posters share and take the top as an argument:
 * `recommendation` serves '012' to '014', `priceRow` and `verification` the tall posters. Texts
 * and prices are functions of the poster, so a layout is fixed once and filled in for each
 * listing.
 */
import { lines, prices, type Poster } from '../poster';
import { art, backdrop, facts, fill, framed, label, layout, only, photo, plainInk, rule, type Pen } from './pieces';

/**
 * Photos are numbered from 1 in the layouts but from 0 in tempImages. '015' uses this test and its
 * negation, so exactly one of its two titles shows: below the photo, or in the middle of the empty
 * space.
 */
const hasPhoto = ({ tempImages }: Poster) => !!tempImages[0];
/**
 * `as const` keeps the type 'right'; without it, spreading this into the options would give align
 * the type string.
 */
const right = { align: 'right' } as const;
/**
 * The size is fixed and only the place varies. At left 36 it ends at 268, clear of the label at
 * 416.
 */
const logo = (left: number, top: number) => art('poster_today_recommend', left, top, 232, 64);

/** What follows the estate on the three "今日推荐" posters. */
const recommendation = (pen: Pen, top: number) => [
  pen.price(prices.labelled, [36, top, 476], { size: 54 }),
  ...pen.figures(facts.storey, [32, top + 88, 330]),
  pen.desc([36, top + 168, 326], 2),
  ...pen.code(392, top + 96, 116, '扫码看房'),
  pen.text(lines.agent, [36, top + 240, 340], { size: 22 }),
];

/**
 * Each cell is a value, its caption and an optional style. prices.bare may give one text or
 * several parts, so they are flattened and joined into the single text of a cell. '0110' draws its
 * pale panel, 822 to 942, before this row at 848.
 */
const priceRow = (pen: Pen, top: number) =>
  pen.figures(
    [
      [(poster) => [prices.bare(poster)].flat().join(''), lines.priceKind, { color: '#E5322D' }],
      [lines.terms, lines.termsCaption],
      ...facts.storey,
    ],
    [16, top, 516],
    { align: 'center' },
  );

/**
 * Without a colour nothing is spread, so the options have no color key at all. '0111' passes a
 * pale one because its notes lie on the dark band, 846 to 1040. The first note is aligned right
 * and ends at 406, just before the second at 412.
 */
const verification = (pen: Pen, top: number, color?: string) => [
  pen.note(lines.checkNo, [36, top, 370], { size: 17, ...right, ...(color && { color }) }),
  pen.note(lines.scanIfChecked, [412, top, 96], { size: 17, align: 'center', ...(color && { color }) }),
];

/**
 * The end of the icon's file name, the caption and the value. The first caption depends on the
 * poster, the other two are fixed. '0112' sets the rows 62 apart, with icons at 782, 844 and 906;
 * a fourth would start at 968 and its rule at 1015 would run into the phone number.
 */
const iconRows = [
  ['price', lines.termsCaption, lines.terms],
  ['floor2', '楼层', lines.floor],
  ['area', '面积', lines.area],
] as const;

/**
 * Indexes run from 0 to 12; 13 is taken by the sale notice in morePhotos. Some pairs of boxes
 * depend on each other. In '015' the disc of 386 lies 3 outside the photo of 380 on every side,
 * which makes the ring. In '014' the green shape reaches 20 beyond the photo at the right and the
 * bottom. '0110' and '0111' put a plain fill of the same box behind the photo. Move or resize such
 * pairs together.
 */
export const onePhoto = {
  '010': layout(plainInk, (pen) => [
    backdrop('vertical-1-0-bg'),
    framed(1, [24, 112, 500, 380], 24),
    pen.title([52, 532, 340], { size: 38 }),
    label('*-1-0', 402, 538),
    pen.price(prices.labelled, [52, 586, 444]),
    pen.rows(facts.size, [52, 690, 290]),
    pen.desc([52, 778, 280], 3),
    pen.code(364, 700, 126, '扫码了解房源详情'),
    pen.text(lines.agent, [52, 890, 444]),
  ]),

  '011': layout({ ink: '#fff', soft: '#C4E8E2', accent: '#FFD978' }, (pen) => [
    framed(1, [0, 0, 548, 520]),
    backdrop('*-1-1'),
    pen.title([40, 540, 468]),
    pen.price(prices.labelled, [40, 600, 468]),
    pen.rows(facts.size, [40, 704, 300]),
    pen.desc([40, 792, 300], 3),
    pen.code(376, 730, 126, '扫码了解房源详情'),
    pen.text(lines.agent, [40, 904, 468]),
  ]),

  '012': layout(plainInk, (pen) => [
    logo(36, 40),
    label('poster_*', 416, 50),
    framed(1, [36, 128, 476, 452]),
    pen.title([36, 602, 476]),
    recommendation(pen, 662),
    fill('#1C1D1F', [0, 962, 548, 12]),
  ]),

  '013': layout({ ground: '#F6EFE3', ink: '#35291C', soft: '#85755F', accent: '#B4532A', serif: true }, (pen) => [
    framed(1, [0, 0, 548, 490]),
    logo(36, 512),
    label('poster_*', 416, 522),
    rule('#35291C', 36, 592, 476),
    pen.title([36, 608, 476]),
    recommendation(pen, 668),
  ]),

  '014': layout({ ground: '#E6F1EC', ink: '#173B30', soft: '#5C7D72', accent: '#0D8A62' }, (pen) => [
    fill('#BFDDD0', [64, 52, 460, 462], [120, 16, 120, 16]),
    framed(1, [28, 28, 476, 466], [120, 16, 120, 16]),
    pen.title([36, 534, 370]),
    label('poster_*', 416, 543),
    recommendation(pen, 594),
    logo(36, 888),
  ]),

  '015': layout({ ink: '#F4E7CB', soft: '#B5A482', accent: '#E8C37A', serif: true, align: 'center' }, (pen) => [
    backdrop('vertical-1-5-bg'),
    pen.text(lines.shortSize, [60, 116, 428], { size: 28 }),
    pen.price(prices.grouped, [60, 152, 428], { size: 80 }),
    only(hasPhoto, fill('#E8C37A', [81, 287, 386, 386], 193), photo(1, [84, 290, 380, 380], 190), pen.title([60, 690, 428])),
    only((poster) => !hasPhoto(poster), pen.title([110, 448, 328])),
    pen.text(lines.contact, [60, 756, 428]),
    pen.code(222, 818, 104),
  ]),

  '016': layout({ ground: '#3A3F47', ink: '#17181A', soft: '#5E4D12', accent: '#17181A' }, (pen) => [
    photo(1, [0, 0, 548, 560]),
    backdrop('vertical-1-6-bg'),
    pen.text(lines.size, [40, 590, 468], { bold: true }),
    pen.title([40, 626, 468], { size: 46 }),
    pen.price(prices.grouped, [40, 686, 330], { size: 80 }),
    pen.desc([40, 810, 320], 1),
    pen.code(390, 730, 112),
    pen.text(lines.contact, [40, 908, 468], { color: '#FFD43B', bold: true, size: 27 }),
  ]),

  '017': layout({ ground: '#F3D9C4', ink: '#FFF6EC', soft: '#F7D8C4', accent: '#FFE1A1', serif: true, align: 'center' }, (pen) => [
    photo(1, [74, 60, 400, 480]),
    backdrop('vertical-1-7-bg'),
    pen.text(lines.pairedSize, [44, 572, 460]),
    pen.title([44, 608, 460]),
    pen.price(prices.grouped, [44, 666, 460], { size: 66 }),
    pen.desc([60, 766, 428], 1),
    pen.text(lines.contact, [52, 866, 320], { align: 'left', color: '#7B3520', bold: true }),
    pen.code(396, 836, 98),
  ]),

  '018': layout({ ink: '#33432E', soft: '#66785E', accent: '#D9602E', serif: true }, (pen) => [
    backdrop('vertical-1-8-bg'),
    pen.title([44, 60, 460], { size: 46, align: 'center' }),
    pen.text(lines.pairedSize, [44, 130, 460], { align: 'center' }),
    photo(1, [78, 232, 392, 380]),
    pen.price(prices.grouped, [44, 732, 320], { size: 68 }),
    pen.desc([44, 836, 310], 1),
    pen.text(lines.contact, [44, 882, 320], { bold: true }),
    pen.code(386, 794, 118),
  ]),

  '019': layout({ ground: '#2C4560', ink: '#fff', soft: '#C9D3DE', accent: '#fff' }, (pen) => [
    photo(1, [0, 0, 548, 760]),
    backdrop('vertical-1-9-bg'),
    pen.title([48, 596, 452], { size: 48, serif: true }),
    pen.price(prices.grouped, [48, 664, 452], { size: 72, color: '#FFD9A0', serif: true }),
    pen.text(lines.pairedSize, [48, 786, 320]),
    pen.desc([48, 830, 310], 1),
    pen.text(lines.contact, [48, 882, 320]),
    pen.code(386, 802, 112),
  ]),

  '0110': layout({ ...plainInk, height: 1187 }, (pen) => [
    fill('#EEF1F5', [0, 0, 548, 700]),
    photo(1, [0, 0, 548, 700]),
    fill('#E5322D', [0, 742, 12, 44]),
    pen.title([36, 731, 476], { size: 46 }),
    fill('#F6F7F9', [14, 822, 520, 120], 16),
    priceRow(pen, 848),
    pen.text(lines.saleTel, [36, 1026, 350], { bold: true, size: 28 }),
    pen.code(406, 990, 108),
    verification(pen, 1114),
  ]),

  '0111': layout({ ...plainInk, height: 1187 }, (pen) => [
    fill('#8794A5', [0, 0, 548, 1040]),
    photo(1, [0, 0, 548, 1040]),
    fill('#10141AC8', [0, 846, 548, 194]),
    pen.title([32, 868, 356], { color: '#fff' }),
    fill('#E5322D', [32, 944, 348, 46], 6),
    pen.text(lines.contactTag, [42, 951, 328], { color: '#fff', size: 22, align: 'center' }),
    pen.code(408, 878, 104),
    verification(pen, 1002, '#ffffffcc'),
    priceRow(pen, 1078),
  ]),

  '0112': layout({ ground: '#DCE4F0', height: 1187, ink: '#fff', soft: '#A9B8D6', accent: '#FFCF7A' }, (pen) => [
    photo(1, [0, 0, 548, 620]),
    art('vertical-1-12-bg', 0, 540, 548, 647),
    fill('#FFCF7A', [36, 516, 112, 52], 26),
    pen.text(lines.bizType, [36, 523, 112], { color: '#16284F', bold: true, align: 'center', size: 26 }),
    pen.title([36, 606, 476]),
    pen.price(prices.bare, [36, 664, 476]),
    iconRows.flatMap(([icon, caption, value], index) => [
      art(`vertical-1-12-${icon}`, 36, 782 + index * 62, 34, 34),
      pen.note(caption, [84, 781 + index * 62, 150], { size: 24 }),
      pen.text(value, [240, 780 + index * 62, 272], { bold: true, ...right }),
      rule('#ffffff26', 36, 829 + index * 62, 476),
    ]),
    pen.note('联系电话', [36, 1004, 340], { size: 21 }),
    pen.heading(lines.tel, [36, 1034, 340], { size: 40 }),
    pen.code(408, 996, 104),
    verification(pen, 1120),
  ]),
};
