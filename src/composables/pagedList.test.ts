/*
 * Runs `usePagedList` against small services made of numbers, without a page or a component, and
 * checks which rows it shows and which pages it asks for. Short lists go through `listOf` with
 * pages written out by hand. `longList` brings a list to 30 pages and places the screen in the
 * middle, because a list of more than four pages reloads only around what is seen. The tests then
 * change the service and reload, scroll or go offline.
 */
import { expect, test, vi } from 'vitest';
import { watch } from 'vue';
import { usePagedList } from './pagedList';

vi.mock('@/app/toast', () => ({ $toast: vi.fn() }));

/**
 * Each number is its own id. `size` stays 2 even when `longList` hands out five rows a page, so
 * there only a page with fewer than two rows ends the list.
 */
const listOf = (load: (page: number) => number[] | Promise<number[]>) =>
  usePagedList(async ({ current }) => ({ ok: true, data: await load(current) }), {
    rows: ({ data }) => data,
    size: 2,
    idOf: (row) => row,
    manual: true,
  });

test('a row that moved between two pages shows once, and a short page is the last', async () => {
  const list = listOf((page) => [[1, 2], [2, 3], [4]][page - 1]!);
  await list.reload();
  await list.next();
  await list.next();
  expect(list.rows).toEqual([1, 2, 3, 4]);
  expect(list.flags).toMatchObject({ lasting: true, downing: false, loading: false });
});

test('a full page of repeats is not the end', async () => {
  const list = listOf((page) => [[1, 2], [1, 2], [3]][page - 1]!);
  await list.reload();
  await list.next();
  // The end is judged by the two rows that the service sent, not by how many of them were new.
  expect(list.flags.lasting).toBe(false);
  await list.next();
  expect(list.rows).toEqual([1, 2, 3]);
});

test('a list goes on from its cursor, also after a refusal, and starts afresh without one', async () => {
  const call = vi.fn(async (_: unknown, after: unknown = 0) => ({ ok: true, msg: '', total: 9, data: [Number(after) + 1] }));
  const list = usePagedList(call, { rows: ({ data }) => data, size: 1, cursor: (_, last) => last, manual: true });
  await list.reload();
  call.mockResolvedValueOnce({ ok: false, msg: '无权限', total: 0, data: [] });
  await list.next();
  expect(list.flags).toMatchObject({ failed: '无权限', lasting: false });
  // The refused page stored no cursor and left `current` at 1, so page 2 is asked for again after
  // row 1. The total stays 9, since only a first page sets `reply`.
  await list.next();
  expect(list).toMatchObject({ rows: [1, 2], reply: { total: 9 } });
  await list.pull();
  expect(list.rows).toEqual([1]);
});

test('a page that fails leaves the rows, and is asked for again', async () => {
  const asked: number[] = [];
  const list = listOf((page) => {
    asked.push(page);
    if (asked.length === 2) throw { msg: '网络繁忙' };
    return [page, page + 10];
  });
  await list.reload();
  await list.next();
  expect(list.flags).toMatchObject({ failed: '网络繁忙', downing: false });
  await list.next();
  expect(asked).toEqual([1, 2, 2]);
  expect(list.rows).toEqual([1, 11, 2, 12]);
  expect(list.flags.failed).toBe('');
});

test('no further page comes before the first, nor one of the old query after the first has failed', async () => {
  const asked: number[] = [];
  const list = listOf(async (page) => {
    asked.push(page);
    if (asked.length === 3) throw { msg: '系统繁忙' };
    return [page, page + 10];
  });
  await list.reload();
  await list.next();
  const restart = list.restart();
  // Does nothing while page 1 is on its way. Once that has failed, `next` reloads instead of going
  // on, hence the final 1 in `asked`.
  await list.next();
  await restart;
  expect(list).toMatchObject({ rows: [], flags: { failed: '系统繁忙' } });
  await list.next();
  expect(asked).toEqual([1, 2, 1, 1]);
});

test('a reload brings as many pages as there were, at once, and a pull only the first', async () => {
  const pages = [[1, 2], [3, 4], [5]];
  const list = listOf((page) => pages[page - 1]!);
  await list.reload();
  await list.next();
  await list.next();
  pages[0] = [1, 3];
  pages[1] = [4, 5];
  pages[2] = [];
  const shown: number[] = [];
  watch(
    () => list.rows.length,
    (count) => shown.push(count),
    { flush: 'sync' },
  );
  await list.reload();
  expect(list.rows).toEqual([1, 3, 4, 5]);
  expect(shown).toEqual([4]);
  pages[0] = [1, 4];
  pages[1] = [5, 6];
  const removal = list.remove((row) => row === 3);
  expect(list.rows).toEqual([1, 4, 5]);
  await removal;
  expect(list.rows).toEqual([1, 4, 5, 6]);
  await list.pull();
  expect(list.rows).toEqual([1, 4]);
});

test('a deletion skips no row, even if the reload after it fails', async () => {
  let pages = [[1, 2], [3, 4], [5]];
  const list = listOf(async (page) => pages[page - 1] ?? Promise.reject({ msg: '网络繁忙' }));
  await list.reload();
  pages = [];
  await list.remove((row) => row === 1);
  expect(list).toMatchObject({ rows: [2], flags: { failed: '网络繁忙' } });
  pages = [[2, 3], [4, 5], []];
  // The first `next` reloads from page 1. Going on with page 2, [4, 5], would skip row 3, which
  // has moved up into page 1.
  while (!list.flags.lasting) await list.next();
  expect(list.rows).toEqual([2, 3, 4, 5]);
});

