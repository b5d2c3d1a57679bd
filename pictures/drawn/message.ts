/*
 * Draws a coloured tile for each kind of message session, and two pictures about homes that stand
 * apart from that table.
 */
import { blank, blue, family, files, green, grey, orange, red, scene, teal, tile, violet } from '../shapes';

/**
 * The ending `_v2` belongs to the key, not to the prefix, because `newyan` goes without it: its
 * path ends in `message-ico-newyan`.
 */
export const drawn = {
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
  [`${files}talk-message-del`]: scene('home', 'trash', grey),
  [`${files}talk-message-empty`]: blank('home'),
};
