/*
 * Translates between one scope value and the three query keys that can carry it. The range type
 * picks the key through `scopeFields`, both when asking and when reading a saved search back.
 */
import { useHouseList } from '@/modules/houseList';
import type { HouseCondition } from '@/services/houseList/condition';
import { byLevel, type Scope } from '../b-scope-field/scope';
import { type Kind } from './kinds';

const scopeFields = { 按管理权限: 'houseRangeAuth', 按部门人员: 'houseRangeDeptList', 按经纪人: 'houseRangeUser' } as const;

export const scope: Kind<Scope> = {
  empty: ({ ranges: [first] }) => byLevel(first?.name ?? '', first?.level ?? ''),
  // The three keys are blanked first and the computed one comes last, so it overrides its blank
  // and no more than one is filled.
  query: ({ houseRangeType, houseRangeUserType, scopeValue }): HouseCondition => ({
    houseRangeAuth: '',
    houseRangeDeptList: '',
    houseRangeUser: '',
    houseRangeType,
    houseRangeUserType,
    [scopeFields[houseRangeType]]: scopeValue ?? '',
  }),
  // Takes the range keys from the finished query, and the label from the house list when saving,
  // so that `text` can word it without a lookup.
  save: ({ scopeName, houseRangeUserType }, { houseRangeType, houseRangeAuth, houseRangeDeptList, houseRangeUser }) => ({
    scope: {
      scopeName,
      custRangeAuth: useHouseList().houseRangeUserTypeList[houseRangeUserType],
      houseRangeUserType,
      houseRangeType,
      houseRangeDeptList,
      houseRangeUser,
      houseRangeAuth,
    },
  }),
  restore: ({ scope: saved }) =>
    saved && {
      scopeName: saved.scopeName,
      scopeValue: saved[scopeFields[saved.houseRangeType]],
      houseRangeType: saved.houseRangeType,
      houseRangeUserType: Number(saved.houseRangeUserType) || 1,
    },
  text: ({ scope: saved }) => (saved ? `${saved.custRangeAuth}-${saved.scopeName}` : ''),
};
