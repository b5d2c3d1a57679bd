/*
 * Draws the pictures for signing contracts: tiles, icons, a stamp for revoked ones and company
 * seals. `family` passes each company name to `seal`; `animated` lists the frames of the loading
 * picture in order.
 */
import { blue, family, files, glyph, grey, icon, red, scene, svg, tile } from '../shapes';

/** A company's name in a ring around a star. */
function seal(name: string) {
  const letters = [...name].map((letter, position) => {
    // Centres the letters around the top of the ring. Four letters take the full step of 40 and
    // stand at -60, -20, 20 and 60 degrees; longer names get smaller steps, so that they span less
    // than 230 degrees.
    const angle = (position - (name.length - 1) / 2) * Math.min(40, 230 / name.length);
    return `<text x="150" y="58" font-size="36" transform="rotate(${angle} 150 150)">${letter}</text>`;
  });
  const ring = `<circle cx="150" cy="150" r="140" fill="none" stroke="${red}" stroke-width="8"/>`;
  const words = `<g fill="${red}" text-anchor="middle">${letters.join('')}<text x="150" y="244" font-size="30">合同专用章</text></g>`;
  return svg(300, 300, ring + glyph('star-filled', 105, 103, 90, red) + words);
}

const revoked = svg(
  200,
  200,
  `<g stroke="${grey}" fill="none"><circle cx="100" cy="100" r="92" stroke-width="6"/><circle cx="100" cy="100" r="78" stroke-width="2"/></g>` +
    `<text x="100" y="116" font-size="44" text-anchor="middle" fill="${grey}" transform="rotate(-20 100 100)">已撤销</text>`,
);

export const drawn = {
  ...family('erp/app/static/esign/', { sign_file_logo: 'file-description', 'wx-share-sign-logo': 'signature' }, (name) => tile(name, blue)),
  [`${files}esign/qy-clear-icon`]: icon('x', '#A1A2A3'),
  [`${files}esign/sign_revoke`]: revoked,
  ...family('erp/seal/seal-', { 1: '澄屿房产', 2: '澄屿房产城东分公司' }, seal),
  [`${files}esign/sign_copy_link_modal`]: scene('link', 'copy'),
};

export const animated = {
  [`${files}esign/sign-loading`]: ['file', 'file-description', 'file-check'].map((name) => icon(name, blue)),
};
