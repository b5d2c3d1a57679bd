import type { LookToSave } from '@/services/look/api';
import { homeOf, type LookHouse, type ShownHome } from '@/services/look/record';
import type { Agent } from '@/services/staff/agent';

/** One home of a viewing in the form, with the broker's notes about it. */
export interface HouseGroup {
  key: symbol;
  house?: ShownHome;
  content: string;
  accompanyUser: Agent[];
  /** For a saved viewing, only the names of the companions are known. */
  accompanyName: string;
}

export const emptyGroup = (): HouseGroup => ({ key: Symbol(), content: '', accompanyUser: [], accompanyName: '' });

export function groupOf(shown: LookHouse): HouseGroup {
  const { houseBizType = 2, content = '', accompanyUserName: accompanyName = '' } = shown;
  const home = homeOf(shown);
  return { ...emptyGroup(), house: home && { ...home, houseBizType }, content, accompanyName };
}

/** What is missing in the first incomplete group. */
export function errorOfGroups(groups: HouseGroup[]) {
  const position = groups.findIndex(({ house, content }) => !house || !content.trim());
  if (position < 0) return undefined;
  return groups[position]!.house ? `请填写第${position + 1}组带看内容` : `请选择第${position + 1}组带看房源`;
}

export const housesToSave = (groups: HouseGroup[]): LookToSave['lookHouses'] =>
  groups.map(({ house, content, accompanyUser }) => ({
    content,
    houseId: house!.houseId,
    houseBizType: Number(house!.houseBizType) === 1 ? 1 : 2,
    accompanyUserId: accompanyUser.map(({ userId }) => userId).join(),
  }));
