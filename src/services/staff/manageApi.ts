/*
 * Declares the calls for managing staff and for pausing their leads, with the types of what is
 * sent and returned. A record is read as `StaffRecord` with its inner parts but saved as the
 * flatter `StaffRequest`, so a form has to convert between the two. The pause calls share `Pause`,
 * which serves both as the current state and as the request.
 */
import { form, inAddress, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';
import type { Dept, DeptLevel } from './deptWalk';
import type { Person } from './person';
import type { StaffRecord, StaffRequest } from './record';

/** What the user may do to the person whose record was asked for. */
export interface StaffRights {
  /**
   * These rights come in two places: as the payload type of `getRights`, and beside `userDetail`
   * in the reply of `getRecord`.
   */
  addEditFreezeUser?: boolean;
  leaveDelUser?: boolean;
  /** The company binds each account to one phone. */
  enableAppDeviceLock?: boolean;
}

/**
 * `getRoles` returns a bare array of these, typed without the `ApiReply` around it, so its callers
 * have no `ok` or `msg` to look at.
 */
interface Role {
  roleId: number;
  roleName?: string;
  roleLevel?: number;
}

/**
 * `getLevel` fits `useDeptWalk` directly; `getDutyLevel` returns a level too but takes an object,
 * so the id must be wrapped first. In `checkTel`, `userId` is optional, so a number can be checked
 * before its person has an id.
 */
export const staffManageApi = {
  getLevel: inAddress<DeptLevel, [deptId?: Id]>('/user/get-dept-org-for-manage.json', 'deptId'),
  getRights: form<ApiReply<StaffRights>>('/user/get-manage-init-data.json'),
  search: form<ApiReply & { userList?: Person[] }, [searchStr: string]>('/user/search-user-for-manage.json', 'searchStr'),
  getSummary: inAddress<ApiReply & { userInfo?: Person }, [userId?: Id]>('/user/get-user-info-for-manager.json', 'userId'),
  getRecord: inAddress<ApiReply & StaffRights & { userDetail?: StaffRecord }, [userId?: Id]>('/user/get-user-detail.json', 'userId'),
  getRoles: form<Role[]>('/org/get-role-list.json'),
  getRoyaltyRates: form<ApiReply & { royaltyRateList?: { royaltyRateId: number; title?: string }[] }>(
    '/financeRoyaltyRate/user-manage-choose-royalty-rate.json',
  ),
  checkTel: inAddress<ApiReply, { tel: string; userId?: Id }>('/user/check-tel-repeat.json'),
  save: form<ApiReply & { userId?: Id }, StaffRequest>('/user/edit-user.json'),
  /** If the person is named as an approver, the service refuses with code 102. */
  setFreeze: inAddress<ApiReply, { userId: Id; freeze: 0 | 1 }>('/user/change-work-status.json'),
  clearDevice: inAddress<ApiReply, { userId: Id }>('/appDevice/clear-app-device.json'),
  resetPassword: inAddress<ApiReply, { userId: Id; tel: '123' }>('/user/reset-password.json'),
  getDeptsOfLevel: form<ApiReply<Dept[]>, { searchStr: string; level?: Id }>('/dept/list-by-level.json'),
  getDutyLevel: form<DeptLevel, { deptId?: Id; showCurrentDept?: true }>('/dept/list-dept-by-dept-id.json'),
};

/** Both ends read "2026-01-31 18:30". */
interface Pause {
  /**
   * With this fixed-width form, comparing the strings also compares the times: "2026-01-31 18:30"
   * sorts before "2026-02-01 09:00".
   */
  beginTime?: string;
  endTime?: string;
}

/**
 * An entry of the log has no begin or end field, unlike `Pause`; besides the person and the time
 * of the entry it carries only text.
 */
interface PauseRecord {
  avatarUrl?: string;
  userName?: string;
  createTime?: string;
  content?: string;
}

/** Pauses the assignment of new leads to a person. */
export const assignPauseApi = {
  getUserAssignStatus: form<ApiReply<Pause>, { userId: Id }>('/portal/get-assign-freeze-status.json'),
  getUserAssignRecords: form<ApiReply<PauseRecord[]>, { userId: Id }>('/portal/list-freeze-assign-log.json'),
  stopUserAssign: form<ApiReply, Pause & { userId: Id }>('/portal/freeze-assign.json'),
  updateUserAssign: form<ApiReply, Pause & { userId: Id }>('/portal/update-freeze-assign-time.json'),
  continuaUserAssign: form<ApiReply, { userId: Id }>('/portal/unfreeze-assign.json'),
};
