import type { Paging } from '@/composables/pagedList';
import { form } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

/** A listing or a new-house project as the pickers of contracts and viewings find it. */
export interface PickedHouse {
  houseId: number;
  /** Added by the picker: 1 for a project, 2 for a listing, as text or number. */
  houseBizType?: string | number;
  houseNo?: number;
  houseNoSix?: string;
  bizType?: string;
  houseType?: string;
  section?: string;
  address?: string;
  room?: number;
  hall?: number;
  area?: number;
  floor?: number;
  price?: number;
  priceUnit?: string;
  unitPrice?: number;
  seal?: boolean;
  houseImg?: string;
  serviceUserName?: string;
  /** Of a project. */
  imgUrl?: string;
  img?: string;
  status?: string;
  minArea?: number;
  maxArea?: number;
}

export interface HouseSearch extends Paging {
  searchStr: string;
  bizType: string;
  /** Empty for all estates. */
  section: string;
}

/** The call behind a picker of listings. */
export type HouseFinder<House> = (search: HouseSearch) => Promise<ApiReply & { sectionList?: { section?: string }[]; houseList?: House[] }>;

export const searchProjects = form<ApiReply<{ records?: PickedHouse[] }>, { section: string }>('/houseNew/search-house-new-list.json');

export const formatHouseNo = (houseNo?: number | string) => String(houseNo ?? '').padStart(6, '0');
