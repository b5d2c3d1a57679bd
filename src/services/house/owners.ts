import type { OutsideAddress } from '@/app/stack';

import type { ListedHouse } from './disposeShowData';

export interface Owner {
  /** Absent for one who is just being added. */
  ownerId?: number;
  ownerName?: string;
  tel?: string;
  /** The phone number is protected: it is shown masked, and a save does not change it. */
  protected?: boolean;
}

interface OwnerField {
  fieldName?: string;
  required?: boolean;
}

/** What the opener knows about the owners, and what the user may do with them. */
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
  /** Connects that follow-up with this viewing of the data. */
  token?: string;
  /** The page for the follow-up that is required after the user has seen the owners. */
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
