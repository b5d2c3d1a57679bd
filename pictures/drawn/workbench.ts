/*
 * Maps paths of workbench pictures to drawings; the upload picture puts an 88 wide icon in the
 * middle of a 320 square.
 */
import { disc, files, glyph, orange, red, scene, svg, tile } from '../shapes';

export const drawn = {
  [`${files}v9/workbench-ico-sos`]: tile('sos', red),
  [`${files}pop-icon-toLoginPoster`]: disc('photo', orange),
  [`${files}company-poster-upload-img`]: svg(
    320,
    320,
    `<rect width="100%" height="100%" fill="#F7F7F7"/>${glyph('upload', 116, 116, 88, '#888888')}`,
  ),
  [`${files}workbench-ico-platfrom-guide`]: scene('device-desktop', 'sparkles-filled'),
};
