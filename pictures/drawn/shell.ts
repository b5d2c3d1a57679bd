/*
 * Draws the pictures of the app's frame and its guides. `phone` and `office` put a body of markup
 * into a fixed outline, and the helpers between them build such bodies. `drawn` holds one drawing
 * per path, while `animated` holds a list of frames. `lockingApp` makes a frame per point of the
 * way and repeats the last point with the lock added, so three points give four frames. The bodies
 * are built while the module loads, so the helpers they call must stand above them.
 */
import { backdrop, blue, family, files, glyph, green, grey, orange, scene, svg } from '../shapes';

/**
 * Each icon named here also needs a variant ending in `-filled`, because the selected tabs append
 * that to the name.
 */
const tabs = { house: 'home', cust: 'user', workbench: 'layout-grid', message: 'message-circle', gain: 'magnet' };

/** A phone whose screen shows `body`. */
const phone = (body: string) =>
  svg(
    516,
    986,
    `<rect x="6" y="6" width="504" height="974" rx="64" fill="#F4F7FB" stroke="#C9D3E0" stroke-width="10"/><rect x="198" y="34" width="120" height="14" rx="7" fill="#C9D3E0"/>${body}`,
  );

/** The phone's running apps: a finger moves over one of them, then it has a lock. */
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
          // A row is 126 high at a pitch of 150, which leaves gaps of 24. The fifth row runs from
          // 750 to 876 and so ends inside the screen.
          const y = 150 + row * 150;
          // True for one row in the second frame; the other rows stay off in both frames.
          const on = row === ownRow && isOn;
          // The switch spans x = 372 to 452 with ends of radius 24, so the knob's centre is 396
          // when off and 428 when on, 24 from either end.
          return `<rect x="40" y="${y}" width="436" height="126" rx="24" fill="#fff"/>
          ${row === ownRow ? glyph('home-filled', 64, y + 33, 60, blue) : glyph(icon, 64, y + 33, 60, '#C9D3E0')}
          <path d="M150 ${y + 63}h130" stroke="#E6ECF3" stroke-width="16" stroke-linecap="round"/>
          <rect x="372" y="${y + 39}" width="80" height="48" rx="24" fill="${on ? green : '#DCE5F0'}"/><circle cx="${on ? 428 : 396}" cy="${y + 63}" r="20" fill="#fff"/>`;
        })
        .join(''),
    ),
  );

/**
 * The text goes into the markup unescaped, and y is its baseline.
 */
const words = (x: number, y: number, text: string, color = '#1C1D1F') =>
  `<text x="${x}" y="${y}" font-size="26" fill="${color}">${text}</text>`;

/** Where to click. */
const ring = (x: number, y: number, width: number) =>
  `<rect x="${x}" y="${y}" width="${width}" height="54" rx="12" fill="none" stroke="${orange}" stroke-width="5"/>`;

/** A window of the back office on a computer. */
const office = (body: string) =>
  svg(
    660,
    320,
    `<rect x="2" y="2" width="656" height="316" rx="20" fill="#F4F7FB" stroke="#C9D3E0" stroke-width="4"/><path d="M2 48h656" stroke="#C9D3E0" stroke-width="3"/>
    ${[30, 56, 82].map((x) => `<circle cx="${x}" cy="26" r="8" fill="#C9D3E0"/>`).join('')}${body}`,
  );

/**
 * The rows have baselines 100, 162, 224 and 286. The third is blue, and its ring covers y = 188 to
 * 242. The submenu's chosen entry shares baseline 224, so both rings and the arrow lie at one
 * height; move them together. The white box precedes its words, or it would hide them.
 */
const lockMenu = `${['房源', '客源', '智能人事', '设置'].map((name, row) => words(44, 100 + row * 62, name, row === 2 ? blue : grey)).join('')}
  ${ring(24, 188, 146)}${glyph('arrow-right', 206, 191, 48, orange)}<rect x="290" y="124" width="260" height="140" rx="16" fill="#fff"/>
  ${words(326, 166, '组织架构', grey)}${words(326, 224, 'APP手机锁', blue)}${ring(306, 188, 180)}`;

/**
 * The ring starts 20 left of the blue words at x = 470 and spans 146, enough for four characters
 * of size 26 and a margin on both sides.
 */
const lockedStaff = `${words(32, 96, 'APP手机锁')}<rect x="20" y="120" width="620" height="178" rx="16" fill="#fff"/>
  ${words(48, 172, '姓名', grey)}${words(240, 172, '状态', grey)}${words(470, 172, '操作', grey)}<path d="M40 198h580" stroke="#E6ECF3" stroke-width="3"/>
  ${words(48, 256, '你的姓名')}${words(240, 256, '已绑定手机')}${words(470, 256, '解锁手机', blue)}${ring(450, 220, 146)}`;

/**
 * Every tab has a grey icon and a filled blue one whose path ends in `-ed`. That ending follows
 * the tab's name, so the second set is built by hand instead of by `family`. A size of 69 with an
 * offset of 6 centres the icon in 81.
 */
export const drawn = {
  ...family(`${files}tabbar-ico-`, tabs, (name) => svg(81, 81, glyph(name, 6, 6, 69, grey))),
  ...Object.fromEntries(
    Object.entries(tabs).map(([tab, name]) => [`${files}tabbar-ico-${tab}-ed`, svg(81, 81, glyph(`${name}-filled`, 6, 6, 69, blue))]),
  ),
  [`${files}guide-invite`]: scene('users', 'user-plus'),
  [`${files}logout_info`]: scene('device-mobile', 'exclamation-mark', orange),
  [`${files}appLock1`]: office(lockMenu),
  [`${files}appLock2`]: office(lockedStaff),
  [`${files}upgrade-header`]: backdrop(580, 240, '#3D9BFF', '#0A5FD6'),
};

/** Animations, frame by frame: a new company being set up, and how to keep the app alive on Android. */
export const animated = {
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
