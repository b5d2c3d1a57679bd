/*
 * Pairs picture paths with drawings from the shared shapes. For the activity kinds, a table of
 * glyph name and colour feeds one callback, so a new kind needs only a row.
 */
import { blue, family, files, green, grey, orange, paleDisc, person, scene, teal, violet } from '../shapes';

export const drawn = {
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
  [`${files}cust-clue-user-empty`]: scene('user', 'search'),
  [`${files}default-cust-avatar`]: person,
};
