/*
 * Runs the broker's app in a browser and checks where pushed messages and instructions take it.
 * One table ties message codes to the page a tap opens, another ties page instructions to
 * addresses, and both tests walk their table and compare the browser's hash through the same
 * helper. Signing in comes first, because the back office needs the broker's cid before it can
 * push. The message test then sends everything through the back office and taps the notifications
 * that the phone recorded, while the instruction test emits its events straight on the phone.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { sendMessage, sessionOf } from '../../../backoffice/world/message/messages';
import { staff } from '../../../backoffice/world/staff/staff';
import { msgTypeMap } from '../../../src/services/message/messageCatalog';
import { askedOf } from '../phone';
import { useApp } from '../useApp';

const app = useApp();
/**
 * A function rather than a constant, so that each use looks the record up again, as the poll for
 * the cid does.
 */
const broker = () => staff.get(3)!;

/** The page that a tap on a message opens. "#" is the id of its session, "@" that of its record. */
const pages: [codes: string, sessionType: number, page: string][] = [
  ['101-103 201-203', 2, 'message/messageTalk/index?sessionId=#'],
  ['301-310 332-340 345 350 361-363 373 374', 3, 'message/messageDefault/index?type=system&id=#'],
  ['401', 4, 'message/messageDefault/index?type=notice&id=#'],
  ['501-519 521-524', 5, 'message/messageDetail/index?type=house&id=#'],
  ['601-610 612-615', 6, 'message/messageDetail/index?type=cust&id=#'],
  ['701-707', 7, 'message/messageDetail/index?type=contract&id=#'],
  ['801-806', 8, 'message/messageDefault/index?type=audit&id=#'],
  ['901', 9, 'message/messageDefault/index?type=goodNews&id=#'],
  ['1001-1005', 10, 'message/messageDefault/index?type=salary&id=#'],
  ['1101-1110', 11, 'message/messageDefault/index?type=visit&id=#'],
  ['1201-1203', 12, 'message/messageDefault/index?type=publish&id=#'],
  ['1301-1306', 13, 'message/messageDefault/index?type=report&id=#'],
  ['1401-1406', 14, 'message/messageDefault/index?type=attend&id=#'],
  ['1701', 0, 'gainInformation/infoDetail/index?id=@'],
  ['1702', 0, 'gainList/portalUserDetail/index?id=@'],
  ['1801', 18, 'sign/contractDetail/contractDetail?signId=@'],
  ['1802-1805', 18, 'message/messageDefault/index?type=sign&id=#'],
];

/**
 * Expands the space-separated codes and inclusive ranges of the table. "345 361-363" gives 345,
 * 361, 362, 363: a lone code has no second part, so last falls back to first and the length is 1.
 */
function codesOf(text: string) {
  return text.split(' ').flatMap((range) => {
    const [first, last = first] = range.split('-').map(Number) as [number, number?];
    return Array.from({ length: last! - first + 1 }, (_, position) => first + position);
  });
}

/**
 * Every instruction is sent with bizId 9, so the 9 in an address shows which parameter the app
 * puts it in: houseId, sectionDiskId or id. HOUSE_COLLEAGUE_FORWARD stands twice because its
 * bizType decides the page, and RISKCONTROL goes by its tel alone.
 */
const instructions: [page: string, data: object, address: string][] = [
  ['HOUSE_CORRECT_IMAGE', {}, 'houseDetails/correction/imgCorrection?houseId=9'],
  ['HOUSE_CORRECT_VIDEO', {}, 'houseDetails/correction/videoCorrection?houseId=9'],
  ['HOUSE_UPLOAD_IMAGE', { bizType: 'rent' }, 'houseDetails/managePic/editImage/index?houseId=9&bizType=rent'],
  ['HOUSE_UPLOAD_VIDEO', { bizType: 'sell' }, 'houseDetails/editVideo/index?houseId=9&bizType=sell'],
  ['NINE_BLOCK', { bizType: 'sell' }, 'houseTimeline/timelineDetail/index?houseId=9&bizType=sell'],
  ['HOUSE_POSTER', {}, 'housePoster/posterList/index?houseId=9'],
  ['SECTION_DISK', { auditId: 4 }, 'houseWash/washDisk/index?sectionDiskId=9&auditId=4'],
  ['HOUSE_COLLEAGUE_FORWARD', { bizType: 'new' }, 'newHouseDetails/index?houseId=9'],
  ['HOUSE_COLLEAGUE_FORWARD', { bizType: 'sell' }, 'houseDetails/index?houseId=9&bizType=sell'],
  ['PORTALARTICLE', {}, 'gainInformation/infoDetail/index?id=9'],
  ['REPORT', {}, 'newHouseReport/reportAdd?houseId=9'],
  ['RISKCONTROL', { tel: '13912345678' }, 'riskManage/index?tel=13912345678'],
  ['PORTAL_USER', {}, 'gainList/portalUserDetail/index?id=9'],
];

/** Plays an event on the phone and waits for the address that it leads to. */
async function leadsTo(page: Page, event: 'push' | 'pushTapped', payload: object, address: string) {
  await page.evaluate(([name, sent]) => window.device!.emit(name, sent), [event, payload] as const);
  // The route changes some time after the event, hence the poll. The whole hash is compared, so an
  // extra or reordered parameter fails too.
  await expect.poll(() => page.evaluate(() => location.hash), { interval: 20, timeout: 20_000 }).toBe(`#/pages/${address}`);
}

/** The broker's app, once the back office can push to it. */
async function signedIn() {
  const page = await app.visit({ as: 'broker' });
  await expect.poll(() => broker().cid, { timeout: 20_000 }).toBeTruthy();
  return page;
}

it('notifies every type of message and opens its page by a tap', async () => {
  const page = await signedIn();
  const types = pages.flatMap(([codes, sessionType, address]) => codesOf(codes).map((msgType) => ({ msgType, sessionType, address })));
  // Object.keys lists integer keys in ascending order, so the table has to stay ascending as well.
  // A code that is in only one of the table and the catalogue fails here, before anything is sent.
  expect(types.map(({ msgType }) => String(msgType))).toEqual(Object.keys(msgTypeMap));

  // The code is worked into both the content and the bizId, so 1701 gives 消息1701 and 71701, and
  // each notification can be traced to its type.
  for (const { msgType } of types) sendMessage(broker(), { msgType, content: `消息${msgType}`, bizId: 70_000 + msgType });
  // All notifications must have arrived before the list is read once for the loop below.
  await expect.poll(async () => (await askedOf(page, 'notification')).length, { timeout: 20_000 }).toBe(types.length);
  const notifications = await askedOf<{ content: string; payload: string }>(page, 'notification');

  for (const { msgType, sessionType, address } of types) {
    const { payload } = notifications.find(({ content }) => content === `消息${msgType}`)!;
    // Session type 0 marks the pages that need no session. The && then yields 0 without calling
    // sessionOf, and the address has no "#" to put it in.
    const sessionId = sessionType && sessionOf(broker(), sessionType).id;
    await leadsTo(page, 'pushTapped', { payload }, address.replace('#', String(sessionId)).replace('@', String(70_000 + msgType)));
  }
});

it('opens the page that an instruction names', async () => {
  const page = await signedIn();
  for (const [name, data, address] of instructions) {
    // The entry's data is spread beside the page name, so bizType, auditId or tel travel inside
    // data while bizId stays outside it.
    const payload = {
      eventType: 'INSTRUCTION',
      eventTimestamp: Date.now() / 1000,
      bizId: 9,
      data: { instructionType: 'PAGE', page: name, ...data },
    };
    await leadsTo(page, 'push', payload, address);
  }
});
