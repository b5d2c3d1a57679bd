import { fileUrl } from '@/utils/config';
import { processed } from '@/utils/pictures';

const uses: Record<string, string | undefined> = {
  住宅: 'zhuzhai',
  别墅: 'bieshu',
  写字楼: 'xiezilou',
  商铺: 'shangpu',
  厂房: 'changfang',
  仓库: 'cangku',
  车位: 'chewei',
  土地: 'tudi',
};

/** The picture of a link in the moments. Without one of its own it shows the listing's use, or else a home. */
export function linkThumbnail(own = '', houseType = '', bizType = '') {
  const usual = fileUrl(`erp/app/static/907/default-house-${uses[houseType] ?? 'zhuzhai'}_${bizType === 'rent' ? 'rent' : 'sell'}.png`);
  return processed(own.split('?')[0] || usual, 'image/resize,h_240,w_240/format,jpg');
}
