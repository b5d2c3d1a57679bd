import { pictureNames } from '@/services/house/pictureNames';
import { fileUrl } from '@/utils/config';
import { processed } from '@/utils/pictures';

/** The picture of a link in WeChat's moments: its own, or a standard one for the listing's use, or for a home. */
export function linkThumbnail(own = '', houseType = '', bizType = '') {
  const usual = fileUrl(
    `erp/app/static/907/default-house-${pictureNames[houseType] ?? 'zhuzhai'}_${bizType === 'rent' ? 'rent' : 'sell'}.png`,
  );
  return processed(own.split('?')[0] || usual, 'image/resize,h_240,w_240/format,jpg');
}
