/*
 * Maps the paths of report pictures to drawings as the module loads. `family` turns a table of
 * icon names and colours into tiles under one prefix; the other tiles and the three medals are
 * listed by hand with full paths.
 */
import { blue, family, files, red, svg, teal, tile } from '../shapes';

/**
 * The ribbons come first, so the dark disc covers their lower ends. The light disc has radius 23
 * on 30, which leaves a rim of 7 around the number.
 */
const medal = (light: string, dark: string, place: number) =>
  svg(
    72,
    88,
    `<path d="M14 0h18l10 34H26zM58 0H40L30 34h16z" fill="${red}"/><circle cx="36" cy="56" r="30" fill="${dark}"/><circle cx="36" cy="56" r="23" fill="${light}"/>
    <text x="36" y="67" font-size="30" font-weight="bold" text-anchor="middle" fill="#fff">${place}</text>`,
  );

export const drawn = {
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
};
