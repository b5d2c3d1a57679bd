import { open } from '@/app/stack';
import { getConfig } from '@/utils/config';
import { isEmpty } from '@/utils/emptiness';
import { processed } from '@/utils/pictures';
import type { House } from '@/services/house/record';
import type { HouseFieldName } from '@/services/house/fields';

type Piece = [field: HouseFieldName, unit: string];

const homes: Piece[] = [
  ['section', ' '],
  ['room', '室'],
  ['hall', '厅'],
  ['area', 'm²'],
  ['towards', ' '],
];
const premises: Piece[] = [
  ['district', ' '],
  ['zone', ' '],
  ['area', 'm²'],
];

/** The parts of a listing's title, by its use. */
const pieces: Record<string, Piece[] | undefined> = {
  住宅: homes,
  别墅: homes,
  写字楼: homes,
  车位: homes,
  商铺: premises,
  厂房: premises,
  仓库: premises,
};

const joined = (house: House, parts: Piece[]) =>
  parts.map(([field, unit]) => (isEmpty(house[field]) ? '' : `${house[field]}${unit}`)).join('');

/** The title of a shared listing: its own, or one made of its figures. With `sectionOnly`, the name of the estate. */
export function xhsHouseShareTitle(house: House, sectionOnly = false): string {
  const { portalTitle, guidePrice, price, bizType, priceUnit, houseType } = house;
  if (!isEmpty(portalTitle)) return portalTitle!;
  if (sectionOnly) return joined(house, [['section', ' ']]);
  const asked = isEmpty(guidePrice) && !isEmpty(price) ? `${price}${bizType === 'sell' ? '万' : (priceUnit ?? '')}` : '';
  return joined(house, pieces[houseType] ?? []) + asked;
}

interface Note {
  title: string;
  content: string;
  images: string[];
  video?: string;
}

/** Passes a note to the web page that posts it on Xiaohongshu. */
export function xhsShare({ title, content, images, video }: Note, kind: 'images' | 'video') {
  const media =
    kind === 'video'
      ? { type: 'video', video, cover: processed(video!, 'video/snapshot,t_0,f_jpg,m_fast,ar_auto') }
      : { type: 'normal', images };
  open(
    '/pages/webview/xhsview',
    {},
    { send: { initData: { url: `${getConfig().root}/xhsShare.html`, shareData: { title, content, ...media } } } },
  );
}
