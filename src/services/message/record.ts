import type { Id } from '@/utils/api';
import { having } from '@/utils/lists';
import type { Words } from '@/utils/words';

export interface ChatParty {
  id?: Id;
  name?: string;
  tel?: string;
  avatar?: string;
}

/** One thread of the user's messages: a chat with a visitor, or all notices of one kind. */
export interface MessageSession {
  /** Empty while a kind has no message yet. */
  id?: Id;
  sessionType?: number;
  fromId?: Id;
  from?: ChatParty;
  latestMsg?: string;
  unreadNum?: number;
  modifyTimeString?: string;
}

/** What visitors have entered, and the figures of a contract. */
export type MessageFact = Words<
  | 'address price area rht section room towards floor decoration additionalArea'
  | 'contractNo contractDeptName incomeSrc paidIncome expectIncome assignRate beginTime endTime'
>;

/** Each type of message sends the fields that it needs. */
export interface MessageData extends Partial<Record<MessageFact, string | number>> {
  msgType?: number;
  createTimeString?: string;
  bizType?: string;
  /** A second record beside the message's own: the data disk of an approval. */
  bizId?: Id;
  linkUrl?: string;
  houseId?: Id;
  tel?: string;
  /** A page of a mini program. */
  pagePath?: string;
  originId?: string;
  auditStatus?: number;
  finalPass?: number;
  title?: string;
  /** Link and text of the invitation to add a company seal. */
  url?: string;
  content?: string;
  subStatus?: string;
}

export interface Message {
  /** Grows with time. */
  contentId: number;
  title?: string;
  content?: string;
  bizId?: Id;
  data?: MessageData;
}

type CardText = Words<
  | 'title subTitle houseImg avatarUrl'
  | 'contractNo finishStatusString contractDateString incomeString contractPriceString areaString contractUserName'
  | 'url keyword1 keyword2 keyword3 bizType'
>;

/** The listing, customer or contract that a message is about; in a chat its texts are the keywords. */
export interface MessageCard extends Partial<Record<CardText, string>> {
  bizId?: Id;
}

export interface MessageEntry {
  message?: Message;
  table?: { data?: MessageCard };
}

/** A message with its card, which is absent when the record no longer exists. */
export interface CardMessage extends Message {
  block?: MessageCard;
}

/** Entries without a message are left out. */
export const withCards = (entries?: MessageEntry[]): CardMessage[] =>
  having(entries, 'message').map(({ message, table }) => ({ ...message, block: table?.data }));
