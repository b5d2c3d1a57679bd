/** Whose listings or customers are shown, and which role these people have in them. */
export interface Scope {
  scopeName: string;
  /** A level, departments or a person, depending on the type. */
  scopeValue: string | number | (string | number)[];
  houseRangeType: '按管理权限' | '按部门人员' | '按经纪人';
  houseRangeUserType: number;
}

export const byLevel = (scopeName: string, scopeValue: Scope['scopeValue']): Scope => ({
  scopeName,
  scopeValue,
  houseRangeType: '按管理权限',
  houseRangeUserType: 1,
});

export const ownScope = byLevel('本人', 0);
export const isOwnScope = ({ houseRangeType, houseRangeUserType, scopeValue }: Scope) =>
  houseRangeType === '按管理权限' && Number(houseRangeUserType) === 1 && String(scopeValue) === '0';
