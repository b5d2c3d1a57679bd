import type { OwnedHouse, Owner } from '@/services/house/owners';
import type { Id } from '@/utils/api';
import { isEmpty } from '@/utils/emptiness';
import type { FieldName } from './fields';

export type Typed = string | number | null;

export interface OwnerRow extends Owner {
  /** The result of the check of the phone number. */
  tip?: { info: string; list: OwnedHouse[] | null; telError?: boolean } | null;
}

export interface RoomRow {
  cellNo: string;
  area?: Typed;
  /** The area that the estate dictionary has filled in. */
  toldArea?: Typed;
}

interface Core {
  bizType: string;
  houseType: string;
  subType?: string;
  /** Undefined for a new or copied listing. */
  houseId?: Id;
  gatherId?: Id;
  convertId?: Id;
  ownerList: OwnerRow[];
  section: string | null;
  blockNo: string | null;
  blockName?: string;
  unitNo: string | null;
  unitName?: string;
  /** Room numbers, joined by ",". */
  cell: string | null;
  /** The rooms one by one; there is always at least one. */
  cellModel: RoomRow[];
  /** The number of floors came from the dictionary, so the user cannot change it. */
  totalFloorDisabled?: boolean;
  district?: string;
  zone?: string;
  address?: string;
  openType?: string;
  priceUnit?: string;
  /** The smallest and the largest number of workstations. */
  seat: Typed[];
}

/** The values that the items of the listing form write. The company's custom fields are in it too, under their own names. */
export type ListingForm = Core & Partial<Record<Exclude<FieldName, keyof Core>, Typed>>;

/** The listing is neither stored nor copied from a stored one. */
export const isNew = ({ houseId, convertId }: ListingForm) => !houseId && !convertId;

export const newOwner = (): OwnerRow => ({ ownerName: '', tel: '' });

export const newRoom = (): RoomRow => ({ cellNo: '', area: null });

export const blankForm = (bizType = '', houseType = ''): ListingForm => ({
  bizType,
  houseType,
  ownerList: [newOwner()],
  section: null,
  blockNo: null,
  blockName: '',
  unitNo: null,
  unitName: '',
  cell: null,
  cellModel: [newRoom()],
  seat: ['', ''],
});

/** Undefined if no room has an area. */
export function totalArea(rooms: RoomRow[]) {
  const areas = rooms.filter(({ area }) => !isEmpty(area)).map(({ area }) => Number(area) || 0);
  return areas.length ? Number(areas.reduce((sum, area) => sum + area).toFixed(6)) : null;
}
