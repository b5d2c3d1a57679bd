/*
 * Checks that a portal link becomes a jump link when it has a mini program page, and otherwise
 * comes back unchanged. The scheme request is a spy, so each case decides what the service
 * answers.
 */
import { createPinia, setActivePinia } from 'pinia';
import { beforeEach, expect, test, vi } from 'vitest';
import { useGlobal } from '@/modules/global';
import { shareApi } from '@/services/share/api';
import { h5toXcx } from './h5toXcx';

const scheme = vi.spyOn(shareApi, 'getUrlScheme');
/**
 * The cid must come out as corpId, and "#top" must not reach the query.
 */
const listing = 'https://portal.example/houseDetail?cid=1&houseId=7#top';

// A fresh store drops the auth that a case has set. The reset clears earlier calls and answers
// before the default answer is set.
beforeEach(() => {
  setActivePinia(createPinia());
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  scheme.mockReset().mockResolvedValue({ ok: true, code: 1, msg: '', data: 'weixin://dl/?t=a&b' });
});

test.each([
  [listing, '/pages/houseDetail/houseDetail', 'corpId=1&houseId=7'],
  ['portal.example/', '/pages/index/index', ''],
])('%s opens the mini program', async (url, path, query) => {
  // Matches only the end, because the root of the link can be configured.
  expect(await h5toXcx(url)).toMatch(/\/wxascheme\/jump_wxa\?url=weixin%3A%2F%2Fdl%2F%3Ft%3Da%26b$/);
  expect(scheme).toHaveBeenCalledWith({ path, query });
});

test.each<[string, string, (() => unknown)?]>([
  ['it has no path', 'https://portal.example'],
  ['its path is unknown', 'https://portal.example/houseDetail/'],
  ['it is no address', 'https://portal example/houseDetail'],
  ['the company has web pages only', listing, () => (useGlobal().auth = { isOnlyPortalOpen: true })],
  ['the service makes no scheme', listing, () => scheme.mockResolvedValue({ ok: true, code: 1, msg: '' })],
  ['the service is silent', listing, () => scheme.mockRejectedValue(new Error('timeout'))],
])('a link stays as it is when %s', async (_, url, arrange) => {
  // Runs after beforeEach, so it overrides the default answer or auth.
  arrange?.();
  expect(await h5toXcx(url)).toBe(url);
});
