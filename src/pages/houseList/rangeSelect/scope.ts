/** The people whose records a list shows. */
export interface PersonScope {
  scopeName: string;
  /** A level, a department or a list of one, or a person, depending on the type. */
  scopeValue: string | number | (string | number)[];
  houseRangeType: '按管理权限' | '按部门人员' | '按经纪人';
}
