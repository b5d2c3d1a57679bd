/*
 * Defines the requests for calling through the owners of an estate. `getSectionDiskList` turns a
 * disk and a search text into owner ids; each id, together with the disk's own ids, then fetches
 * one owner and the numbers to call.
 */
import type { Contact, TelProtection, VirtualCall } from '@/services/call/virtualTel';
import { form, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

/** The owners of one estate, to be called one after the other. */
export interface SectionDisk {
  sectionDiskId?: number;
  sectionName?: string;
  district?: string;
  zone?: string;
  /** 1 once it has been deleted. */
  deleteFlag?: number;
  /** The approval by which the user may see it. */
  auditId?: number;
}

export interface DiskOwner extends Partial<
  Record<'ownerName' | 'tel' | 'sectionName' | 'doorplate' | 'layout' | 'remark' | 'callTime', string>
> {
  area?: number;
}

export interface OfDisk {
  auditId?: Id;
  sectionDiskId?: Id;
}
/**
 * Every request about a single owner carries the disk's fields too, so `auditId` can travel with
 * it.
 */
type OfOwner = OfDisk & { sectionOwnerId: Id };

/**
 * The protection fields sit beside the owner's data in the reply, and any of them may be missing.
 */
export type OwnerReply = ApiReply<DiskOwner> & Partial<TelProtection>;

export const diskApi = {
  listSectionDisk: form<ApiReply<{ records?: SectionDisk[] }>, { current: number; size: number }>('/section/list-section-disk.json'),
  getSectionDiskList: form<ApiReply & { sectionOwnerIdList?: Id[] }, OfDisk & { searchContent: string }>(
    '/section/init-section-owner.json',
  ),
  getSectionOwner: form<OwnerReply, OfOwner>('/section/get-section-owner.json'),
  getRealTel: form<ApiReply<Contact[]>, OfOwner>('/section/get-real-section-owner.json'),
  getVirtualTel: form<ApiReply<VirtualCall>, OfOwner & { caller: string }>('/virtualTel/get-section-owner-virtual-tel.json'),
};
