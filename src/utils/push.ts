import { forgetWithUser } from '@/app/memory';
import type { RoutePath } from '@/app/pages';
import { back, open, outside, replace, splitAddress, switchTab, topPage, topRoute } from '@/app/stack';
import { useGlobal } from '@/modules/global';
import { useMessage } from '@/modules/message';
import { setBadge } from '@/platform/badge';
import { notify } from '@/platform/notifications';
import { askPermission } from '@/platform/permissions';
import { dial } from '@/platform/phone';
import { onPush, onPushTapped, pushClientId, type PushMessage } from '@/platform/push';
import { getStorage, setStorage } from '@/platform/storage';
import { system } from '@/platform/system';
import { userApi } from '@/services/account/user';
import { afterFaceCheck } from '@/services/faceprint';
import { msgTypeMap, orderAction, pushAction } from '@/services/message/messageCatalog';
import { parsedRecord } from '@/utils/parsed';
import { optional } from '@/utils/replies';
import { $toast } from '@/app/toast';
import { kickOut } from './request';

interface PushEvent {
  eventType?: 'INFORMATION' | 'INSTRUCTION';
  /** When the service issued the event, in seconds. */
  eventTimestamp?: number;
  /** The record that the event is about. */
  bizId?: string | number;
  /** Text of the notification. */
  content?: string;
  data?: {
    msgType?: number;
    fromId?: string | number;
    sessionType?: number;
    instructionType?: 'PAGE' | 'DIAL' | 'SSO' | 'CORP_PAY_ORDER';
    page?: string;
    calledTel?: string;
    sessionId?: string;
    success?: boolean;
    bizType?: string;
    auditId?: string | number;
    tel?: string;
  };
}

/** In ms. An instruction that is older than this does not open a page or start a call by itself. */
const instructionLifetime = 60_000;
const retryAfter = 1000;
const mostRetries = 10;
/** The storage key of the last known id. An iPhone's id doesn't change, so it is used if the push service returns none. */
const clientIdKey = 'clientid';

export { setBadge as setBadgeNumber };

let bound = false;
let listening = false;
let hidden = false;
/** The last instruction that came while the app was in the background. It runs when the app is shown. */
let held: PushMessage | undefined;
let lastTapped: PushMessage | undefined;

forgetWithUser(() => {
  bound = false;
  held = undefined;
});

/** Lets pushes reach the signed-in user on this phone. */
export function pushInit() {
  initPushRecive();
  if (bound) return;
  bound = true;
  void askPermission('POST_NOTIFICATIONS').then(() => getClientId());
}

/** Push messages are handled even before a user has signed in. */
export function initPushRecive() {
  if (listening) return;
  listening = true;
  onPush(receive);
  onPushTapped(tap);
}

/** Binds the phone to the signed-in user; the push service may need a while until it knows its id. */
export async function getClientId(retries = mostRetries) {
  const cid = (await pushClientId()) || getStorage<string>(clientIdKey);
  if (cid && system.platform === 'ios') setStorage(clientIdKey, cid);
  if (cid) await optional(userApi.addClientId({ cid }));
  else if (retries > 0) setTimeout(() => void getClientId(retries - 1), retryAfter);
}

export function onShow() {
  hidden = false;
  if (held) receive(held);
}

export function onHide() {
  hidden = true;
}

/** The event may be inside another record, even at several levels. Each of them may be JSON text, and so may the event's data. */
function unwrap(payload: unknown): PushEvent {
  if (typeof payload === 'string') {
    try {
      return unwrap(JSON.parse(payload));
    } catch {
      return { content: payload };
    }
  }
  const event = (payload ?? {}) as PushEvent & { payload?: unknown };
  if (event.payload !== undefined) return unwrap(event.payload);
  return typeof event.data === 'string' ? { ...event, data: parsedRecord(event.data) } : event;
}

function receive(message: PushMessage) {
  held = undefined;
  const event = unwrap(message.payload);
  const show = () => void notify(event.content ?? '', JSON.stringify(message.payload));
  if (event.eventType === 'INFORMATION') {
    inform(event, show);
  } else if (event.eventType === 'INSTRUCTION' && hidden) {
    held = message;
    show();
  } else if (event.eventType === 'INSTRUCTION') {
    obey(event);
  }
}

