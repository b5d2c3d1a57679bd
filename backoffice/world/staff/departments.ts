/*
 * Keeps the departments of two companies in one flat table, where a row names its parent by id,
 * and follows those links downwards to gather a subtree. Each company is a separate tree whose
 * root has parentId 0.
 */
import { table } from '../../frame/table';

export interface Department {
  deptId: number;
  corpId: number;
  /** 0 for the company itself. */
  parentId: number;
  deptName: string;
  deptType: '公司' | '区域' | '门店';
}

export const departments = table<Department>('deptId', () => [
  { deptId: 1, corpId: 1, parentId: 0, deptName: '澄屿房产', deptType: '公司' },
  { deptId: 2, corpId: 1, parentId: 1, deptName: '城北区域', deptType: '区域' },
  { deptId: 3, corpId: 1, parentId: 1, deptName: '江南区域', deptType: '区域' },
  { deptId: 4, corpId: 1, parentId: 2, deptName: '武林店', deptType: '门店' },
  { deptId: 5, corpId: 1, parentId: 2, deptName: '桥西店', deptType: '门店' },
  { deptId: 6, corpId: 1, parentId: 2, deptName: '文教店', deptType: '门店' },
  { deptId: 7, corpId: 1, parentId: 3, deptName: '江南店', deptType: '门店' },
  { deptId: 8, corpId: 1, parentId: 3, deptName: '市北店', deptType: '门店' },
  { deptId: 9, corpId: 2, parentId: 0, deptName: '禾渡置业', deptType: '公司' },
  { deptId: 10, corpId: 2, parentId: 9, deptName: '良渚店', deptType: '门店' },
]);

/** A department and all departments below it. */
export function deptTree(deptId: unknown): Department[] {
  const root = departments.get(deptId);
  // The department comes first, then the subtree of each child: 2 gives 2, 4, 5, 6. An unknown id
  // gives an empty list. A loop in the parentId links would recurse without end.
  return root ? [root, ...departments.find((dept) => dept.parentId === root.deptId).flatMap((dept) => deptTree(dept.deptId))] : [];
}
