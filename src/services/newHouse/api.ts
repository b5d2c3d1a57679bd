import type { SharedPage } from '@/services/house/replies';
import type { RedPacket } from '@/services/poster/poster';
import { form, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

type OfProject = { houseId: Id };

export interface ProjectReply extends ApiReply<{ section?: string; totalPrice?: number }> {
  currentUser?: { userName?: string; tel?: string };
}

export const newHouseApi = {
  detailHouseNew: form<ProjectReply, OfProject>('/houseNew/get-house-new-detail.json'),
  getHouseNewImgs: form<ApiReply<{ imgList?: { url: string; type?: Id }[] }>, OfProject>('/houseNew/get-house-new-img.json'),
  getHouseNewShareUrl: form<ApiReply<SharedPage>, OfProject>('/portal/get-house-new-share-url.json'),
  getRedPacket: form<ApiReply<RedPacket>, OfProject>('/houseNew/get-red-packet.json'),
};
