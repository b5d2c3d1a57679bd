import { useGlobal } from '@/modules/global';
import { getStorage, setStorage } from '@/platform/storage';
import type { StaffRange } from '@/services/staff/range';

const key = () => `${useGlobal().user.userId}-deptType`;

/** Whose figures the user last chose to see. */
export const storedScope = () => getStorage<StaffRange>(key());

export const storeScope = (scope: StaffRange) => setStorage(key(), scope);
