// @vitest-environment node
import { afterEach, expect, it } from 'vitest';
import chatPlays from '../../desk/chat';
import { daysAgo } from '../../frame/dates';
import { play } from '../../frame/plays';
import { resetWorld } from '../../frame/table';
import { startBackOffice } from '../../testing';
import { staff } from '../../world/staff/staff';

// Accounts, pauses and freezes are shared data, so every test starts from a fresh world.
afterEach(resetWorld);

/**
 * Signs in as a manager and also returns client, with which a test can open further phones beside
 * the manager's.
 */
async function asManager() {
  const { client } = await startBackOffice();
  const { call, signIn } = client();
  await signIn('13800000002');
  return { call, client };
}

/**
 * Department 4 is the manager's own store, so this person may be added. The tests spread changes
 * over these fields to make requests that may not succeed.
 */
const newcomer = { userName: '新同事', tel: '13912340000', roleId: 3, deptId: 4, hireDate: '2026-01-05' };

it('lets a new colleague in, and shuts a frozen one out', async () => {
  const { call, client } = await asManager();
  const { userId } = await call('/user/edit-user.json', newcomer);
  // This phone signs in before the freeze, so that the test can cover both a session already open
  // and a new sign-in.
  const phone = client();
  expect((await phone.signIn(newcomer.tel)).ok).toBe(true);

  await call('/user/change-work-status.json', { userId, freeze: 1 });
  // Freezing must also reach the open session, which is answered with status 316 instead of being
  // left to run on.
  expect((await phone.post('/message/has-unread.json')).statusCode).toBe(316);
  await expect(client().signIn(newcomer.tel)).rejects.toThrow();
});

it('frees an account from its phone', async () => {
  const { call, client } = await asManager();
  const { userId, tel } = staff.first(({ deviceNo }) => !!deviceNo)!;
  // The account is tied to another device, so a new phone is turned away until the manager clears
  // it.
  await expect(client().signIn(tel)).rejects.toThrow();
  await call('/appDevice/clear-app-device.json', { userId });
  expect((await client().signIn(tel)).ok).toBe(true);
});

it('keeps a manager to their own store', async () => {
  const { call } = await asManager();
  // Someone with the newcomer's role but in another store, so that only the department puts them
  // out of reach.
  const { userId, deptId } = staff.first((person) => person.roleId === 3 && person.deptId !== 4)!;
  // Three ways past the limit: resetting an outsider's password, adding a person to the outsider's
  // department, and giving role 1 in department 1.
  const attempts = [
    call('/user/reset-password.json', { userId }),
    call('/user/edit-user.json', { ...newcomer, deptId }),
    call('/user/edit-user.json', { ...newcomer, roleId: 1, deptId: 1 }),
  ];
  expect((await Promise.all(attempts)).map(({ ok }) => ok)).toEqual([false, false, false]);
});

it('gives a paused broker no leads until the pause is ended', async () => {
  const { call } = await asManager();
  const { userId } = await call('/user/edit-user.json', newcomer);
  const lead = () => play(chatPlays.storeGetsLead, { deptId: 4 });
  // A lead goes to the broker with the fewest leads, so others may come before the newcomer.
  while (!(await lead()).includes(newcomer.userName));

  // Runs from yesterday to tomorrow, so the pause is in force now. Sixteen characters cut the time
  // to the minute, the only form the endpoint takes.
  await call('/portal/freeze-assign.json', { userId, beginTime: daysAgo(1).slice(0, 16), endTime: daysAgo(-1).slice(0, 16) });
  // Ten leads go out during the pause, so the newcomer falls behind the others and is next in line
  // as soon as it ends.
  for (let count = 0; count < 10; count++) expect(await lead()).not.toContain(newcomer.userName);
  await call('/portal/unfreeze-assign.json', { userId });
  expect(await lead()).toContain(newcomer.userName);
});
