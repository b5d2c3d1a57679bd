/*
 * Gives a single picture path its drawing, a blue tile.
 */
import { blue, files, tile } from '../shapes';

export const drawn = {
  [`${files}vr-to-house`]: tile('home-search', blue),
};
