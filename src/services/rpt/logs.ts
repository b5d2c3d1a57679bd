/*
 * Describes the reply that lists the logs behind a figure of the statistics. It leads from the
 * reply to users, from a user to subjects such as homes, customers or deals, and from a subject to
 * its logs.
 */
import type { SectionDisk } from '@/services/houseWash/api';
import type { Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

export interface RptLog {
  /** Lines, addresses and JSON records, joined by "|" or "<br/>". */
  content?: string;
  createTime?: string;
  imgs?: string[];
  /**
   * The address is one level deeper than the text, at `recording.recording.url`, and either level
   * may be absent.
   */
  recording?: { content?: string; recording?: { url?: string; urlStatus?: number; encrypt?: boolean } };
}

type Texts<Name extends string> = Partial<Record<Name, string>>;
type Numbers<Name extends string> = Partial<Record<Name, number>>;

type Home = Texts<'houseType' | 'bizType' | 'houseImg' | 'section' | 'manageLevel' | 'priceUnit' | 'status'> &
  Numbers<'houseId' | 'room' | 'hall' | 'area' | 'floor' | 'totalFloor' | 'price'> & { seal?: boolean };
type Customer = Texts<'avatarUrl' | 'custName' | 'level'> & Numbers<'custId'>;
type Deal = Texts<'contractNo' | 'address' | 'type'> & Numbers<'contractId' | 'contractPrice'>;
type Shared = Texts<'url' | 'title' | 'description' | 'modifyTime'> & { bizId?: Id };

/** What some logs belong to, with those logs. The type of the reply tells which of these it is. */
export type Subject = Home &
  Customer &
  Deal &
  Shared &
  SectionDisk &
  RptLog &
  Partial<Record<'logDtos' | 'assignLogDtos' | 'logs', RptLog[]>>;

/**
 * The four lists share one subject type, whereas `attendLodDtos` holds logs directly, with no
 * subject between.
 */
export interface LoggedUser extends Partial<Record<'houseDtos' | 'assignDtos' | 'sectionDiskLogDtos' | 'items', Subject[]>> {
  userName?: string;
  userAvatar?: string;
  attendLodDtos?: RptLog[];
}

/**
 * These members sit beside those of `ApiReply`, not inside its `data`.
 */
export interface LogReply extends ApiReply {
  type?: string;
  rptDetailList?: { user?: LoggedUser }[];
}
