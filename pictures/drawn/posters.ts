/** Grounds, labels and strips of the house posters: path without ending → drawing. */

/** Twice as large as the poster is laid out, to be sharp. */
const svg = (width: number, height: number, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width * 2}" height="${height * 2}" viewBox="0 0 ${width} ${height}">${body}</svg>`;

/** A coloured ground with a white panel for the texts. */
const ground = (from: string, to: string, panelTop: number) =>
  svg(
    548,
    974,
    `<defs><linearGradient id="ground" x2=".3" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>
    <rect width="548" height="974" fill="url(#ground)"/>
    <circle cx="520" cy="40" r="180" fill="#fff" fill-opacity=".1"/><circle cx="10" cy="420" r="120" fill="#fff" fill-opacity=".08"/>
    <rect x="20" y="${panelTop}" width="508" height="${954 - panelTop}" rx="20" fill="#fff"/>`,
  );

const label = (text: string, color: string) =>
  svg(
    96,
    44,
    `<rect width="96" height="44" rx="22" fill="${color}"/><text x="48" y="31" font-size="26" font-weight="bold" text-anchor="middle" fill="#fff">${text}</text>`,
  );

const strip = (text: string, color: string) =>
  svg(
    508,
    52,
    `<rect width="508" height="52" fill="${color}"/><text x="254" y="35" font-size="24" letter-spacing="8" text-anchor="middle" fill="#fff">${text}</text>`,
  );

const labels = (end: string, color: string) => ({ [`sell-${end}`]: label('出售', color), [`rent-${end}`]: label('出租', color) });

const drawings: Record<string, string> = {
  'vertical-1-0-bg': ground('#2F7BFF', '#1F4FD8', 430),
  'vertical-2-0-bg': ground('#FF8A4C', '#F0562B', 604),
  'vertical-3-0-bg': ground('#1FB5A6', '#0E7F8C', 560),
  ...labels('1-0', '#2F7BFF'),
  ...labels('2-0', '#F0562B'),
  ...labels('3-0', '#F5A623'),
  'banner-2-0': strip('实拍好房 诚意推荐', '#C9431C'),
};

export const drawn = Object.fromEntries(Object.entries(drawings).map(([name, drawing]) => [`erp/sys/share_poster/xcx/${name}`, drawing]));
