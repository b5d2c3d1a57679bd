/*
 * Mounts a component that holds a paged list and a detail, both showing listings, and counts how
 * often each is loaded when its page shows again. Each case starts with the first loads done, lets
 * something happen, then shows the page twice. The expected counts include the first load, so 1
 * means that nothing was loaded again.
 */
import { mount } from '@vue/test-utils';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { defineComponent } from 'vue';
import { pageKey } from '@/app/page';
import { findRoute } from '@/app/pages';
import { PageEntry } from '@/app/stack';
import { changing } from '@/utils/changes';
import { useLoad } from './load';
import { usePagedList } from './pagedList';

const minute = 60_000;
const save = changing('house', async (isRefused?: boolean) => {
  if (isRefused) throw new Error('No answer');
});
const saveOther = changing('cust', async () => {});

/** A page with a list and a detail of listings, and how often each has loaded. */
function openPage() {
  const entry = new PageEntry(findRoute('/pages/houseList/index')!, {});
  const list = vi.fn(async () => ({ ok: true, rows: [{ id: 7 }] }));
  const detail = vi.fn(async () => ({ ok: true }));
  const component = defineComponent({
    setup() {
      usePagedList(list, { rows: ({ rows }) => rows, shows: 'house' });
      useLoad(detail, { shows: 'house' });
      return () => undefined;
    },
  });
  mount(component, { global: { provide: { [pageKey as symbol]: entry } } });
  return { entry, list, detail };
}

// Ten minutes before local midnight: six minutes later, at 23:56, only the detail is past its five
// minutes, while twenty minutes later, at 00:10, the list is from another day too.
beforeEach(() => vi.useFakeTimers({ now: new Date('2026-12-31T23:50:00') }));
afterEach(() => vi.useRealTimers());

test.each<[string, () => unknown, { list: number; detail: number }]>([
  ['nothing has changed', () => {}, { list: 1, detail: 1 }],
  ['a record of another kind has changed', saveOther, { list: 1, detail: 1 }],
  ['a listing has changed', () => save(), { list: 2, detail: 2 }],
  ['nobody knows whether a listing has changed', () => save(true).catch(() => {}), { list: 2, detail: 2 }],
  ['six minutes have gone', () => vi.advanceTimersByTimeAsync(6 * minute), { list: 1, detail: 2 }],
  ['it is another day', () => vi.advanceTimersByTimeAsync(20 * minute), { list: 2, detail: 2 }],
])('a page that shows again when %s', async (_, happens, loads) => {
  const { entry, list, detail } = openPage();
  await vi.advanceTimersByTimeAsync(0);
  await happens();
  entry.run('show');
  await vi.advanceTimersByTimeAsync(0);
  // The reload has noted a new time and count of changes, so this second show may add no call.
  entry.run('show');
  expect({ list: list.mock.calls.length, detail: detail.mock.calls.length }).toEqual(loads);
});
