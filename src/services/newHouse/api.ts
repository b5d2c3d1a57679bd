import type { SharedPage } from '@/services/house/replies';
import type { RedPacket } from '@/services/poster/poster';
import { form, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

type OfProject = { houseId: Id };

export interface Project {
  houseId: number;
  section?: string;
  img?: string;
  /** "在售", "待售" or "售罄". */
  status?: string;
  top?: number | boolean;
  /** 0 is a project of the system's own catalogue. */
  dataType?: number;
  /** Sell points, uses and room counts are joined by ",". */
  sellPoint?: string;
  houseType?: string;
  layout?: string;
  cityName?: string;
  district?: string;
  zone?: string;
  address?: string;
  /** 元/m² and 万 a home. */
  unitPrice?: number;
  totalPrice?: number;
  minArea?: number;
  maxArea?: number;
  developer?: string;
  manageCorp?: string;
}

interface ProjectReply extends ApiReply<Project> {
  currentUser?: { userName?: string; tel?: string };
}

export const newHouseApi = {
  detailHouseNew: form<ProjectReply, OfProject>('/houseNew/get-house-new-detail.json'),
  getHouseNewImgs: form<ApiReply<{ imgList?: { url?: string; type?: Id }[] }>, OfProject>('/houseNew/get-house-new-img.json'),
  getHouseNewShareUrl: form<ApiReply<SharedPage>, OfProject>('/portal/get-house-new-share-url.json'),
  getRedPacket: form<ApiReply<RedPacket>, OfProject>('/houseNew/get-red-packet.json'),
};
