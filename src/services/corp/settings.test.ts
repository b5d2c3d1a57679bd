/*
 * Checks that useCorpSettings shows a change at once, writes it for each role, and returns to the
 * last accepted value when writes fail.
 */
import { expect, test, vi } from 'vitest';
import { corpConfigApi } from './api';
import { useCorpSettings } from './settings';

const reply = { ok: true, code: 1, msg: '', data: undefined };
// The spy takes effect because settings.ts calls this method through the object; it takes the
// entry writers out at import, so spying on those here would change nothing.
vi.spyOn(corpConfigApi, 'getRoleAuthAndConfig').mockResolvedValue({
  ...reply,
  corpAuth: [{ configName: '启用SOS', configValue: '否' }],
  roleAuth: [1, 2, 3].map((roleId) => ({ roleId, authValue: '查看后' })),
});

test('of several quick changes the last one that the service took stands', async () => {
  const { values, load, set } = useCorpSettings([], { right: 'follow' });
  await load.reload();
  const write = vi.spyOn(corpConfigApi, 'editRoleAuthByAuthId').mockResolvedValue(reply);
  const first = set('follow', '不需要');
  expect(values.follow).toBe('不需要');
  await first;
  expect(write.mock.calls).toEqual([1, 2, 3].map((roleId) => [roleId, 'follow', '不需要']));

  // Both changes fail. When 查看前 is refused, 查看后 is already shown and stays; its own failure then
  // restores 不需要, the last stored value.
  write.mockResolvedValueOnce({ ...reply, ok: false }).mockRejectedValue(new Error('offline'));
  await Promise.all([set('follow', '查看前'), set('follow', '查看后')]);
  expect(values.follow).toBe('不需要');
});
