import { houseFacts } from '@/services/poster/houseFacts';
import type { Poster } from '@/services/poster/poster';
import type { HouseDetail } from './houseDetail';

/** The texts and pictures of the poster with the new photos. */
export function posterOf({ house, currentUser: { userName: name, tel }, updateImgs }: HouseDetail, qrCode: string): Poster {
  return { ...houseFacts(house), guide: house.sectionGuide, desc: house.desc, name, tel, qrCode, tempImages: updateImgs };
}
