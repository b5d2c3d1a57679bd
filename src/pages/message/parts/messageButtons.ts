/*
 * Decides which buttons a message has and what each one does. notificationButtons asks the
 * catalogue for an address or an action, and businessButtons handles the messages about listings,
 * customers and contracts. Both return plain text-and-run pairs, and nothing opens until `run` is
 * called. Most runs open a page; some approvals and attendance launch a mini program instead.
 */
import { $toast } from '@/app/overlay';
import { open, outside, stayHere } from '@/app/stack';
import { useGlobal } from '@/modules/global';
import { userApi } from '@/services/account/user';
import { call } from '@/services/call/call';
import { msgTypeMap } from '@/services/message/messageCatalog';
import type { CardMessage, Message } from '@/services/message/record';
import { shareMiniProgram } from '@/services/share/api';
import { getConfig } from '@/utils/config';
import { edition } from '@/utils/edition';
import { once } from '@/utils/once';
import { accepted, failureText } from '@/utils/replies';

export interface MessageButton {
  text: string;
  run: () => unknown;
}

const view = (run: () => unknown, text = '立即查看'): MessageButton => ({ text, run });

/** Message types that go to the user who filed the approval: results, and the transfer of an approval. */
const toSubmitter = [803, 805];

function openApproval({ bizId = '', data = {} }: Message) {
  const { bizType = '', msgType = 0, auditStatus, finalPass } = data;
  // String() lets 80 match as a number or as text. All four conditions must hold: with finalPass
  // 0, the same message opens the approval page.
  const opensDisk = String(bizType) === '80' && msgType === 803 && auditStatus === 1 && finalPass === 1;
  if (opensDisk)
    return shareMiniProgram({ id: useGlobal().originId, path: `/pages/washHouse/washHouse?sectionDiskId=${data.bizId}&auditId=${bizId}` });
  // 803 and 805 give 'pending', any other type, such as 801, gives 'audit'.
  const type = toSubmitter.includes(msgType) ? 'pending' : 'audit';
  return open('/pages/approvalDetails/index', { bizType, bizId, type }, { send: { acceptDataFromOpenerPage: [{ bizId, bizType }] } });
}

/** The token in the stored path has expired, so the page gets a new one. */
const openAttendance = once(async ({ data = {} }: Message) => {
  // Taken before the request, so that a late token doesn't launch anything once the user has left
  // the page.
  const isHere = stayHere();
  try {
    const token = accepted(await userApi.getAttendDetail()).data?.token;
    if (!isHere()) return;
    if (!token) return $toast('打开考勤失败');
    // In '/a?token=old&b=1' the group keeps '?token=' and only 'old' is replaced, up to the next
    // '&'. A path without a token stays as it is. The replacement is a function because a '$' in
    // the token would have a special meaning in a replacement string.
    const path = (data.pagePath ?? '').replace(/([?&]token=)[^&]*/, (_, key) => key + token);
    await shareMiniProgram({ id: data.originId ?? '', path, type: getConfig().env === 'prod' ? 0 : 2 });
  } catch (failure) {
    $toast(failureText(failure, '打开考勤失败'));
  }
});

/** The buttons that the catalogue does not define, by type. */
const customized: Partial<Record<string, (message: Message) => unknown>> = {
  audit: openApproval,
  visit: ({ data }) => call(data?.tel),
  attend: openAttendance,
};

/** The button of a notification, if it has one. */
export function notificationButtons(message: Message): MessageButton[] {
  // A type that the catalogue doesn't know leaves all three undefined; such a message can still
  // get a button from its linkUrl or houseId.
  const { msgType = 0, linkUrl, houseId } = message.data ?? {};
  const { type = '', action, actionText } = msgTypeMap[msgType] ?? {};
  // The address is worked out when the buttons are built, not when one is tapped.
  const address = action?.(message);
  // This must come before the link, or a system message with a linkUrl would keep its button in
  // this edition.
  if (edition.$isExt && type === 'system') return [];
  if (linkUrl) return [view(() => open('/pages/systemNews/index', { linkUrl }), actionText)];
  // 'customize' is a marker, not an address: the action is then looked up by the catalogue's type.
  // The message's own link has gone first, and its houseId is the last resort.
  if (address) return [view(() => (address === 'customize' ? customized[type]?.(message) : open(outside(address))), actionText)];
  return houseId ? [view(() => open('/pages/houseDetails/index', { houseId }))] : [];
}

/** What the sessions of listings, customers and contracts are about. */
export const businesses = {
  house: { word: '房源', openRecord: ({ bizId }: Message) => open('/pages/houseDetails/index', { houseId: bizId }) },
  cust: { word: '客源', openRecord: ({ bizId }: Message) => open('/pages/custDetails/index', { custId: bizId }) },
  contract: { word: '合同', openRecord: ({ bizId }: Message) => open('/pages/contractDetails/index', { contractId: bizId }) },
};
export type Business = keyof typeof businesses;

/** Messages about something other than one such record, which therefore have no card. */
const cardless: Partial<Record<number, (message: Message) => unknown>> = {
  522: ({ contentId }) => open('/pages/houseBatch/index', { contentId }),
  610: ({ bizId }) => open('/pages/gainList/portalUserDetail/index', { id: bizId }),
  613: ({ contentId }) => open('/pages/custBatch/index', { contentId }),
};

/**
 * A message without data looks up 0, which isn't in the table, so it has a card.
 */
export const hasCard = ({ data }: Message) => !cardless[data?.msgType ?? 0];

const newPictures = 513;
const dealPoster = { transafer: 1, bizType: 'sell', index: 9, num: 9, tempType: 'sold' };

export function businessButtons(business: Business, message: CardMessage): MessageButton[] {
  // bizId is a listing's id only where it is used as houseId below, for sharing and for the deal
  // poster. The other buttons get the whole message and read the id they need.
  const { bizId: houseId, block, data: { msgType = 0, bizType, subStatus = '' } = {} } = message;
  if (!block) return [];
  // The cardless table goes before the business: a 'cust' message of type 610 opens the portal
  // user, while 612 isn't in the table and opens the customer.
  const first =
    msgType === newPictures
      ? view(() => open('/pages/houseDetails/index', { isShare: 1, houseId }), '立即分享')
      : view(() => (cardless[msgType] ?? businesses[business].openRecord)(message));
  // A sale with subStatus '内成交' gets a second button for the poster; a rental with the same status
  // keeps just the first.
  const isSold = bizType === 'sell' && ['内成交', '外成交'].includes(subStatus);
  return isSold ? [first, view(() => open('/pages/housePoster/posterDetail/index', { ...dealPoster, houseId }), '分享成交海报')] : [first];
}
