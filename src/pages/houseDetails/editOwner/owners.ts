import type { OutsideAddress } from '@/app/stack';
import type { ListedHouse } from '@/services/house/disposeShowData';
import { matches, required } from '@/composables/form';
import { regTable } from '@/utils/regTable';

export interface Owner {
  /** Absent for one who is just being added. */
  ownerId?: number;
  ownerName: string;
  tel: string;
  /** The phone is under protection: shown masked, and kept as it is. */
  protected?: boolean;
}

interface OwnerField {
  fieldName: string;
  required: boolean;
}

/** What the opener has learnt of the owners, and of what the user may do with them. */
export interface OwnerData {
  ownerList: Owner[];
  fieldMap: { ownerName: OwnerField; tel: OwnerField };
  bizType: string;
  houseType: string;
  addHouseOwnerInfo?: boolean;
  editHouseOwnerInfo?: boolean;
  /** Phones must be landlines or mobile numbers. */
  enableOwnerTelLimit?: boolean;
  editOwnerNeedAudit?: boolean;
  followType?: string;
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

const errorOf = (value: string, ...rules: ReturnType<typeof required>[]) => {
  for (const rule of rules) {
    const error = rule(value, undefined);
    if (error) return error;
  }
  return '';
};

/** What is wrong with an owner's name or phone; empty when nothing is. */
export const ownerErrors = {
  ownerName: ({ ownerName }: Owner, { fieldMap }: OwnerData) =>
    errorOf(ownerName, ...(fieldMap.ownerName.required ? [required('请输入业主姓名')] : []), matches(regTable.nameReg, '请输入正确姓名！')),
  tel: ({ tel }: Owner, { fieldMap, enableOwnerTelLimit }: OwnerData) =>
    errorOf(
      tel,
      ...(fieldMap.tel.required ? [required('请输入业主电话')] : []),
      matches(enableOwnerTelLimit ? regTable.telNlineReg : regTable.allTelReg, '请输入正确固话或电话号码'),
    ),
};
