/*
 * Composes pictures as SVG text and offers them in two tables, one for still pictures and one for
 * lists of frames. Small functions build on each other: svg makes the outer element, glyph puts a
 * reference to an icon into it, and the shapes above the tables combine both. The references are
 * not plain SVG, so a text must go through withGlyphs in build/pictures.ts before it can be drawn.
 * The tables are filled while the module loads, so each constant must stand above the first one
 * that uses it while loading.
 */
import { ads } from './ads';
import { dailyPosterArt } from './dailyPosters';
import { posterArt } from './posters';

/** Pictures of the file host that come in families: path without ending → drawing. */

const blue = '#007AFF';
/**
 * Besides colouring tiles and discs, green means "done" or "on": it fills the switch in
 * switchingOn and the lock in the last frame of lockingApp.
 */
const green = '#34C759';
/**
 * In scenes, orange goes with the exclamation mark, for notices that warn but report no failure.
 */
const orange = '#FF9500';
/**
 * Red marks failures and bans in scenes, and is also the ribbon of all three medals. A new shade
 * therefore changes the medals too.
 */
const red = '#FF3B30';
const violet = '#7A5CFF';
const teal = '#13BFD0';
/**
 * The default of icon, and the colour of a tab that is not chosen; the chosen one is blue.
 */
const grey = '#8A8F99';

/**
 * There is no viewBox, so the body is measured in the pixels of the given size: a circle at 48, 48
 * with radius 48 just fills a picture of 96 by 96. Whoever changes a size must also move the
 * shapes in the body. Nothing is escaped here, so a text with an ampersand or an angle bracket
 * must come in already escaped.
 */
