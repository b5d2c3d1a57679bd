/** Backgrounds of the business cards, of the card for moments and of the posters of batches and articles. */
import { boxPath, dot, hills, ring, sans, shape, sheet, skyline, stroke, times, twig, wash, words } from '../ornaments';
import { blank, family, files, glyph } from '../shapes';

/**
 * Keep this a six-digit colour: the cards append two digits for opacity, as in `${cream}77`.
 */
const cream = '#F9DDC8';
/**
 * Spread into the options of `words`, whose default anchor is the middle; with it, x is where the
 * text begins.
 */
const left = { anchor: 'start' };

/** `invitation` is the text beside the portal's code. A company without a portal has a card without it. */
const cards: Record<number, { ground: string[]; invitation: [x: number, y: number, color: string, anchor: string] }> = {
  5: {
    ground: [
      wash(['#1F66E5', '#66B2FF']),
      dot(500, 70, 150, '#ffffff14'),
      words('为你找到理想的家', 288, 500, 36, '#fff', { spacing: 8 }),
      skyline(760, 200, '#ffffff2b', '', 3),
      hills(700, '#1550BE', 40),
      hills(800, '#0F3F9B'),
    ],
    invitation: [360, 752, '#fff', 'end'],
  },
  1: {
    ground: [
      shape('M0 0h576v926H0z', '#F7F2EA'),
      shape('M0 0h576v280H0z', '#D9CFC5'),
      shape(boxPath(330, 70, 170, 210, [85, 85, 0, 0]), '#B5714F'),
      dot(415, 160, 34, '#F5D9A8'),
      twig(310, 280, -14, '#6F7F5F'),
      words('安家', 86, 160, 76, '#3B3029', { ...left, spacing: 10 }),
      words('是件大事', 90, 212, 28, '#3B3029', { ...left, spacing: 12, bold: false }),
      stroke('M90 860H486', '#D9CFC5', 2),
    ],
    invitation: [236, 716, '#6F655C', 'start'],
  },
  2: {
    ground: [
      wash(['#2B2927', '#121110']),
      stroke(boxPath(36, 36, 504, 854, 20), `${cream}77`),
      skyline(640, 170, `${cream}12`, `${cream}55`, 9),
      words('专业 · 诚信 · 用心', 104, 440, 28, cream, { ...left, spacing: 6, bold: false }),
    ],
    invitation: [344, 736, cream, 'end'],
  },
  3: {
    ground: [
      wash(['#17463C', '#0B2823']),
      times(6, (index) => ring(576, 926, 120 + index * 52, `${cream}33`)),
      twig(236, 566, -70, `${cream}88`),
      twig(340, 566, 70, `${cream}88`),
      words('不负所托', 288, 490, 44, cream, { spacing: 14 }),
    ],
    invitation: [236, 752, cream, 'start'],
  },
  4: {
    ground: [
      wash(['#F0553A', '#FFA05C']),
      dot(150, 600, 84, '#FFE2A8'),
      hills(640, '#E2543A', 80),
      hills(700, '#B93A35'),
      words('买房卖房 随时找我', 70, 470, 36, '#fff', { ...left, spacing: 6 }),
    ],
    invitation: [358, 796, '#fff', 'end'],
  },
};

/**
 * Gives two pairs of path and drawing per card, flattened into one list for `Object.fromEntries`.
 * Card 5 becomes `busness_card_bg_5` with the invitation and `busness_card_bg_5-1` without it.
 */
const businessCards = Object.entries(cards).flatMap(([number, { ground, invitation }]) => {
  const [x, y, color, anchor] = invitation;
  // The second line stands 34 below the first and shares its anchor. On card 5 the baselines are
  // 752 and 786 and both lines end at x = 360; on card 1 they are 716 and 750 and both begin at x
  // = 236.
  const invited = ['长按识别二维码', '查看我的精选房源'].map((line, index) =>
    words(line, x, y + index * 34, 22, color, { font: sans, anchor, bold: false }),
  );
  // Layers are painted in order, so the invitation has to follow the ground or the wash would
  // cover it.
  return [
    [`erp/xcx/busness_card_bg_${number}`, sheet(576, 926, ...ground, ...invited)],
    [`erp/xcx/busness_card_bg_${number}-1`, sheet(576, 926, ...ground)],
  ];
});

