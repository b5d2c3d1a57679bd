import { expect, it, vi } from 'vitest';
import { busy, busyText, confirm, overlays } from './overlay';
import { back, open, relaunch } from './stack';

it('shows no indicator any more for a page that has closed', () => {
  relaunch('/pages/workbench/index');
  const idle = busy('加载中');
  open('/pages/updatePwd/index');
  // This call may never end, because the session has ended.
  busy('保存中');
  expect(busyText.value).toBe('保存中');
  back();
  expect(busyText.value).toBe('加载中');
  idle();
  expect(busyText.value).toBeUndefined();
});

it('closes a question with a no once its page is covered or gone', async () => {
  relaunch('/pages/workbench/index');
  const ask = () => confirm({ content: '确定要删除吗？' });
  for (const leave of [() => open('/pages/updatePwd/index'), () => back()]) {
    const answer = ask();
    // On a busy machine the dialog takes its time to load.
    await vi.waitFor(() => expect(overlays).toHaveLength(1), 10_000);
    leave();
    expect(await answer).toBe(false);
  }

  // The dialog is still being fetched.
  const late = ask();
  open('/pages/updatePwd/index');
  expect(await late).toBe(false);
  expect(overlays).toHaveLength(0);
});
