import { table } from '../../frame/table';
import { houses, type House } from './houses';
import { sampleVideo } from './sampleVideo';

export interface HouseImage {
  id: number;
  houseId: number;
  url: string;
  /** "1" indoor, "2" certificate, "3" layout, "4" outdoor, "5" video. */
  imgType: string;
  imgDesc: string;
  /** Quarter turns, in degrees. */
  rotate: number;
}

const rooms = [
  ['living', '1', '客厅'],
  ['bedroom', '1', '卧室'],
  ['kitchen', '1', '厨房'],
  ['bath', '1', '卫生间'],
  ['floorplan', '3', '户型图'],
  ['facade', '4', '小区外景'],
  ['garden', '4', '小区花园'],
] as const;

function photosOf({ houseId, houseType, houseImg }: House) {
  if (!houseImg) return [];
  if (houseType !== '住宅' && houseType !== '别墅') return [{ url: houseImg, imgType: '1', imgDesc: '' }];
  return rooms.map(([kind, imgType, imgDesc]) => ({ url: `/files/photo/${kind}/${houseId}.jpg`, imgType, imgDesc }));
}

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

/** Puts new pictures in the place of all of one kind. */
export function replaceImages(house: House, imgType: string, images: (Partial<HouseImage> & { url: string })[]) {
  for (const { id } of imagesOf(house, [imgType])) houseImages.remove(id);
  for (const { url, imgDesc, rotate = 0 } of images)
    houseImages.add({ houseId: house.houseId, url, imgType, imgDesc: imgDesc ?? '', rotate });
}
