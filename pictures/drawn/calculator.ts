/*
 * Draws three poster backgrounds, 568 wide, with their own heights and pairs of colours.
 */
import { backdrop, files } from '../shapes';

export const drawn = {
  [`${files}poster-combination-bg`]: backdrop(568, 1222, '#4AA8FF', '#1466E0'),
  [`${files}poster-downpayment-bg`]: backdrop(568, 1386, '#37C2A5', '#138A83'),
  [`${files}poster-taxation-bg`]: backdrop(568, 1090, '#FFA24A', '#F0662B'),
};
