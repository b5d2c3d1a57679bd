import { choose } from '@/app/overlay';
import type { PictureSource } from '@/utils/overwrite';
import { upload } from '@/utils/upload';

const sources: { text: string; sourceType: PictureSource }[] = [
  { text: '拍摄', sourceType: 'camera' },
  { text: '从相册选择', sourceType: 'album' },
];

/** Offers the camera and the album; `stored` gets the address of the picture once it is uploaded. */
export async function choosePortrait(stored: (avatarUrl: string) => unknown) {
  const position = await choose(sources);
  if (position === undefined) return;
  upload({ data: { type: 'other' }, options: { count: 1, sourceType: [sources[position]!.sourceType] } }, ({ imgUrl }) => stored(imgUrl));
}