test('a reload makes older replies void', async () => {
  const answers: ((rows: number[]) => void)[] = [];
  const list = listOf(() => new Promise((answer) => answers.push(answer)));
  const [old, fresh] = [list.reload(), list.restart()];
  answers[1]!([7]);
  await fresh;
  answers[0]!([1, 2]);
  await old;
  expect(list.rows).toEqual([7]);
});

/** A list of 200 pages, of which 30 have come; the screen shows the 16th and the 17th. */
async function longList(pageSize: number) {
  const service = Array.from({ length: 200 * pageSize }, (_, place) => place);
  let calls = 0;
  const phone = { isOffline: false };
  const list = listOf((page) => {
    calls++;
    if (phone.isOffline) throw { msg: '网络繁忙' };
    return service.slice((page - 1) * pageSize, page * pageSize);
  });
  await list.reload();
  while (list.current < 30) await list.next();
  const first = 15 * pageSize;
  const look = (from: number) => list.bind.onSeen(from / list.rows.length, (from + 2 * pageSize) / list.rows.length);
  look(first);
  calls = 0;
  return { list, service, first, look, phone, calls: () => calls };
}

/**
 * Negative, so that they never equal a row of the service, which counts from 0.
 */
const newRows = (count: number) => Array.from({ length: count }, (_, place) => -1 - place);

test.each<[string, (service: number[], row: number) => unknown, (row: number) => number]>([
  ['unchanged', () => {}, (row) => row],
  ['without the row that was opened', (service, row) => service.splice(service.indexOf(row), 1), (row) => row + 1],
  ['after its neighbours above were deleted', (service, row) => service.splice(row - 3, 3), (row) => row],
  ['after new rows came on top', (service) => service.unshift(-1, -2, -3), (row) => row],
  ['after several pages of new rows came on top', (service) => service.unshift(...newRows(9)), (row) => row],
  ['after more new rows came than there were above', (service, row) => service.unshift(...newRows(row + 4)), (row) => row],
])('a long list is asked for again in a few calls and keeps its place: %s', async (_, change, expected) => {
  for (const pageSize of [2, 5]) {
    const { list, service, first, look, phone, calls } = await longList(pageSize);
    change(service, first);
    await list.reload();
    // The limit is reached by 34 new rows on pages of 2. Pages 15 to 18 are read until rows 0 and
    // 1 turn up at the end of 8 found rows; the screen began at row 30, so `moveOn` goes floor((30
    // - 1 - 1) * 4 / 8) = 14 pages further. Pages 32 to 34 then reach row 33, which makes 7 calls.
    expect(calls()).toBeLessThanOrEqual(7);
    expect(list.rows[first]).toBe(expected(first));

    while (list.current < 40) await list.next();
    expect(new Set(list.rows).size).toBe(list.rows.length);
    expect(list.rows.slice(first)).toEqual(service.slice(service.indexOf(expected(first))).slice(0, list.rows.length - first));

    phone.isOffline = true;
    look(0);
    await vi.waitFor(() => expect(list.flags.failed).toBe('网络繁忙'));
    phone.isOffline = false;
    // After a failed reload, being at the top is not enough: only coming back to it starts
    // another, so the screen must first move away.
    look(first);
    look(0);
    await vi.waitFor(() => expect(list.rows.slice(0, 3)).toEqual(service.slice(0, 3)));
  }
});

test('a long list that now ends above the screen shows what is left of it', async () => {
  const { list, service } = await longList(5);
  service.length = 8;
  // Page 15 is now empty, so nothing can be joined and the list starts again from page 1. Pages of
  // 5, 3 and 0 rows follow, and the empty one ends it.
  await list.reload();
  expect(list).toMatchObject({ rows: service, flags: { lasting: true } });
});

test.each([0, 75])('a user who scrolls on from row %i while a long list is loaded again gets new rows and keeps the place', async (row) => {
  const { list, service, look } = await longList(5);
  look(row);
  service.splice(row + 1, 1);
  const reload = list.reload();
  // Scrolls while the first call is out. The rows needed are worked out again after each reply:
  // from row 75 the screen now ends at 135 of 150, so that many must come.
  look(row + 50);
  await reload;
  expect(list.rows.length).toBeGreaterThanOrEqual(row + 60);
  expect(list.rows).not.toContain(row + 1);
});

test.each([undefined, () => undefined])('a long list of rows without ids is asked for again in a few calls too', async (idOf) => {
  const service = Array.from({ length: 200 }, (_, place) => place);
  const call = vi.fn(async ({ current }: { current: number }) => ({ ok: true, data: service.slice((current - 1) * 2, current * 2) }));
  const list = usePagedList(call, { rows: ({ data }) => data, size: 2, idOf, manual: true });
  await list.reload();
  while (list.current < 30) await list.next();
  list.bind.onSeen(31 / 60, 34 / 60);
  call.mockClear();
  service.splice(31, 1);
  await list.reload();
  expect(call.mock.calls.length).toBeLessThanOrEqual(5);
  // Without ids the found rows are placed by counting: the 28 rows before page 15 stay, and pages
  // 15 to 17 make 34. The deleted row was at place 31, beyond those 28, so the list matches the
  // service.
  expect(list.rows).toEqual(service.slice(0, list.rows.length));
  expect(list.rows.length).toBeGreaterThanOrEqual(34);
});
