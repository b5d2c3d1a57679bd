/*
 * Pairs two picture paths with a scene and a tile.
 */
import { files, scene, tile } from '../shapes';

export const drawn = {
  [`${files}fczc-register`]: scene('building-community', 'user-plus'),
  [`${files}xfl-logo`]: tile('building-community', '#FF5A4F'),
};
