/*
 * Gives the listing pages their pictures: filter discs, tool tiles, small badges, scenes for
 * notices, placeholders and sample documents. Larger groups go through `family`, which takes a
 * path prefix, a table and a callback that draws one value of the table; single pictures are set
 * directly by path. `paper` is such a callback as well, turning a title into a full sheet with
 * grey lines for text, a signature and a stamp. In the stamp, the star of 60 placed at 400,630 has
 * its middle at 430,660, the centre of the ring, so both must be moved together.
 */
import {
  badge,
  blank,
  blue,
  family,
  files,
  glyph,
  green,
  grey,
  icon,
  orange,
  paleDisc,
  red,
  scene,
  svg,
  teal,
  tile,
  violet,
} from '../shapes';

/** A signed and stamped sheet of paper. */
const paper = (title: string) =>
  svg(
    600,
    840,
    `<rect width="600" height="840" fill="#F4F1EA"/><rect x="30" y="30" width="540" height="780" fill="#fff" stroke="#DDD6C8" stroke-width="3"/>
    <text x="300" y="130" font-size="46" font-weight="bold" text-anchor="middle" fill="#333">${title}</text>
    <path d="M90 220h420M90 280h420M90 340h360M90 400h420M90 460h300M90 520h420M90 640h150" stroke="#CFC8BA" stroke-width="10" stroke-linecap="round"/>
    <path d="M270 660c20-50 30 10 50-20s20 30 50-10 30 20 60 0" fill="none" stroke="#2B4A7F" stroke-width="6"/>
    <circle cx="430" cy="660" r="80" fill="none" stroke="#D92B3A" stroke-opacity=".7" stroke-width="9"/>${glyph('star-filled', 400, 630, 60, '#D92B3A')}`,
  );

/**
 * In the first two families each value is a pair, stated by the type argument, so that the
 * callback can take it apart into glyph name and colour. The documents need no pair: their value
 * is just the title, and `paper` is handed over as the callback itself. Keys are part of the final
 * path, so a new row makes a new picture and a renamed one moves it. In `erp/fenpan` the house,
 * the disc and the lock share the middle line x 240: the house of 192 starts at 144, the lock of
 * 64 at 208. Changing a size means shifting its start by half the difference.
 */
export const drawn = {
  ...family<[string, string]>(
    `${files}follow-filter-`,
    {
      all: ['list-details', blue],
      follow: ['pencil', orange],
      look: ['walk', green],
      empty: ['door', teal],
      share: ['route', violet],
      watch: ['eye', teal],
      price: ['coin', red],
      create: ['home', blue],
      other: ['dots', grey],
    },
    ([name, color]) => paleDisc(name, color),
  ),

  // The tools of the listings and customers tabs
  ...family<[string, string]>(
    `${files}house-list-application-`,
    {
      quick: ['bolt', orange],
      map: ['map-pin-filled', green],
      school: ['school', blue],
      follow: ['pencil', teal],
      cal: ['calculator', '#FF6B57'],
      section: ['building-community', blue],
      pic: ['photo', violet],
      share: ['stack-2', teal],
      rank: ['trophy', '#F0A81C'],
      timeline: ['grid-dots', green],
      yuekan: ['calendar-event', blue],
      daikan: ['walk', green],
      package: ['package', violet],
    },
    ([name, color]) => tile(name, color),
  ),
  [`${files}manage-pic-move-up`]: icon('arrow-up', '#1C1D1F'),
  [`${files}manage-pic-move-down`]: icon('arrow-down', '#1C1D1F'),
  [`${files}manage-pic-rotate`]: icon('rotate-clockwise-2', '#1C1D1F'),
  [`${files}item-vr-ico`]: badge('view-360'),
  [`${files}item-video-ico`]: badge('player-play-filled'),
  'erp/pc_play_vr_mini': badge('view-360'),
  'erp/pc_play_cd_mini': badge('player-play-filled'),
  [`${files}empty-new-123`]: scene('home', 'plus'),
  [`${files}house-change-icon`]: scene('home', 'exclamation-mark', orange),
  [`${files}house-owner-icon`]: scene('user', 'lock-filled'),
  [`${files}house-cell-icon`]: scene('door', 'lock-filled'),
  [`${files}house-area-icon`]: scene('ruler-measure', 'plus'),
  [`${files}house-opener-icon`]: scene('user-check', 'refresh'),
  [`${files}house-edit-panbie`]: scene('stack-2', 'question-mark'),
  [`${files}looktype-pwd`]: scene('door', 'key-filled'),
  [`${files}limit-tips-icon`]: scene('phone', 'ban', red),
  [`${files}search-section-course-1`]: scene('building-community', 'search'),
  [`${files}search-section-course-2`]: scene('map-2', 'plus'),
  'erp/app/default_house_img2x': blank('home'),
  'erp/dict_default': blank('building-skyscraper'),
  'image/xcx-house-vrimg': blank('view-360', 750, 500),
  'erp/fenpan': svg(
    480,
    320,
    `<rect width="100%" height="100%" fill="#E4E9F0"/>${glyph('home-filled', 144, 46, 192, '#CDD6E2')}<circle cx="240" cy="176" r="56" fill="#5B6B80"/>${glyph('lock-filled', 208, 142, 64, '#fff')}`,
  ),
  'erp/pc/static/house-map-logo': icon('map-pin-filled', blue),
  ...family(
    'paper/',
    { trust: '房屋委托书', key: '钥匙收条', deed: '不动产权证', agent: '经纪人信息卡', license: '营业执照', contract: '居间服务合同' },
    paper,
  ),
};
