import { houseFacts } from '@/services/poster/houseFacts';
import type { Poster } from '@/services/poster/poster';
import type { HouseDetail } from './houseDetail';

/** What the poster of the photos just added tells. */
export function posterOf({ house, currentUser: { userName: name, tel }, updateImgs }: HouseDetail, qrCode: string): Poster {
  return { ...houseFacts(house), guide: house.sectionGuide, desc: house.desc, name, tel, qrCode, tempImages: updateImgs };
}
