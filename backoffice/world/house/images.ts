/*
 * Builds the starting pictures of all listings from their use, decoration, video status and id,
 * and numbers them from 1. Later reads pick a listing's pictures by kind, and a save replaces one
 * whole kind at a time.
 */
import { table } from '../../frame/table';
import { planOf } from '../estate/rooms';
import { houses, type House } from './houses';
import { sampleVideo } from './sampleVideo';

export interface HouseImage {
  id: number;
  houseId: number;
  url: string;
  /** "1" indoor, "2" certificate, "3" layout, "4" outdoor, "5" video. */
  imgType: string;
  imgDesc: string;
  /** In degrees: 0, 90, 180 or 270. */
  rotate: number;
}

const furnished = { living: '客厅', bedroom: '卧室', kitchen: '厨房', bath: '卫生间' };

function photosOf(house: House) {
  const { houseId, houseType, houseImg, decoration } = house;
  // A listing without a cover gets no photos or layout, though it may still get a video or a
  // certificate.
  if (!houseImg) return [];
  if (houseType !== '住宅' && houseType !== '别墅') return [{ url: houseImg, imgType: '1', imgDesc: '' }];
  const photos = (imgType: string, kinds: Record<string, string>) =>
    Object.entries(kinds).map(([kind, imgDesc]) => ({ url: `/files/photo/${kind}/${houseId}.jpg`, imgType, imgDesc }));
  // An undecorated home shows one bare room instead of the four furnished ones.
  return [
    ...photos('1', decoration === '毛坯' ? { bare: '客厅' } : furnished),
    { url: planOf(house), imgType: '3', imgDesc: '户型图' },
    ...photos('4', { [houseType === '别墅' ? 'villa' : 'facade']: '小区外景', garden: '小区花园' }),
  ];
}

/**
 * The certificate goes to sales whose id leaves 1 when divided by 4, such as 1, 5 and 9.
 */
const imagesFor = (house: House) => [
  ...photosOf(house),
  ...(house.videoStatus ? [{ url: sampleVideo(), imgType: '5', imgDesc: '' }] : []),
  ...(house.bizType === 'sell' && house.houseId % 4 === 1 ? [{ url: '/files/paper/deed.png', imgType: '2', imgDesc: '' }] : []),
];

export const houseImages = table<HouseImage>('id', () =>
  houses
    .all()
    .flatMap((house) => imagesFor(house).map((image) => ({ houseId: house.houseId, rotate: 0, ...image })))
    .map((image, index) => ({ id: index + 1, ...image })),
);

export const imagesOf = ({ houseId }: House, kinds: string[]) =>
  houseImages.find((image) => image.houseId === houseId && kinds.includes(image.imgType));

/** Replaces all pictures of one kind. */
export function replaceImages(house: House, imgType: string, images: (Partial<HouseImage> & { url: string })[]) {
  // The old pictures go first; afterwards the new ones would be removed with them. An empty list
  // just clears the kind.
  for (const { id } of imagesOf(house, [imgType])) houseImages.remove(id);
  for (const { url, imgDesc, rotate = 0 } of images)
    houseImages.add({ houseId: house.houseId, url, imgType, imgDesc: imgDesc ?? '', rotate });
}
