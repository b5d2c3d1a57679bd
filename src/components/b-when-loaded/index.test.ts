/*
 * Follows a real `useLoad` inside `WhenLoaded` through a failure, a retry and a failing reload.
 * Until the first success the frame itself tells the failure and offers a button; after that the
 * content stays and a toast tells it.
 */
import { flushPromises, mount } from '@vue/test-utils';
import { expect, test, vi } from 'vitest';
import { toast } from '@/app/toast';
import { useLoad } from '@/composables/load';
import WhenLoaded from './index.vue';

type Call = () => Promise<{ ok: boolean; msg?: string; data?: { name: string } }>;

test.each<[string, Call, string]>([
  ['a refusal', async () => ({ ok: false, msg: '无权限' }), '无权限'],
  ['no answer', () => Promise.reject(new Error('offline')), '加载失败'],
  ['a reply that the page cannot read', async () => ({ ok: true }), '加载失败'],
])('after %s the content waits for a load that succeeds, and then stays', async (_, failing, words) => {
  // The toast is shared between the cases, so the one before would leave its own.
  toast.value = undefined;
  const call = vi.fn<Call>(failing);
  // A reply without data makes this throw, which is the third case.
  const load = useLoad(call, { then: ({ data }) => data!.name });
  const frame = mount(WhenLoaded, { props: { load }, slots: { default: '内容' }, global: { stubs: { FImage: true } } });
  expect(frame.text()).not.toContain('内容');
  await flushPromises();
  expect(frame.text()).not.toContain('内容');
  expect(frame.text()).toContain(words);
  expect(toast.value).toBeUndefined();

  // This answer serves one call only; the reload below fails again.
  call.mockResolvedValueOnce({ ok: true, data: { name: '张三' } });
  await frame.get('button').trigger('click');
  await flushPromises();
  expect(frame.text()).toBe('内容');

  await load.reload();
  expect(frame.text()).toBe('内容');
  expect(toast.value).toMatchObject({ title: words });
});
