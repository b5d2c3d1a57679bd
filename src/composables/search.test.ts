/*
 * Answers each search by hand, so that replies can come in another order than the searches, and
 * checks that only the newest one counts. `type` must come before `answer` for the same text,
 * since it runs out the delay after which the call is made and its entry in `answers` exists.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useSearch } from './search';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

interface Reply {
  ok: boolean;
  msg?: string;
  data?: string[];
}

function searchPage() {
  const answers = new Map<string, (reply: Reply) => void>();
  const search = useSearch((text) => new Promise<Reply>((answer) => answers.set(text, answer)), { rows: ({ data }) => data });
  async function type(text: string) {
    search.text.value = text;
    await vi.runAllTimersAsync();
  }
  async function answer(text: string, reply: Reply) {
    answers.get(text)!(reply);
    await vi.runAllTimersAsync();
  }
  return { ...search, type, answer };
}

test.each([
  ['张三', ['张三']],
  ['', []],
])('a late reply to an older text does not replace what %j found', async (text, found) => {
  const { type, answer, results } = searchPage();
  await type('张');
  await type(text);
  // An empty text starts no call, so there is nothing to answer; it only makes the reply to 张
  // void.
  if (text) await answer(text, { ok: true, data: found });
  await answer('张', { ok: true, data: ['张三', '张四'] });
  expect(results.value).toEqual(found);
});

test('a refusal is a failure with words, a reply without data is nothing found', async () => {
  const { type, answer, results, failed, searching } = searchPage();
  await type('张');
  await answer('张', { ok: false, msg: '无权限' });
  expect([failed.value, searching.value]).toEqual(['无权限', false]);
  await type('李');
  // `rows` gives undefined here, which becomes an empty list.
  await answer('李', { ok: true });
  expect([failed.value, results.value]).toEqual(['', []]);
});
