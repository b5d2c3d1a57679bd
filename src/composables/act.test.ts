/*
 * Checks how `act` guards a save: against second taps, failures, a user who leaves, held files and
 * an editor that has not loaded. Each case mounts a component on a page opened over the workbench,
 * runs `act` with a mocked save, and then looks at the calls, the toast or the page below.
 */
import { flushPromises, mount } from '@vue/test-utils';
import { beforeEach, expect, test, vi } from 'vitest';
import { pageKey } from '@/app/page';
import { back, open, relaunch, topPage } from '@/app/stack';
import { toast } from '@/app/toast';
import { useAct } from './act';
import { useLoad } from './load';
import { holdSaves } from './uploads';

beforeEach(() => void relaunch('/pages/workbench/index'));

/** Runs `setup` on a page of its own, on top. */
function onPage<Made>(setup: () => Made) {
  const page = open('/pages/updatePwd/index');
  let made!: Made;
  const component = {
    setup() {
      // Composables need a running component setup to inject the page, so the result is carried
      // out through `made`, which is filled once `mount` returns.
      made = setup();
      return () => null;
    },
  };
  mount(component, { global: { provide: { [pageKey]: page } } });
  return made;
}

const saving = () => vi.fn(async () => ({ ok: true, msg: '' }));
const failed = '保存失败';

test('a second tap saves nothing: not during the pre-check, the call or the leaving', async () => {
  const { act } = onPage(useAct);
  const [call, unless] = [saving(), vi.fn(async () => undefined)];
  const save = () => act(call, { unless, failed, back: true });
  // The first tap sets `acting` before its first await, so the second returns at once.
  await Promise.all([save(), save()]);
  // After a success with `back: true`, `acting` stays true, so a later tap is ignored too.
  await save();
  expect(unless).toHaveBeenCalledTimes(1);
  expect(call).toHaveBeenCalledTimes(1);
});

test('a save that was stopped, refused or not answered can be tried again', async () => {
  const { act } = onPage(useAct);
  // The save stopped by `unless` uses up none of these answers; the refusal, the rejection and the
  // default success go to the three calls after it.
  const call = saving().mockResolvedValueOnce({ ok: false, msg: '价格有误' }).mockRejectedValueOnce(new Error('offline'));
  await act(call, { unless: async () => '已有待审批', failed });
  expect(call).not.toHaveBeenCalled();
  for (const words of ['价格有误', failed]) {
    // `back: true` must not lock the button here, since `leaving` is set only after a success.
    expect(await act(call, { failed, back: true })).toBeUndefined();
    expect(toast.value?.title).toBe(words);
  }
  expect(await act(call, { failed })).toMatchObject({ ok: true });
});

test('if the user goes back during a save, the page there shows again once it has ended', async () => {
  const shows = vi.fn();
  // The workbench is still on top, so the hook lands on the page that the user returns to.
  topPage()!.hook('show', shows);
  const { act } = onPage(useAct);
  const saved = saving().mockImplementationOnce(async () => {
    back();
    // This show comes from `back()` itself, before the reply; the second comes from `act`
    // afterwards.
    expect(shows).toHaveBeenCalledTimes(1);
    return { ok: true, msg: '' };
  });
  await act(saved, { failed, back: true });
  expect(shows).toHaveBeenCalledTimes(2);
});

test('a page that was left or covered during the pre-check saves nothing', async () => {
  const call = saving();
  await onPage(useAct).act(call, { unless: async () => back(), failed });
  // The check returns nothing, so what stops this save is that its page is no longer current.
  await onPage(useAct).act(call, { unless: async () => void open('/pages/setting/index'), failed });
  expect(call).not.toHaveBeenCalled();
});

test.each([
  ['video', '等待视频上传完毕'],
  ['failed', '有图片上传失败，请重试或删除'],
] as const)('a save waits for each file (%s) of its own page, before the entries are checked', async (kind, words) => {
  let isHeld = true;
  const { act } = onPage(() => {
    holdSaves(kind, () => isHeld);
    return useAct();
  });
  const call = saving();
  // `check` would fail as well, but the words about the files must come first.
  await act(call, { uploading: '等待视频上传完毕', check: () => '请上传视频', failed });
  expect(toast.value?.title).toBe(words);
  await act(call, { failed });
  expect(call).not.toHaveBeenCalled();
  // The three calls that go through: one that needs no files, one from another page, and one after
  // the release.
  await act(call, { withoutFiles: true, failed });
  await onPage(useAct).act(call, { failed });
  isHeld = false;
  await act(call, { failed });
  expect(call).toHaveBeenCalledTimes(3);
});

test('an editor whose load has failed loads again in place of saving', async () => {
  const needs = useLoad(saving().mockResolvedValueOnce({ ok: false, msg: '无权限' }));
  const { act } = onPage(useAct);
  const call = saving();
  await flushPromises();
  expect(toast.value?.title).toBe('无权限');
  // `loaded` is false and no load runs, so `act` starts `reload` and returns.
  await act(call, { needs, failed });
  expect(call).not.toHaveBeenCalled();
  await flushPromises();
  await act(call, { needs, failed });
  expect(call).toHaveBeenCalledTimes(1);
});