/**
 * The white box comes last because it starts at y = 230 while the towers stand on 330. It hides
 * their lowest 100 units, so a tower shows only when it is taller than that.
 */
const momentsGround = (colors: string[], slogan: string) =>
  sheet(
    657,
    1167,
    wash(colors),
    dot(620, 60, 190, '#ffffff1a'),
    skyline(330, 170, '#ffffff1f'),
    words(slogan, 328, 176, 68, '#fff', { spacing: 14 }),
    shape(boxPath(32, 230, 593, 905, 24), '#fff'),
  );

/**
 * The keys become part of file names and the values are icon names. `kinds` reads this object
 * while the module loads, so it has to be defined first.
 */
const uses = {
  zhuzhai: 'building',
  bieshu: 'building-estate',
  xiezilou: 'building-skyscraper',
  shangpu: 'building-store',
  changfang: 'building-factory',
  cangku: 'building-warehouse',
  chewei: 'parking',
  tudi: 'map-2',
};
/**
 * Borrows the icons from `uses`, so a changed icon there changes both sets of default pictures.
 * Only 新房 has an icon of its own.
 */
const kinds = {
  二手房: uses.zhuzhai,
  新房: 'building-community',
  商铺: uses.shangpu,
  写字楼: uses.xiezilou,
  厂房: uses.changfang,
  仓库: uses.cangku,
  车位: uses.chewei,
  土地: uses.tudi,
};

/**
 * The low sheets pass their own height to `wash`, with `undefined` to keep its default path.
 * Without it the gradient would run over 974 units, and a sheet 200 high would show about the
 * first fifth of it. The last block crosses eight uses with two kinds of business into sixteen
 * entries; `default-house-zhuzhai_sell` and `default-house-zhuzhai_rent` hold the same picture.
 */
export const drawn: Record<string, string> = {
  ...Object.fromEntries(businessCards),
  'erp/wx_share_house_new_bg': momentsGround(['#3D9BFF', '#0A4FC0'], '好房推荐'),
  'erp/wx_share_new_house_new_bg': momentsGround(['#37C2A5', '#0F7470'], '新盘推荐'),
  'erp/wx_share_min_bg': sheet(
    200,
    200,
    wash(['#3D9BFF', '#0A5FD6'], undefined, 200),
    glyph('qrcode', 62, 36, 76, '#fff'),
    words('房源名片', 100, 156, 26, '#fff', { font: sans }),
  ),
  [`${files}gain-info-share-poster-bg`]: sheet(
    594,
    1056,
    wash(['#1F66E5', '#7DBEFF']),
    dot(560, 30, 170, '#ffffff14'),
    skyline(400, 220, '#ffffff14'),
    shape(boxPath(34, 244, 526, 778, 22), '#fff'),
  ),
  [`${files}906/背景`]: sheet(
    620,
    240,
    wash(['#F0553A', '#FFA05C'], undefined, 240),
    dot(510, 110, 54, '#FFE2A8'),
    skyline(240, 90, '#C9443699', '#FFE2A8'),
    words('今日推荐好房源', 36, 88, 50, '#fff', { ...left, spacing: 4 }),
    words('为你精选 性价比超高', 38, 132, 24, '#fff', { ...left, font: sans, spacing: 4, bold: false }),
  ),
  'erp/portal/article-banner': sheet(
    690,
    150,
    wash(['#1F66E5', '#4D9BFA'], undefined, 150),
    skyline(150, 110, '#ffffff1f'),
    words('买房卖房 先懂行情', 345, 90, 40, '#fff', { spacing: 8 }),
  ),
  ...family('erp-publish/portal/houseList/', kinds, (name) => blank(name)),
  ...Object.fromEntries(
    Object.entries(uses).flatMap(([use, name]) =>
      ['sell', 'rent'].map((bizType) => [`${files}907/default-house-${use}_${bizType}`, blank(name)]),
    ),
  ),
};
