/*
 * Prepares the media of a listing for the swiper and also returns them by kind. Videos come first,
 * then indoor, house type and outdoor pictures, and a VR entry, if there is one, goes before them
 * all.
 */
import type { HouseMedia } from '@/services/house/record';
import { fileUrl } from '@/utils/config';
import { having } from '@/utils/lists';

/** One item of the media swiper. */
export interface Slide {
  /** The picture shown. */
  url: string;
  type: 'video' | 'img' | 'vrUrl';
  imgType?: string;
  video?: string;
  vrUrl?: string;
}

/**
 * Asks the storage service for a still picture at time 0 as a jpg. It begins with "?", so it fits
 * only a url without a query.
 */
const firstFrame = '?x-oss-process=video/snapshot,t_0,f_jpg,m_fast,ar_auto';

export function mediaOf(media: HouseMedia) {
  const { vrUrl } = media;
  const houseVideo = having(media.houseVideo, 'url');
  const indoorImgs = having(media.indoorImg, 'url');
  const houseTypeImgs = having(media.houseTypeImg, 'url');
  const outdoorImgs = having(media.outdoorImg, 'url');
  const houseImgs = [...indoorImgs, ...houseTypeImgs, ...outdoorImgs];
  // `imgType` '5' makes a slide a video, whichever list it came from. Its `url` is then the still
  // picture, and `video` keeps the plain address for playing.
  const slides = [...houseVideo, ...houseImgs].map(({ url, imgType }): Slide =>
    imgType === '5' ? { type: 'video', url: url + firstFrame, video: url } : { type: 'img', url, imgType },
  );
  // The VR slide has no picture of its own and borrows the first photo. Video slides are passed
  // over; without a photo the fixed picture is used.
  const cover = slides.find(({ type }) => type === 'img')?.url ?? fileUrl('image/xcx-house-vrimg.png');
  return {
    imgList: vrUrl ? [{ type: 'vrUrl', url: cover, vrUrl } satisfies Slide, ...slides] : slides,
    houseImgs,
    houseVideo,
    indoorImgs,
    houseTypeImgs,
    outdoorImgs,
  };
}
