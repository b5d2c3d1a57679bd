// @vitest-environment node
import { beforeEach, expect, test } from 'vitest';
import { resetWorld } from '../../frame/table';
import { signedIn } from '../../testing';
import { approvals } from '../../world/audit/approvals';
import { houseLogs } from '../../world/house/logs';
import { houses, type House } from '../../world/house/houses';

// The tests write to shared tables, so each one starts from a reset world.
beforeEach(resetWorld);

const manager = () => signedIn('13800000002');

/**
 * Takes the first valid, unsealed 公盘 listing of company 1 that also passes the given test, then
 * overwrites the given fields. The predicate sees the listing as it was before that update.
 */
const someHouse = (fields: Partial<House>, test: (house: House) => boolean = () => true) => {
  const house = houses.first(
    (other) => other.corpId === 1 && other.openType === '公盘' && other.status === '有效' && !other.seal && test(other),
  )!;
  return houses.update(house.houseId, fields)!;
};

const key = { keyStatus: '有', lookType: '有钥匙', keyDept: 4, keyDate: '2026-03-01' };

test('a key number belongs to one listing until the key is returned', async () => {
  const call = await manager();
  const holder = someHouse({ keyStatus: '有', lookType: '有钥匙', keyNo: 'A-1' });
  // The holder still fits the search after its update, so without this exclusion both names would
  // mean the same listing.
  const { houseId } = someHouse({ keyStatus: '无', keyNo: '' }, (house) => house !== holder);

  const refused = await call('/house/updateKeyStatus', { ...key, houseId, keyNo: 'A-1' });
  // The refusal names the listing that holds the number, and the next line makes sure that nothing
  // was stored for the refused one.
  expect(refused).toMatchObject({ ok: false, code: 96, list: [{ houseId: holder.houseId }] });
  expect(houses.get(houseId)!.keyStatus).toBe('无');

  // Returning the key frees A-1, which is why the very request refused above now succeeds.
  expect(await call('/house/updateKeyStatus', { houseId: holder.houseId, keyStatus: '无' })).toMatchObject({ ok: true });
  expect(await call('/house/updateKeyStatus', { ...key, houseId, keyNo: 'A-1' })).toMatchObject({ ok: true });
  // The request sent only the department's id, 4; the listing ends up with its name as well.
  expect(houses.get(houseId)).toMatchObject({ keyStatus: '有', keyNo: 'A-1', keyDeptName: '武林店', keyUserId: 2 });
});

test('a change under approval is filed for the reviewer, leaves the listing alone and blocks the next one', async () => {
  const call = await manager();
  const { houseId } = someHouse({}, ({ bizType }) => bizType === 'sell');
  const seal = { houseId, seal: true, dutyUserId: 3, reason: '已交定金', unsealTime: '2099-01-01 00:00:00', imgs: '' };

  expect(await call('/houseSealLog/turn-house-to-seal.json', seal)).toMatchObject({ ok: true });
  // The call answers ok although the listing is unchanged, because the change waits in approvals
  // as its newest entry.
  expect(houses.get(houseId)!.seal).toBe(false);
  const filed = approvals.all().at(-1)!;
  expect(filed).toMatchObject({
    bizType: '69',
    auditData: { house: { houseId }, turnSeal: { dutyUserName: '陆一鸣', reason: '已交定金' } },
  });

  // The advance check and the change itself must agree: both answer 92 while an approval for this
  // listing is open.
  expect(await call('/audit/check-add-audit.json', { bizType: 69, bizIds: houseId })).toMatchObject({ ok: false, code: 92 });
  expect(await call('/houseSealLog/turn-house-to-seal.json', seal)).toMatchObject({ ok: false, code: 92 });

  // Runs the stored step directly to show that the filed entry carries the complete change,
  // without going through a reviewer's call.
  filed.apply!();
  expect(houses.get(houseId)).toMatchObject({ seal: true, dutyUserId: 3 });
});

test('a follow-up owed for a lock password is asked for until it is written', async () => {
  const call = await manager();
  const { houseId } = someHouse({ keyStatus: '有', lookType: '有门锁密码', keyPassword: '1234#' });
  // Gives the id of the listing that still needs a follow-up, or undefined when none is owed.
  const owed = async () => (await call('/followTask/getHouseFirstUnhandledFollowUp.json')).houseId;

  expect(await call('/house/get-key-password.json', { houseId })).toMatchObject({ ok: true, data: '1234#' });
  expect(await owed()).toBe(houseId);
  // A refused text must leave the debt in place, hence the repeated question after it. Only the
  // accepted one clears it.
  expect(await call('/house/writeFollowUp', { houseId, content: '看过OK', deleteTag: true })).toMatchObject({ ok: false });
  expect(await owed()).toBe(houseId);
  expect(await call('/house/writeFollowUp', { houseId, content: '已进屋查看房况', deleteTag: true })).toMatchObject({ ok: true });
  expect(await owed()).toBeUndefined();
  expect(houseLogs.find((log) => log.houseId === houseId).at(-1)).toMatchObject({ logType: '跟进', userName: '顾念慈' });
});