/** A new message: shows a notification, unless its chat is open. */
function inform({ data = {} }: PushEvent, show: () => void) {
  void useGlobal().initMessageUnread();
  if (msgTypeMap[data.msgType ?? 0]?.type === 'temp') return show();
  void useMessage().exchangeSessionId({
    fromId: data.fromId,
    sessionType: data.sessionType,
    updateItem: true,
    callback: (sessionId, openSessionId) => {
      if (String(sessionId) !== String(openSessionId)) show();
    },
  });
}

function obey(event: PushEvent) {
  const { instructionType, calledTel, sessionId, success } = event.data ?? {};
  const isFresh = Date.now() - event.eventTimestamp! * 1000 < instructionLifetime;
  if (instructionType === 'PAGE' && isFresh) openPage(event);
  if (instructionType === 'DIAL' && isFresh) call(calledTel);
  if (instructionType === 'SSO') kickOut(sessionId ?? '');
  // The payment may have been made from another page, or the user may have left its page.
  if (instructionType === 'CORP_PAY_ORDER' && success && topRoute() === 'pages/payment/payment') back();
}

function tap(message: PushMessage) {
  held = undefined;
  lastTapped = message;
  const event = unwrap(message.payload);
  if (event.eventType === 'INFORMATION') {
    openMessage(event, () => lastTapped === message);
    void setBadge(0);
  } else if (event.eventType === 'INSTRUCTION') {
    const { instructionType, calledTel, sessionId } = event.data ?? {};
    if (instructionType === 'PAGE') openPage(event);
    // The app needs a moment to come to the foreground.
    if (instructionType === 'DIAL') setTimeout(() => call(calledTel), 200);
    if (instructionType === 'SSO') kickOut(sessionId ?? '');
  }
}

function openMessage({ bizId, data = {} }: PushEvent, isLastTapped: () => boolean) {
  const { type, subType } = msgTypeMap[data.msgType ?? 0] ?? {};
  const addressOf = pushAction[(subType ?? type) as keyof typeof pushAction];
  const show = (sessionId: string | number | undefined, otherwise: RoutePath) => {
    const address = addressOf?.({ sessionId, bizId });
    if (address) go(address);
    else afterFaceCheck(() => switchTab(otherwise));
  };
  if (type === 'temp') return show(bizId, '/pages/gainList/index');
  void useMessage().exchangeSessionId({
    fromId: data.fromId,
    sessionType: data.sessionType,
    callback: (sessionId) => {
      if (isLastTapped()) show(sessionId, '/pages/message/index');
    },
  });
}

function openPage(event: PushEvent) {
  const address = orderAction[event.data?.page ?? '']?.(event);
  if (address) go(address);
}

const chat: RoutePath = '/pages/message/messageTalk/index';

/** Pages that a push can open and on which the user writes something or adds photos. */
const editors: RoutePath[] = [
  '/pages/houseDetails/correction/imgCorrection',
  '/pages/houseDetails/correction/videoCorrection',
  '/pages/houseDetails/managePic/editImage/index',
  '/pages/houseDetails/editVideo/index',
  '/pages/houseTimeline/timelineDetail/index',
  '/pages/newHouseReport/reportAdd',
  chat,
];

/**
 * If the page is already open, it is replaced: it shows what is new, and is not on the stack twice. An editor is not replaced, because
 * its entries would be lost. It stays, and only another record opens above it. A chat gives way to another chat, because what was
 * written in it is still there when it opens again.
 */
function go(address: string) {
  afterFaceCheck(() => {
    const top = topPage();
    const isOpen = !!top && address.includes(topRoute());
    if (!isOpen) return open(outside(address));
    if (top.leaving || !editors.includes(top.route.path)) return replace(outside(address));
    const [, query] = splitAddress(address);
    const isSameRecord = Object.entries(query).every(([key, value]) => top.query[key] === value);
    if (!isSameRecord) (top.route.path === chat ? replace : open)(outside(address));
  });
}

const call = (tel = '') => afterFaceCheck(() => void dial(tel).catch(() => $toast('该设备无法拨打电话')));
