import { blank, disc, files, orange, red, scene, tile } from '../shapes';

export const drawn = {
  [`${files}v9/workbench-ico-sos`]: tile('sos', red),
  [`${files}pop-icon-toLoginPoster`]: disc('photo', orange),
  [`${files}company-poster-upload-img`]: blank('photo-plus', 320, 320),
  [`${files}workbench-ico-platfrom-guide`]: scene('device-desktop', 'sparkles-filled'),
};
