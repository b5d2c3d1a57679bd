import type { OutsideAddress } from '@/app/stack';

import type { ListedHouse } from './disposeShowData';

export interface Owner {
  /** Absent for one who is just being added. */
  ownerId?: number;
  ownerName?: string;
  tel?: string;
  /** The phone is under protection: shown masked, and kept as it is. */
  protected?: boolean;
}

interface OwnerField {
  fieldName?: string;
  required?: boolean;
}

/** What the opener has learnt of the owners, and of what the user may do with them. */
export interface OwnerData {
  ownerList?: Owner[];
  fieldMap?: { ownerName?: OwnerField; tel?: OwnerField };
  bizType: string;
  houseType: string;
  addHouseOwnerInfo?: boolean;
  editHouseOwnerInfo?: boolean;
  /** Phones must be landlines or mobile numbers. */
  enableOwnerTelLimit?: boolean;
  editOwnerNeedAudit?: boolean;
  followType?: string;
  /** Ties that follow-up to this viewing. */
  token?: string;
  /** The page that demands a follow-up after the owners were seen. */
  followUrl?: OutsideAddress;
}

/** Another listing of an owner. */
export interface OwnedHouse extends ListedHouse {
  houseId: number;
  status?: string;
  /** Who entered it, and when. */
  userName?: string;
  createTimeString?: string;
}
