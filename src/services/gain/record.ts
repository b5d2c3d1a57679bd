/** A person who came through the company's portal or one of its outside channels (a "portal share user"). */
export interface Lead {
  id: number;
  /** The channel: 1 to 7 are the portal's own entries, 8 to 10 outside platforms. */
  from?: number;
  /** The way by which they came; each channel has its own codes. */
  actionType?: number;
  nickName?: string;
  /** Here and in `tel` the text "null" means none. */
  headImg?: string;
  tel?: string;
  /** The customer that they are linked to. */
  custId?: number;
  custName?: string;
  /** Whose share brought them; -1 for a public lead. */
  shareUserId?: number;
  shareUserName?: string;
  shareUserAvatarUrl?: string;
  serviceUsers?: { userName?: string; avatar?: string }[];
  visitTimes?: number;
  houseTimes?: number;
  /** Whether they may visit the portal. */
  visit?: '是' | '否';
  /** Whether the user is told of their visits. */
  notify?: '是' | '否';
  /** A colleague. */
  portalInnerUser?: boolean;
  inBlacklist?: boolean;
  /** They left their details more than once. */
  mult?: boolean;
  remark?: string;
  /** What they filled in on channel 8, 9 and 10, by label. */
  xiansuoDyqyFieldMap?: Record<string, string>;
  xiansuoWxmFieldMap?: Record<string, string>;
  xiansuoJhfFieldMap?: Record<string, string>;
  createTimeStr?: string;
}

/** A phone number or picture; empty if the service sent the text "null". */
export const given = (text?: string) => (text === 'null' ? '' : (text ?? ''));

/** The nickname is shown only while the company's portal is open. */
export function leadName({ nickName, custName }: Lead, isOpen: boolean, unknown: string) {
  if (nickName && custName) return `${isOpen ? nickName : '微信好友'}(${custName})`;
  const name = custName || nickName;
  return name ? (isOpen ? name : '微信好友') : unknown;
}
