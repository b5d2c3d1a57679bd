/** This file never runs. The type check fails if it misses one of these mistakes. */
import { useGlobal } from '@/modules/global';
import { houseApi } from '@/services/house/api';
import { entryApi } from '@/services/house/entry';
import type { HouseDetailPage } from '@/services/house/detailPage';
import { houseListApi } from '@/services/houseList';
import { needsApproval } from '@/utils/assertAudit';

export async function replies(houseId: string) {
  const { data } = await houseApi.getPortalDesc({ houseId });
  // @ts-expect-error a member of the data
  void data?.portalTitel;
  // @ts-expect-error the data may be missing
  void data.portalTitle;
  // @ts-expect-error a member beside the data
  void (await houseApi.getFollowLogs({ houseId })).folowLogs;
  // @ts-expect-error data of an endpoint that says nothing of it
  void (await houseApi.deleteHouse({ houseId })).data?.id;
}

export function saves(houseId: string) {
  // @ts-expect-error a field that must be sent
  void houseApi.editHouseMinPrice({ houseId, minPrise: '1' });
  const texts = { portalTitel: '南北通透' };
  // @ts-expect-error a field that may be left out, even from a spread
  void houseApi.editPortalDesc({ houseId, ...texts });
}

export function queries() {
  // @ts-expect-error a field of the filter
  void houseListApi.getHouseList({ levelRange: ['A'] });
  // @ts-expect-error a field of the filter of projects
  void houseListApi.getNewHouseList({ layout: '3' });
}

export function listings(kind: { bizType: string; houseType: string }) {
  const save = { ...kind, editType: '保存' as const, customFields: [] };
  void entryApi.editHouse({ ...save, price: '300' });
  // @ts-expect-error a field of the listing form
  void entryApi.editHouse({ ...save, prise: '300' });
}

export function records({ house, houseAuth }: HouseDetailPage) {
  // @ts-expect-error a field of a listing
  void house.totalFlor;
  // @ts-expect-error a right on a listing
  void houseAuth.editHousePrise;
  // @ts-expect-error a right of the user
  void useGlobal().auth.visitRptLst;
  // @ts-expect-error a setting
  void useGlobal().setting.watermark;
  // @ts-expect-error an operation that goes to approval
  needsApproval('sell', 'UploadKeys');
}