const svg = (width: number, height: number, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${body}</svg>`;

/**
 * withGlyphs finds this element by a pattern, so href must stay the first attribute and the
 * element must close itself. It copies the width into the height, which is why no height is given.
 * An icon is 24 units wide: at width 80 it grows by 80 / 24, about 3.3 times, and x = 8 centres it
 * in 96, as (96 - 80) / 2 = 8. A name that the icon set lacks throws only when the picture is
 * rendered, not when this module loads.
 */
const glyph = (name: string, x: number, y: number, width: number, color: string) =>
  `<use href="glyph:${name}" x="${x}" y="${y}" width="${width}" color="${color}"/>`;

/** A glyph alone. */
const icon = (name: string, color = grey) => svg(96, 96, glyph(name, 8, 8, 80, color));

/** A white glyph on a coloured tile. */
const tile = (name: string, color: string) =>
  svg(96, 96, `<rect width="96" height="96" rx="26" fill="${color}"/>${glyph(name, 20, 20, 56, '#fff')}`);

/** A white glyph on a coloured disc. */
const disc = (name: string, color: string) =>
  svg(96, 96, `<circle cx="48" cy="48" r="48" fill="${color}"/>${glyph(name, 21, 21, 54, '#fff')}`);

/** A coloured glyph on a pale disc. */
const paleDisc = (name: string, color: string) =>
  svg(96, 96, `<circle cx="48" cy="48" r="48" fill="${color}" fill-opacity=".12"/>${glyph(name, 22, 22, 52, color)}`);

/** An illustration for empty lists and notices: a card with a glyph, a small mark at its corner. */
const scene = (name: string, mark = 'sparkles-filled', color = blue) =>
  svg(
    480,
    328,
    `<ellipse cx="240" cy="292" rx="168" ry="18" fill="#EBEFF5"/>
    <circle cx="240" cy="152" r="124" fill="${color}" fill-opacity=".07"/>
    <circle cx="96" cy="92" r="10" fill="none" stroke="${color}" stroke-opacity=".28" stroke-width="5"/>
    <circle cx="392" cy="214" r="7" fill="${color}" fill-opacity=".3"/>
    <path d="M386 66v24M374 78h24" stroke="${color}" stroke-opacity=".35" stroke-width="5" stroke-linecap="round"/>
    <rect x="140" y="62" width="200" height="222" rx="24" fill="#fff" stroke="#DCE5F0" stroke-width="4"/>
    ${glyph(name, 186, 88, 108, '#B9C6D6')}
    <path d="M176 222h128M176 248h84" stroke="#E6ECF3" stroke-width="12" stroke-linecap="round"/>
    <circle cx="332" cy="252" r="38" fill="${color}"/>${glyph(mark, 310, 230, 44, '#fff')}`,
  );

/** What stands in for a photo that is not there. */
const blank = (name: string, width = 480, height = 320) =>
  svg(width, height, `<rect width="100%" height="100%" fill="#EEF1F5"/>${glyph(name, width / 2 - 64, height / 2 - 64, 128, '#C3CCD8')}`);

const play = svg(
  108,
  108,
  `<circle cx="54" cy="54" r="51" fill="#000" fill-opacity=".42" stroke="#fff" stroke-width="5"/><path d="M44 35l30 19-30 19z" fill="#fff" stroke="#fff" stroke-width="4" stroke-linejoin="round"/>`,
);

/** A small white glyph on a dark pill, for the corner of a photo. */
const badge = (name: string) =>
  svg(64, 44, `<rect width="64" height="44" rx="12" fill="#000" fill-opacity=".5"/>${glyph(name, 16, 6, 32, '#fff')}`);

/**
 * The ribbon is drawn first so that the disc covers its lower ends. The dark circle has radius 30
 * and the light one 23, which leaves a rim of 7 pixels. The digit's baseline lies 11 pixels below
 * the centre at 56, which puts a digit of size 30 about in the middle. Because of the text
 * element, optionsOf loads the system's fonts for this picture, which makes it slower to render
 * than one with shapes alone.
 */
const medal = (light: string, dark: string, place: number) =>
  svg(
    72,
    88,
    `<path d="M14 0h18l10 34H26zM58 0H40L30 34h16z" fill="${red}"/><circle cx="36" cy="56" r="30" fill="${dark}"/><circle cx="36" cy="56" r="23" fill="${light}"/>
    <text x="36" y="67" font-size="30" font-weight="bold" text-anchor="middle" fill="#fff">${place}</text>`,
  );

/** A calm coloured ground for posters and banners. */
const backdrop = (width: number, height: number, from: string, to: string) =>
  svg(
    width,
    height,
    `<defs><linearGradient id="ground" x2=".4" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>
    <rect width="100%" height="100%" fill="url(#ground)"/>
    <circle cx="${width * 0.92}" cy="${height * 0.06}" r="${width * 0.34}" fill="#fff" fill-opacity=".1"/>
    <circle cx="${width * 0.04}" cy="${height * 0.3}" r="${width * 0.2}" fill="#fff" fill-opacity=".07"/>
    <circle cx="${width * 0.8}" cy="${height}" r="${width * 0.3}" fill="#fff" fill-opacity=".06"/>`,
  );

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

/** A phone whose screen shows `body`. */
const phone = (body: string) =>
  svg(
    516,
    986,
    `<rect x="6" y="6" width="504" height="974" rx="64" fill="#F4F7FB" stroke="#C9D3E0" stroke-width="10"/><rect x="198" y="34" width="120" height="14" rx="7" fill="#C9D3E0"/>${body}`,
  );

/** The phone's running apps: the finger goes its way over one of them, then a lock holds it. */
const lockingApp = (gesture: string, way: [x: number, y: number][]) =>
  [...way, ...way.slice(-1)].map(([x, y], step) =>
    phone(
      `<path d="M11 190h17a28 28 0 0 1 28 28v504a28 28 0 0 1-28 28H11zM505 190h-17a28 28 0 0 0-28 28v504a28 28 0 0 0 28 28h17z" fill="#E3EAF3"/>
      <rect x="84" y="160" width="348" height="620" rx="32" fill="#fff" stroke="#DCE5F0" stroke-width="4"/>
      ${glyph('home-filled', 108, 184, 56, blue)}<path d="M180 212h90M116 290h284M116 340h284M116 390h190" stroke="#E6ECF3" stroke-width="16" stroke-linecap="round"/>
      <circle cx="${x}" cy="${y}" r="64" fill="${blue}"/>${glyph(gesture, x - 36, y - 36, 72, '#fff')}
      ${step === way.length ? `<circle cx="258" cy="872" r="42" fill="${green}"/>${glyph('lock-filled', 236, 850, 44, '#fff')}` : ''}`,
    ),
  );

/** The phone's settings: the row of the app is off, then on. */
const switchingOn = (icon: string, ownRow: number) =>
  [false, true].map((isOn) =>
    phone(
      [0, 1, 2, 3, 4]
        .map((row) => {
          // Rows are 126 high and start every 150 pixels, which leaves gaps of 24. The first
          // starts at 150 and the fifth at 750, so the last ends at 876, inside the phone's 986.
          // The middle of a row is y + 63: the icon of 60 starts at y + 33 and the switch of 48 at
          // y + 39.
          const y = 150 + row * 150;
          // True in the second frame only, and there only for the app's own row; the other
          // switches stay off in both. Rows count from 0, so switchingOn('apps', 1) turns on the
          // second one. With a number outside 0 to 4 both frames would look the same.
          const on = row === ownRow && isOn;
          // Later shapes cover earlier ones, so the white card comes first. The switch reaches
          // from x = 372 to 452 and its knob has radius 20: at 396 it keeps 4 pixels from the left
          // end, at 428 it keeps 4 from the right end. Another width for the switch needs new
          // places for the knob.
          return `<rect x="40" y="${y}" width="436" height="126" rx="24" fill="#fff"/>
          ${row === ownRow ? glyph('home-filled', 64, y + 33, 60, blue) : glyph(icon, 64, y + 33, 60, '#C9D3E0')}
          <path d="M150 ${y + 63}h130" stroke="#E6ECF3" stroke-width="16" stroke-linecap="round"/>
          <rect x="372" y="${y + 39}" width="80" height="48" rx="24" fill="${on ? green : '#DCE5F0'}"/><circle cx="${on ? 428 : 396}" cy="${y + 63}" r="20" fill="#fff"/>`;
        })
        .join(''),
    ),
  );

/**
 * Draws a group of pictures in one style. Each member's name is added to the prefix to make the
 * path, and its value alone goes to draw: family('paper/', { key: … }, paper) gives the path
 * paper/key. The prefix is joined as it is, so it must bring its own slash or hyphen. Calls with a
 * glyph and a colour name the pair as their type, so the type check refuses a member that lacks
 * one of them.
 */
const family = <Value>(prefix: string, members: Record<string, Value>, draw: (value: Value) => string) =>
  Object.fromEntries(Object.entries(members).map(([name, value]) => [prefix + name, draw(value)]));

/**
 * The name of each tab in the path, with its glyph. Every glyph is used twice, as an outline in
 * grey and with "-filled" added in blue, so the icon set must have both forms. The entry for house
 * gives tabbar-ico-house from "home" and tabbar-ico-house-ed from "home-filled".
 */
const tabs = { house: 'home', cust: 'user', workbench: 'layout-grid', message: 'message-circle', gain: 'magnet' };

/**
 * Ends with a slash, so names follow directly. One family for electronic signing writes this path
 * in full, and a change here must be repeated there.
 */
const files = 'erp/app/static/';

/**
 * Paths have no file ending. Entries are laid down in source order, and a later one silently
 * replaces an earlier one with the same path: what stands below the three imported tables wins
 * over them, while the tab icons above them would lose. Some drawings serve two names, as in the
 * group for sharing, where "wechat" gives both card-ico-wechat and wechat-share-icon. The width
 * and height given to a backdrop also place its circles, so each size gets the same composition.
 */
export const drawn: Record<string, string> = {
  ...family(`${files}tabbar-ico-`, tabs, (name) => svg(81, 81, glyph(name, 6, 6, 69, grey))),
  ...Object.fromEntries(
    Object.entries(tabs).map(([tab, name]) => [`${files}tabbar-ico-${tab}-ed`, svg(81, 81, glyph(`${name}-filled`, 6, 6, 69, blue))]),
  ),

  ...posterArt,
  ...dailyPosterArt,
  ...ads,

  ...family<[string, string]>(
    'erp/app/share/',
    {
      wxFriend: ['brand-wechat', '#2AAE67'],
      wxMoments: ['aperture', green],
      housePoster: ['photo', orange],
      jiugongge: ['grid-dots', violet],
      houseBatchShare: ['stack-2', teal],
      savePicture: ['download', blue],
    },
    ([name, color]) => disc(name, color),
  ),
  'erp/app/share/multiWx': badge('copy'),
  'erp/app/share/no-house-img': scene('home'),
  'erp/app/share/circle-selected': icon('circle-check-filled', blue),
  'erp/app/share/videoPlay': play,
  'erp/app/share/circle-unselect': icon('circle', '#fff'),
  'erp/app/1013/dyFriend': disc('brand-tiktok', '#1C1D1F'),
  'erp/app/1013/dyFriendText3': badge('brand-tiktok'),
  'erp/app/1015/kuaishou': disc('video', '#FF5A1F'),
  'erp/app/1015/xhs-image': disc('photo', '#FF2E4D'),
  'erp/app/1015/xhs-video': disc('movie', '#FF2E4D'),
  'erp/pc/1017/视频号': disc('player-play', '#FA9D3B'),
  'erp/app/1033/DSlogo': tile('sparkles-filled', blue),
  'erp/app/1033/ds-full-logo': badge('sparkles-filled'),
  'erp/app/1033/dsLogo-w': icon('sparkles-filled', '#fff'),
  'erp/app/portal/1007/xcx': tile('apps', green),

  // Activity of customers and listings, by kind
  ...family<[string, string]>(
    `${files}cust-`,
    {
      quanbudongtai: ['list-details', blue],
      genjin: ['pencil', orange],
      daikan: ['walk', green],
      chakan: ['eye', teal],
      fangkeguiji: ['route', violet],
      qita: ['dots', grey],
    },
    ([name, color]) => paleDisc(name, color),
  ),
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

  // Statistics
  ...family<[string, string]>(
    `${files}rptlist-ico-`,
    {
      house: ['home-filled', '#2292FF'],
      cust: ['user-filled', '#13CBD5'],
      takelook: ['walk', '#FF4D4D'],
      getcust: ['magnet-filled', '#FF8504'],
      virtualTel: ['phone-call', '#6236FF'],
      kaoqin: ['calendar-check', '#33DB74'],
      chengjiao: ['signature', '#FC4B06'],
    },
    ([name, color]) => tile(name, color),
  ),
  [`${files}rpt_contract_ico`]: tile('file-description', blue),
  [`${files}rpt_section_disk_ico`]: tile('database', teal),
  [`${files}rank-gold-medal`]: medal('#FFC933', '#F0A81C', 1),
  [`${files}rank-silver-medal`]: medal('#C3CCD8', '#A3AEBD', 2),
  [`${files}rank-bronze-medal`]: medal('#E3A06B', '#C77F47', 3),

  // Messages, by kind of session
  ...family<[string, string]>(
    `${files}message-ico-`,
    {
      system_v2: ['settings', grey],
      notice_v2: ['speakerphone', orange],
      house_v2: ['home-filled', blue],
      cust_v2: ['user-filled', teal],
      contract_v2: ['file-description', violet],
      audit_v2: ['rubber-stamp', '#2F6BFF'],
      goodNews_v2: ['confetti', red],
      finance_v2: ['wallet', green],
      visit_v2: ['eye', '#FF6B57'],
      fczc_v2: ['route', teal],
      report_v2: ['building-community', orange],
      attend_v2: ['calendar-check', green],
      sign_v2: ['signature', blue],
      talk_v2: ['message-circle-filled', green],
      newyan: ['home-move', violet],
    },
    ([name, color]) => tile(name, color),
  ),

  [`${files}v9/workbench-ico-sos`]: tile('sos', red),

  // The tools of the listings tab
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
    },
    ([name, color]) => tile(name, color),
  ),

  // Sharing a card, a batch, an article
  ...Object.fromEntries(
    Object.entries({
      wechat: disc('brand-wechat', '#2AAE67'),
      timeline: disc('aperture', green),
      download: disc('download', blue),
    }).flatMap(([way, drawing]) => [
      [`${files}card-ico-${way}`, drawing],
      [`${files}${way}-share-icon`, drawing],
    ]),
  ),
  [`${files}pay/pay_wxpay_icon`]: tile('brand-wechat', '#2AAE67'),
  [`${files}pay/pay_alipay_icon`]: tile('brand-alipay', '#1677FF'),
  [`${files}pay/payment_wx_share_img`]: tile('receipt', green),

  // Marks and controls
  [`${files}ico-select`]: icon('circle', '#fff'),
  [`${files}ico-select-ed`]: icon('circle-check-filled', blue),
  [`${files}intro-ico-success`]: icon('circle-check-filled', green),
  [`${files}manage-pic-move-up`]: icon('arrow-up', '#1C1D1F'),
  [`${files}manage-pic-move-down`]: icon('arrow-down', '#1C1D1F'),
  [`${files}manage-pic-rotate`]: icon('rotate-clockwise-2', '#1C1D1F'),
  [`${files}pop-icon-toLoginPoster`]: disc('photo', orange),
  [`${files}company-poster-upload-img`]: blank('photo-plus', 320, 320),
  [`${files}app_play_max`]: play,
  [`${files}video-item-play-icon`]: play,
  'app_res/icon_play': play,
  [`${files}item-vr-ico`]: badge('view-360'),
  [`${files}item-video-ico`]: badge('player-play-filled'),
  [`${files}gain-detail-recommend-vr-ico`]: badge('view-360'),
  [`${files}gain-detail-recommend-video-ico`]: badge('player-play-filled'),
  'erp/pc_play_vr_mini': badge('view-360'),
  'erp/pc_play_cd_mini': badge('player-play-filled'),
  'erp/pc/1020/tishi': icon('info-circle', '#A1A2A3'),

  // Notices and empty lists
  [`${files}gain-info-empty-icon`]: scene('list-details', 'search'),
  [`${files}empty-new-123`]: scene('home', 'plus'),
  [`${files}cust-clue-user-empty`]: scene('user', 'search'),
  [`${files}house-change-icon`]: scene('home', 'exclamation-mark', orange),
  [`${files}house-owner-icon`]: scene('user', 'lock-filled'),
  [`${files}house-cell-icon`]: scene('door', 'lock-filled'),
  [`${files}house-area-icon`]: scene('ruler-measure', 'plus'),
  [`${files}house-opener-icon`]: scene('user-check', 'refresh'),
  [`${files}fczc-register`]: scene('building-community', 'user-plus'),
  [`${files}guide-invite`]: scene('users', 'user-plus'),
  [`${files}house-rank-icon`]: icon('trophy-filled', '#F0A81C'),
  [`${files}xfl-logo`]: tile('building-community', '#FF5A4F'),
  [`${files}house-edit-panbie`]: scene('stack-2', 'question-mark'),
  [`${files}looktype-pwd`]: scene('door', 'key-filled'),
  [`${files}limit-tips-icon`]: scene('phone', 'ban', red),
  [`${files}logout_info`]: scene('device-mobile', 'exclamation-mark', orange),
  [`${files}appLock1`]: scene('device-desktop', 'users'),
  [`${files}appLock2`]: scene('device-mobile', 'lock-open'),
  [`${files}video-uploading`]: scene('movie', 'arrow-up'),
  [`${files}video-upload-err`]: scene('movie', 'x', red),
  [`${files}talk-message-del`]: scene('home', 'trash', grey),
  [`${files}workbench-ico-platfrom-guide`]: scene('device-desktop', 'sparkles-filled'),
  [`${files}gain-reprint-intro`]: scene('article', 'link'),
  [`${files}search-section-course-1`]: scene('building-community', 'search'),
  [`${files}search-section-course-2`]: scene('map-2', 'plus'),
  'app_res/kiv_back_null': scene('movie', 'search'),

  // Electronic signing
  ...family('erp/app/static/esign/', { sign_file_logo: 'file-description', 'wx-share-sign-logo': 'signature' }, (name) => tile(name, blue)),
  [`${files}esign/qy-clear-icon`]: icon('x', '#A1A2A3'),
  [`${files}esign/sign_revoke`]: icon('rubber-stamp', red),
  [`${files}esign/sign_copy_link_modal`]: scene('link', 'copy'),

  // In place of photos
  'erp/app/default_house_img2x': blank('home'),
  'erp/dict_default': blank('building-skyscraper'),
  'erp/wx-morentu': blank('photo'),
  'image/xcx-house-vrimg': blank('view-360', 750, 500),
  'erp/fenpan': svg(
    480,
    320,
    `<rect width="100%" height="100%" fill="#E4E9F0"/>${glyph('home-filled', 144, 46, 192, '#CDD6E2')}<circle cx="240" cy="176" r="56" fill="#5B6B80"/>${glyph('lock-filled', 208, 142, 64, '#fff')}`,
  ),
  'erp/invaild': disc('user-off', '#B9C1CC'),
  'erp/liebiaotoux': disc('user-filled', '#9DB4D0'),
  [`${files}default-cust-avatar`]: disc('user-filled', '#9DB4D0'),
  'erp/pc/static/new-media/shipinhao-list-item': disc('video', orange),
  'erp/pc/static/house-map-logo': icon('map-pin-filled', blue),
  [`${files}batch-house-default-img`]: blank('stack-2'),
  [`${files}batch-share-house-del-icon`]: blank('home-x'),
  [`${files}talk-message-empty`]: blank('home'),
  [`${files}video-cover-placeholder`]: blank('movie'),
  'app_res/video_error': blank('video-off'),

  ...family('paper/', { trust: '房屋委托书', key: '钥匙收条', deed: '不动产权证', agent: '经纪人信息卡', license: '营业执照' }, paper),

  // Grounds of posters and banners
  [`${files}upgrade-header`]: backdrop(580, 240, '#3D9BFF', '#0A5FD6'),
  [`${files}910/bg`]: backdrop(750, 1334, '#FF6B4A', '#D92B3A'),
  [`${files}gain-info-share-poster-bg`]: backdrop(750, 1100, '#3D9BFF', '#0A5FD6'),
  [`${files}portalDefault1`]: backdrop(750, 1334, '#3D9BFF', '#0A5FD6'),
  [`${files}poster-combination-bg`]: backdrop(568, 1222, '#4AA8FF', '#1466E0'),
  [`${files}poster-downpayment-bg`]: backdrop(568, 1386, '#37C2A5', '#138A83'),
  [`${files}poster-taxation-bg`]: backdrop(568, 1090, '#FFA24A', '#F0662B'),
  [`${files}rank-house-banner-black`]: backdrop(750, 420, '#3A4552', '#1F272F'),
  [`${files}rank-house-banner-red`]: backdrop(750, 420, '#FF8A6E', '#FF5A4F'),
  [`${files}rank-poster-banner-2`]: backdrop(750, 420, '#3A4552', '#1F272F'),
  [`${files}rank-poster-banner-3`]: backdrop(750, 420, '#FF8A6E', '#FF5A4F'),
  [`${files}rank-poster-prev-2`]: backdrop(300, 534, '#3A4552', '#1F272F'),
  [`${files}rank-poster-prev-3`]: backdrop(300, 534, '#FF8A6E', '#FF5A4F'),
  [`${files}toolbox/header_bg_header_pic`]: backdrop(750, 300, '#5AB0FF', '#2F7BEA'),
  'erp/wx_share_house_new_bg': backdrop(750, 1000, '#3D9BFF', '#0A5FD6'),
  'erp/wx_share_new_house_new_bg': backdrop(750, 1000, '#37C2A5', '#138A83'),
  'erp/wx_share_min_bg': backdrop(300, 300, '#3D9BFF', '#0A5FD6'),
};

/** Animations, frame by frame: a new company being set up, and how to keep the app alive on Android. */
export const animated: Record<string, string[]> = {
  [`${files}guide-building`]: ['stack-2', 'copy-check', 'shield-lock'].map((name) => scene(name, 'settings')),
  [`${files}lock-process-methods-1`]: lockingApp('arrow-down', [
    [258, 470],
    [258, 545],
    [258, 620],
  ]),
  [`${files}lock-process-methods-2`]: lockingApp('hand-finger', [
    [258, 600],
    [258, 560],
  ]),
  [`${files}lock-process-methods-3`]: lockingApp('hand-finger', [
    [330, 300],
    [420, 190],
  ]),
  [`${files}lock-process-methods-4`]: switchingOn('apps', 1),
  [`${files}lock-process-methods-5`]: switchingOn('refresh', 3),
};
