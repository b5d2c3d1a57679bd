/*
 * Draws two pictures, one from shared shapes and one from its own path.
 */
import { files, orange, scene, svg } from '../shapes';

export const drawn = {
  [`${files}gather-intro`]: scene('world-search', 'home-filled', orange),
  'erp/xcx/xcx-douhao': svg(24, 40, '<path d="M12 4a9 9 0 0 1 9 9c0 10-6 19-14 23l-3-4c4-3 6-6 7-10a9 9 0 0 1 1-18z" fill="#FF9100"/>'),
};
