/** The service's own banners on the workbench: path without ending → drawing. */

const banner = `<svg xmlns="http://www.w3.org/2000/svg" width="1324" height="352">
  <defs><linearGradient id="ground" x2="1" y2=".6"><stop stop-color="#3F7CF4"/><stop offset="1" stop-color="#7FB6FF"/></linearGradient></defs>
  <rect width="1324" height="352" fill="url(#ground)"/>
  <circle cx="1130" cy="60" r="250" fill="#fff" fill-opacity=".1"/><circle cx="900" cy="380" r="150" fill="#fff" fill-opacity=".08"/>
  <text x="84" y="160" font-size="68" font-weight="bold" fill="#fff">获客官网 一键开通</text>
  <text x="86" y="236" font-size="40" fill="#fff" fill-opacity=".85">客户看过哪套房，你第一个知道</text>
  <rect x="1010" y="70" width="220" height="212" rx="44" fill="#fff" fill-opacity=".92"/><use href="glyph:world-www" x="1054" y="110" width="132" color="#3F7CF4"/>
</svg>`;

/**
 * A picture without words. The line climbs from 60,250 in relative steps (90,-70, then 80,40, then
 * 90,-100) to its peak at 320,120, exactly where the orange dot is centred. The two must move
 * together, or the dot leaves the line.
 */
const announcement = `<svg xmlns="http://www.w3.org/2000/svg" width="480" height="320">
  <rect width="480" height="320" fill="#E6F0FF"/><circle cx="390" cy="40" r="120" fill="#fff" fill-opacity=".6"/>
  <path d="M60 250l90-70 80 40 90-100 100 50" fill="none" stroke="#2B7FFF" stroke-width="14" stroke-linecap="round" stroke-linejoin="round"/>
  <circle cx="320" cy="120" r="20" fill="#FF9130"/>
</svg>`;

/**
 * The keys are the paths by which the drawings are found, so renaming one changes which picture it
 * stands for.
 */
export const drawn = { 'erp/ad/portal': banner, 'erp/ad/market': announcement };
