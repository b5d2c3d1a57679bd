import { table } from '../../frame/table';
import type { Department } from './departments';

export type RoleKey = 'assistant' | 'broker' | 'manager' | 'admin';

export interface Role {
  roleId: number;
  key: RoleKey;
  roleName: string;
  /** The kind of department that such people belong to. */
  deptType: Department['deptType'];
  /** Such people work for the departments of their duty scope. */
  servesOthers?: true;
}

export const roles = table<Role>('roleId', () => [
  { roleId: 1, key: 'admin', roleName: '管理员', deptType: '公司' },
  { roleId: 2, key: 'manager', roleName: '店长', deptType: '门店' },
  { roleId: 3, key: 'broker', roleName: '经纪人', deptType: '门店' },
  { roleId: 4, key: 'assistant', roleName: '助理', deptType: '门店' },
  { roleId: 5, key: 'assistant', roleName: '权证专员', deptType: '公司', servesOthers: true },
]);
