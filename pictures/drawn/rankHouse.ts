import { backdrop, files, icon } from '../shapes';

export const drawn = {
  [`${files}house-rank-icon`]: icon('trophy-filled', '#F0A81C'),
  [`${files}rank-house-banner-black`]: backdrop(750, 420, '#3A4552', '#1F272F'),
  [`${files}rank-house-banner-red`]: backdrop(750, 420, '#FF8A6E', '#FF5A4F'),
  [`${files}rank-poster-banner-2`]: backdrop(750, 420, '#3A4552', '#1F272F'),
  [`${files}rank-poster-banner-3`]: backdrop(750, 420, '#FF8A6E', '#FF5A4F'),
  [`${files}rank-poster-prev-2`]: backdrop(300, 534, '#3A4552', '#1F272F'),
  [`${files}rank-poster-prev-3`]: backdrop(300, 534, '#FF8A6E', '#FF5A4F'),
};
