/** The daily posters: path without ending → drawing. Details of the agent are printed in their corners. */

interface Scene {
  /** From the top to the horizon. */
  sky: [string, string];
  /**
   * Used three times: for the disc, for the faint glow around it and for the lit windows of the
   * village, so it has to stand out against the middle hill too.
   */
  sun: string;
  /** From the farthest to the nearest. */
  hills: [string, string, string];
  /** The colour of the texts. */
  ink: string;
}

/**
 * `satisfies` checks each entry against Scene yet keeps the exact keys, so a misspelt
 * `scenes.dwan` fails to compile. `paper` and `mist` are the light ones, with dark ink, and serve
 * the posters whose names begin with "B_".
 */
const scenes = {
  dawn: { sky: ['#F58F7C', '#FFD9A8'], sun: '#FFF3DC', hills: ['#E9866F', '#B95C5E', '#6F3B50'], ink: '#fff' },
  day: { sky: ['#3E8EF7', '#BFE3FF'], sun: '#FFF7DF', hills: ['#7DB9E8', '#4B8FCB', '#27619B'], ink: '#fff' },
  spring: { sky: ['#2FA58E', '#CDEFD8'], sun: '#FFFBE6', hills: ['#7CC7A6', '#3E9B7F', '#1F6B5C'], ink: '#fff' },
  festive: { sky: ['#D9303E', '#FF9F6B'], sun: '#FFE3A6', hills: ['#E8574B', '#B92F3A', '#7D1C2B'], ink: '#fff' },
  night: { sky: ['#1C2A57', '#5C6FB1'], sun: '#F6EFD2', hills: ['#43548F', '#2C3B70', '#17224A'], ink: '#fff' },
  paper: { sky: ['#F7F3EA', '#EFE6D4'], sun: '#F2A65A', hills: ['#DCCFB6', '#C7B698', '#AE9A79'], ink: '#3A332A' },
  mist: { sky: ['#F3F7FB', '#DCE8F2'], sun: '#FFC27A', hills: ['#C6D8E6', '#A6C0D4', '#86A6BE'], ink: '#22364A' },
} satisfies Record<string, Scene>;

/** Small houses that stand along a hill. */
const village = (y: number, color: string, light: string) =>
  [70, 176, 236, 430, 520, 604]
    .map((x, index) => {
      // Sizes vary by position, not by chance, so the same input gives the same drawing. Widths
      // repeat as 62, 76, 90, while heights run 74, 106, 138, 90, 122, 74.
      const [width, height] = [62 + (index % 3) * 14, 74 + ((index * 37) % 5) * 16];
      // y counts downwards and marks the foot of the houses, so a taller house has a smaller top:
      // the first one, at y 960, starts at 886.
      const top = y - height;
      // For the first house the roof runs from 62,886 over its peak at 101,850 to 140,886. The
      // walls reach 80 below the foot, because the hill in front dips to about 990 near x 580 and
      // would otherwise leave houses hanging in the air.
      return `<path d="M${x - 8} ${top}L${x + width / 2} ${top - 36}L${x + width + 8} ${top}V${y + 80}H${x - 8}Z" fill="${color}"/>
      <rect x="${x + 14}" y="${top + 22}" width="14" height="18" rx="2" fill="${light}"/><rect x="${x + width - 28}" y="${top + 22}" width="14" height="18" rx="2" fill="${light}" fill-opacity=".6"/>`;
    })
    .join('');

/**
 * Painted from back to front, since later SVG elements cover earlier ones: sky, sun, far hill,
 * village, middle hill, near hill, texts. The village must come before the middle hill, which
 * shares its colour and hides the ends of its walls. A title of up to four characters is set at
 * 112, a longer one such as 寻找同路人 at 84. Lines follow 62 apart, at 420, 482 and so on. Texts go
 * into the markup as they are, so they must not hold a bare `<` or `&`.
 */
const poster = ({ sky, sun, hills, ink }: Scene, title: string, lines: string[]) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="750" height="1334">
  <defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="${sky[0]}"/><stop offset=".72" stop-color="${sky[1]}"/></linearGradient></defs>
  <rect width="750" height="1334" fill="url(#sky)"/>
  <circle cx="548" cy="700" r="190" fill="${sun}" fill-opacity=".25"/><circle cx="548" cy="700" r="118" fill="${sun}"/>
  <path d="M0 880q150-110 330-40t420-70v564H0z" fill="${hills[0]}"/>
  ${village(960, hills[1], sun)}
  <path d="M0 960q210-70 400 0t350-20v394H0z" fill="${hills[1]}"/>
  <path d="M0 1110q180-90 380-20t370-60v304H0z" fill="${hills[2]}"/>
  <g fill="${ink}" font-family="Noto Serif CJK SC">
    <text x="70" y="290" font-size="${title.length > 4 ? 84 : 112}" font-weight="bold" letter-spacing="10">${title}</text>
    <path d="M74 342h72" stroke="${ink}" stroke-width="6"/>
    ${lines.map((line, index) => `<text x="70" y="${420 + index * 62}" font-size="36" letter-spacing="3">${line}</text>`).join('')}
  </g></svg>`;

/** Light ones have "B_" in their name: the text that is printed on them is black. */
const drawings: Record<string, string> = {
  A_dawn: poster(scenes.dawn, '早安', ['把日子过成喜欢的样子', '从一个家开始']),
  A_day: poster(scenes.day, '好天气', ['适合看房，也适合做决定']),
  B_paper: poster(scenes.paper, '慢慢来', ['好房子不怕等', '好时光正当时']),
  A_spring: poster(scenes.spring, '向阳', ['选一扇朝南的窗', '让每天都有光']),
  B_mist: poster(scenes.mist, '回家', ['城市很大', '有一盏灯为你留着']),
  A_night: poster(scenes.night, '晚安', ['万家灯火', '总有一盏属于你']),
  A_sale: poster(scenes.day, '买房找我', ['真房源 真价格', '一次看清 省心到家']),
  B_rent: poster(scenes.mist, '租个好家', ['拎包入住 随时看房']),
  A_trust: poster(scenes.spring, '卖房放心', ['专业评估 全程陪同']),
  A_step: poster(scenes.dawn, '日拱一卒', ['每一次带看', '都离成交更近一步']),
  B_still: poster(scenes.paper, '功不唐捐', ['走过的路 都算数']),
  A_peak: poster(scenes.night, '再走一程', ['灯火可亲 前路有光']),
  A_newyear: poster(scenes.festive, '元旦快乐', ['新的一年', '住进想要的生活']),
  A_spring_festival: poster(scenes.festive, '新春大吉', ['家在哪里 年就在哪里']),
  A_moon: poster(scenes.night, '中秋团圆', ['月圆 人圆 家圆']),
  A_join: poster(scenes.day, '寻找同路人', ['门店直招 带薪培训', '和我们一起帮人安家']),
  B_team: poster(scenes.mist, '加入我们', ['不问来处 只看热爱']),
};

/**
 * Adds the folder to each short name, so `A_dawn` becomes `erp/poster/A_dawn`.
 */
export const drawn = Object.fromEntries(Object.entries(drawings).map(([name, drawing]) => [`erp/poster/${name}`, drawing]));
