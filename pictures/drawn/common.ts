/*
 * Maps picture paths to drawings put together from the shared shapes. One shape can serve several
 * paths, as `play` does here for two, so a change to it shows in both.
 */
import { blank, blue, disc, files, green, icon, person, play, red, scene } from '../shapes';

export const drawn = {
  [`${files}ico-select`]: icon('circle', '#fff'),
  [`${files}ico-select-ed`]: icon('circle-check-filled', blue),
  [`${files}intro-ico-success`]: icon('circle-check-filled', green),
  [`${files}app_play_max`]: play,
  [`${files}video-item-play-icon`]: play,
  'erp/pc/1020/tishi': icon('info-circle', '#A1A2A3'),
  [`${files}video-uploading`]: scene('movie', 'arrow-up'),
  [`${files}video-upload-err`]: scene('movie', 'x', red),
  'erp/wx-morentu': blank('photo'),
  'erp/invaild': disc('user-off', '#B9C1CC'),
  'erp/liebiaotoux': person,
  [`${files}video-cover-placeholder`]: blank('movie'),
};
