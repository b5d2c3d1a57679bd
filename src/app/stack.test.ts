/*
 * Checks the route table against the two configurations made for it, and the rules of the page
 * stack: queries, messages, the order of closing, delayed leaving, tabs and pickers. The tests
 * work on the real shared stack without drawing anything, since no page loader is set. Each one
 * therefore starts from a relaunch and reads the result from `stack`, the page entries or the
 * hooks that ran.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { createApp } from 'vue';
import { appConfig, pageConfig } from './appConfig';
import { pageKey, pick, usePage } from './page';
import { routes, tabPages } from './pages';
import { back, closePage, open, outside, relaunch, replace, stack, switchTab, topRoute, visiblePages } from './stack';

const list = '/pages/houseBatch/index';
const detail = '/pages/houseDetails/index';
const picker = '/pages/houseDetails/searchAgent/index';

// A relaunch closes all pages and forgets the kept tabs, so `stack[0]` is a fresh workbench in
// each test.
beforeEach(() => void relaunch(tabPages[2]!));

describe('page table', () => {
  it('names the same pages with the same settings in its three forms', () => {
    expect(new Set(routes.map(({ path }) => path)).size).toBe(routes.length);
    // Comparing arrays also compares the order; the configuration writes its paths without the
    // leading slash.
    expect(pageConfig.pages.map(({ path }) => `/${path}`)).toEqual(routes.map(({ path }) => path));
    expect(appConfig.pages[0]).toBe(appConfig.entryPagePath);
    const dialog = routes.find(({ path }) => path === '/pages/dialog/index')!;
    const { phone, ...common } = pageConfig.pages.find(({ path }) => path === 'pages/dialog/index')!.style as { phone: object };
    expect({ ...common, ...phone }).toEqual(dialog.window);
    // The other settings of this page must stand under `phone`; only these two belong to the
    // common part.
    expect(Object.keys(common)).toEqual(['disableScroll', 'popGesture']);
  });
});

describe('page stack', () => {
  it('hands queries over as text and leaves empty values out', () => {
    const page = open(outside(`${detail}?houseId=7`), { bizType: 'sell', section: '3&4#', num: 0, userId: null, str: '' })!;
    // Only null, undefined and empty text are dropped, so the number 0 survives as '0'.
    expect(page.query).toEqual({ houseId: '7', bizType: 'sell', section: '3&4#', num: '0' });
    expect(page.address).toBe('#/pages/houseDetails/index?houseId=7&bizType=sell&section=3%264%23&num=0');
  });

  it('refuses an unknown route and stays where it is', () => {
    // `resolve` finds no route and shows a toast, and `open` returns before it touches the stack.
    expect(open(outside('/pages/nowhere/index'))).toBeUndefined();
    expect(topRoute()).toBe('pages/workbench/index');
  });

  it('answers the opener even after the page has closed, and nobody after a replacement', () => {
    const update = vi.fn();
    const page = open(detail, {}, { on: { update } })!;
    back();
    // Closing leaves the handlers on the entry, so a late answer still arrives. The page put in by
    // `replace` below gets no handlers of its own, so its 2 reaches nobody and the count stays at
    // 1.
    page.answer('update', 1);
    expect(update).toHaveBeenCalledExactlyOnceWith(1);
    open(detail, {}, { on: { update } });
    replace(list)!.answer('update', 2);
    expect(update).toHaveBeenCalledTimes(1);
  });

  it('keeps a message until the page listens', async () => {
    const page = open(picker, {}, { send: { initData: { likeUser: [] } } })!;
    const listener = vi.fn();
    page.listen('initData', listener);
    expect(listener).not.toHaveBeenCalled();
    // `listen` delivers a waiting message in a microtask. That one was queued first, so it has run
    // when this `await` continues.
    await Promise.resolve();
    expect(listener).toHaveBeenCalledExactlyOnceWith({ likeUser: [] });
  });

  it('unloads the upper page before the lower one shows', () => {
    const steps: string[] = [];
    stack[0]!.hook('show', () => steps.push('show'));
    open(detail)!.hook('unload', () => steps.push('unload detail'));
    open(picker)!.hook('unload', () => steps.push('unload picker'));
    // With three pages, `back(2)` cuts from position 1 and closes from the top down. Only then
    // does the workbench run its `show` hook.
    back(2);
    expect(steps).toEqual(['unload picker', 'unload detail', 'show']);
  });

  it('closes one page and leaves those opened on top of it', () => {
    const page = open(detail)!;
    open(picker);
    closePage(page);
    expect(topRoute()).toBe('pages/houseDetails/searchAgent/index');
    expect(stack).toHaveLength(2);
  });

  // Each row gives the title, the way of leaving, what happens during the delay, and the routes
  // that must remain above the workbench.
  it.each([
    ['giving way on top is replaced', 'giveWay', () => {}, [list]],
    ['giving way that was covered meanwhile only closes', 'giveWay', () => open(picker), [picker]],
    ['giving way that was left meanwhile does nothing', 'giveWay', () => replace(picker), [picker]],
    ['going back later closes', 'back', () => {}, []],
    ['going back later leaves the page above it open', 'back', () => open(picker), [picker]],
    ['going back later that was left meanwhile does nothing', 'back', () => replace(picker), [picker]],
  ] as const)('a page %s', (_, way, meanwhile, left) => {
    // Must come before the page is told to leave, or its `setTimeout` would be a real one.
    vi.useFakeTimers();
    // `usePage` calls `inject`, which works outside a component only within an app's context.
    const page = createApp({}).provide(pageKey, open(detail)!).runWithContext(usePage);
    if (way === 'back') page.back(1500);
    else page.giveWay(() => replace(list), 1500);
    meanwhile();
    vi.advanceTimersByTime(1500);
    // Restored before the assertion, so that a failure cannot leave fake timers to the next test.
    vi.useRealTimers();
    expect(stack.slice(1).map(({ route }) => route.path)).toEqual(left);
  });

  it('keeps tab pages alive and closes what lies on them', () => {
    const [workbench] = stack;
    const page = open(detail)!;
    switchTab(tabPages[0]!);
    expect(page.closed).toBe(true);
    switchTab(tabPages[2]!);
    // Each entry has its own `id`, so a newly made workbench would not be equal to the first one.
    expect(stack).toEqual([workbench]);
  });

  it('shows the page beneath a transparent one', () => {
    open(detail);
    open('/pages/dialog/index');
    // The lowest visible page is the last one that isn't transparent, here the detail at position
    // 1, so the workbench is left out.
    expect([...visiblePages.value].map(({ route }) => route.path)).toEqual([detail, '/pages/dialog/index']);
  });

  it('resolves a picker with its answer, or with nothing when the user left it', async () => {
    const chosen = pick(picker, {}, 'getAgent');
    stack.at(-1)!.answer('getAgent', 5);
    // Closing resolves the picker with undefined as well, but a promise keeps its first result,
    // the 5. In the second half no answer comes first, so the undefined counts.
    back();
    expect(await chosen).toBe(5);
    const left = pick(picker, {}, 'getAgent');
    back();
    expect(await left).toBeUndefined();
  });
});
