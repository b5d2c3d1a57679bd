import { expect, it } from 'vitest';
import { busy, busyText } from './overlay';
import { back, open, relaunch } from './stack';

it('shows no indicator any more for a page that has closed', () => {
  relaunch('/pages/workbench/index');
  const idle = busy('加载中');
  open('/pages/updatePwd/index');
  // Its call may never end: the session did.
  busy('保存中');
  expect(busyText.value).toBe('保存中');
  back();
  expect(busyText.value).toBe('加载中');
  idle();
  expect(busyText.value).toBeUndefined();
});
