/*
 * Draws the banners of the ranking page and small previews of its posters. Each colour set in
 * `posters` yields one banner and one preview, numbered alike.
 */
import { boxPath, sans, shape, sheet, skyline, times, wash, words } from '../ornaments';
import { files, icon } from '../shapes';

/** A sky that ends in the colour of the page beneath it, so that no edge shows. */
const banner = (height: number, sky: string, ground: string) =>
  sheet(750, height, wash([sky, ground], undefined, height), `<g transform="scale(1.2 1)">${skyline(height, height * 0.36, ground)}</g>`);

const preview = (sky: string, ground: string, ink: string, card: string) =>
  sheet(
    300,
    534,
    wash([sky, ground, ground], undefined, 400),
    words('热搜房源榜', 150, 92, 30, ink, { font: sans }),
    times(4, (row) => {
      // Rows counted from 0 start at 136, 216, 296 and 376; cards of 70 leave gaps of 10.
      const top = 136 + row * 80;
      // Three bars of shrinking width stand for text, 17 apart.
      const lines = [130, 90, 56].map((width, line) => boxPath(110, top + 14 + line * 17, width, 8, 4));
      // Picture and bars are joined into one shape with one colour; its ending `66` makes it 40%
      // opaque.
      return shape(boxPath(16, top, 268, 70, 8), card) + shape(boxPath(26, top + 10, 72, 50, 5) + lines.join(''), '#9AA3AE66');
    }),
    shape(boxPath(20, 478, 120, 9, 4) + boxPath(20, 498, 160, 7, 3) + boxPath(232, 468, 48, 48, 24), '#fff'),
  );

/**
 * Position gives the number in the path, so keep the order. `height` affects only the banner;
 * previews stay 300 by 534.
 */
const posters = [
  { sky: '#6FB1FF', ground: '#2F6BEF', ink: '#fff', card: '#fff', height: 414 },
  { sky: '#46566A', ground: '#1F272F', ink: '#FFEE8A', card: '#000', height: 616 },
  { sky: '#FFA470', ground: '#FF7163', ink: '#fff', card: '#fff', height: 414 },
  { sky: '#2E9078', ground: '#14584A', ink: '#F6E3B0', card: '#fff', height: 616 },
];

export const drawn = {
  [`${files}house-rank-icon`]: icon('trophy-filled', '#F0A81C'),
  [`${files}rank-house-banner-black`]: banner(420, '#46566A', '#1F272F'),
  [`${files}rank-house-banner-red`]: banner(420, '#FF9466', '#FF5F50'),
  ...Object.fromEntries(
    posters.flatMap(({ sky, ground, ink, card, height }, position) => [
      [`${files}rank-poster-banner-${position + 1}`, banner(height, sky, ground)],
      [`${files}rank-poster-prev-${position + 1}`, preview(sky, ground, ink, card)],
    ]),
  ),
};
