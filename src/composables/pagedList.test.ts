import { expect, test, vi } from 'vitest';
import { usePagedList } from './pagedList';

vi.mock('@/app/toast', () => ({ $toast: vi.fn() }));

const listOf = (load: (page: number) => number[] | Promise<number[]>) =>
  usePagedList<number>({ load: async (page) => load(page), size: 2, idOf: (row) => row });

test('a row that moved between two pages shows once, and a short page is the last', async () => {
  const list = listOf((page) => [[1, 2], [2, 3], [4]][page - 1]!);
  await list.reload();
  await list.next();
  await list.next();
  expect(list.rows).toEqual([1, 2, 3, 4]);
  expect(list.flags).toMatchObject({ lasting: true, downing: false, loading: false });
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
