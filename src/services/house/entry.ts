import type { Block, Section, Unit } from '@/services/estate/records';
import { form, get, json, wholeJson, type Id } from '@/utils/api';
import { changing } from '@/utils/changes';
import type { ApiReply } from '@/utils/request';
import type { HouseFieldName, HouseFields } from './fields';
import type { OwnedHouse, Owner } from './owners';

/** The company's settings of the fields of a listing, by field. */
export type EntryFieldMap = Partial<
  Record<string, { enabled?: boolean; field?: string; fieldName?: string; optionList?: string[]; required?: boolean; id?: number }>
>;

/** What the user may do on the form, and how the company enters its listings. */
export interface EntrySwitches {
  editHouseCellInfo?: boolean;
  editHouseLevel?: boolean;
  editHouseMinPrice?: boolean;
  viewHouseMinPrice?: boolean;
  editHouseOwnerInfo?: boolean;
  addHouseOwnerInfo?: boolean;
  editHousePrice?: boolean;
  editHousePrivateRemark?: boolean;
  editHouseSection?: boolean;
  /** The user may type an estate that is not in the dictionary. */
  sectionManual?: boolean;
  enableMultiCell?: boolean;
  /** The open types in use: "公私抢". */
  openTypeInfo?: string;
  addHouseNeedAudit?: boolean;
  showTmpSave?: boolean;
  viewCellForceWriteFollow?: boolean;
  minWordOfHouseWriteFollow?: number;
  enableOwnerTelLimit?: boolean;
  /** Shops, plants and warehouses are placed by estate, not by address. */
  enableCommercialHouseSectionMode?: boolean;
}

export interface StoredListing extends Omit<HouseFields, 'canRegist'> {
  houseId?: number;
  bizType?: string;
  houseType?: string;
  openType?: string;
  /** The areas of the rooms in `cell`, joined by ",". */
  multiArea?: string;
  canRegist?: string;
  ownerList?: Partial<Owner>[];
}

export interface CustomValue {
  field?: string;
  value?: string;
}

export interface EntryInit extends ApiReply, EntrySwitches {
  fieldMap?: EntryFieldMap;
  customFieldMap?: EntryFieldMap;
  section?: Section;
  sectionBlock?: Block;
  sectionUnit?: Unit;
  house?: StoredListing;
  customFields?: CustomValue[];
}

export interface ConvertInit extends EntryInit {
  ownerList?: Owner[];
  cell?: StoredListing;
  /** What the user may not copy: 1 the owners, 2 the door plate, 3 both. */
  status?: number;
}

export interface QuickAddInit extends ApiReply {
  openTypeAuth?: Partial<Record<'usePublicMode' | 'usePrivateMode' | 'useRushMode', boolean>>;
  /** `quickAddHouseRequire` lists the labels of the required fields. */
  config?: EntrySwitches & { quickAddHouseRequire?: string };
  fieldMap?: EntryFieldMap;
  house?: StoredListing;
  visitSysConfig?: boolean;
}

interface Kind {
  bizType: string;
  houseType: string;
}

type Place = Partial<Record<'section' | 'blockNo' | 'unitNo' | 'cell', string | null>>;

export interface RepeatQuery extends Kind, Place {
  houseId?: Id;
  blockRule: boolean;
  district?: string;
  zone?: string;
  address?: string;
  /** Joined by ",". */
  tels: string;
  quickAddHouse?: boolean;
}

/** A listing as its form sends it: only the fields that are on the form, with the figures as they were typed. */
export interface ListingSave extends Kind, Partial<Record<HouseFieldName, string | number | boolean | null>> {
  editType: '保存' | '提交审核';
  houseId?: Id;
  gatherId?: Id;
  copyHouseId?: Id;
  subType?: string;
  openType?: string;
  /** The areas of several rooms, joined by ",". */
  multiArea?: string;
  ownerList?: Owner[];
  customFields: CustomValue[];
}

interface QuickSave extends Kind, Place {
  openType: string;
  ownerList: Owner[];
  blockName?: string;
  unitName?: string;
  gatherId?: Id;
}

export type SavedListing = ApiReply & { title?: string; houseId?: number };

export const entryApi = {
  getInitDataForAddHouse: form<EntryInit, [bizType: string, houseType: string, gatherId?: Id]>(
    '/house/get-init-data-for-add-house.json',
    'bizType',
    'houseType',
    'gatherId',
  ),
  getInitDataForEditHouse: form<EntryInit, [houseId: Id]>('/house/get-init-data-for-edit-house.json', 'houseId'),
  getInitDataForConvertHouse: form<ConvertInit, [bizType: string, houseType: string, houseId: Id]>(
    '/house/get-init-data-for-convert-house.json',
    'bizType',
    'houseType',
    'houseId',
  ),
  addHouse: changing('house', wholeJson<SavedListing, ListingSave>('/house/addHouseStepOne')),
  editHouse: changing('house', wholeJson<SavedListing, ListingSave>('/house/editHouseInfo')),
  /** `ok` means that nobody has entered the same house. */
  getRepeatHouse: form<ApiReply & { houseDetail?: OwnedHouse[] }, RepeatQuery>('/house/getRepeatHouse'),

  getInitQuickAddHouse: get<QuickAddInit, Kind>('/house/xcx-get-quick-add-house-init-data.json'),
  getInitGatherQuickAddHouse: get<QuickAddInit, Kind & { gatherId: Id }>('/gatherData/gather-get-quick-add-house-init-data.json'),
  quickAddHouse: changing('house', json<SavedListing, QuickSave>('/house/quick-add-house.json')),
};
