/*
 * Checks which addresses count as articles and how a summary is made from HTML.
 */
import { expect, test } from 'vitest';
import { isArticleAddress, summaryOf } from './articles';

// Text before an "@" is user information, so the real host follows it.
test.each([
  ['https://mp.weixin.qq.com/s/abc', true],
  ['http://mp.weixin.qq.com', true],
  ['https://mp.weixin.qq.com:443?x=1', true],
  ['https://mp.weixin.qq.com.evil.example/s', false],
  ['https://mp.weixin.qq.com@evil.example/s', false],
  ['https://mp.weixin.qq.com:1@evil.example/s', false],
  [' https://mp.weixin.qq.com/s', false],
])('%s may be reprinted: %s', (address, allowed) => expect(isArticleAddress(address)).toBe(allowed));

test('a missing summary is made of the first words', () => {
  // Blanks go first, even inside the tag, yet `<pclass="a">` is still removed.
  expect(summaryOf({ content: '<p class="a">新&nbsp;房\n 推荐</p>' })).toBe('新房推荐');
  expect(summaryOf({ content: '字'.repeat(70) })).toHaveLength(60);
});
