import { computed, shallowReactive, shallowRef, type Component, type ShallowRef } from 'vue';
import type { HandlersOf, MessagesOf } from './pageEvents';
import { entryPage, findRoute, type Route, type RoutePath } from './pages';
import type { QueryKey } from './queryKeys';
import { $toast } from './toast';

export type Query = Record<string, string>;
export type QueryInput = Partial<Record<QueryKey, string | number | boolean | null>>;
/** The stack passes events on without knowing their types. `PageEvents` gives the types to the sender and the receiver. */
export type Handlers = Record<string, (data: never) => void>;
export type Messages = Record<string, unknown>;

declare const fromOutside: unique symbol;
export type OutsideAddress = string & { [fromOutside]: true };
export type Address = RoutePath | OutsideAddress;

/**
 * Marks an address that the compiler cannot check: from a push message, the storage, the service or the address bar. It may have a
 * query. If there is no such page, opening it shows a toast.
 */
export const outside = (address: string) => address as OutsideAddress;

export interface OpenOptions<To extends Address> {
  /** What the opener does with the page's answers. */
  on?: [To] extends [OutsideAddress] ? Handlers : HandlersOf<To>;
  /** What the page gets once it listens. */
  send?: [To] extends [OutsideAddress] ? Messages : MessagesOf<To>;
}

type Hook = 'show' | 'hide' | 'unload' | 'bottom' | 'scroll' | 'backKey';
/** Each hook has its own arguments, typed in `usePage`. */
type HookFunction = (...args: never[]) => unknown;

interface PageLoader {
  loadedPage(path: string): Component | undefined;
  loadPage(path: string): Promise<Component>;
}

/** Until the start sets the real loader, and in unit tests, pages are on the stack but not drawn. */
let loader: PageLoader = { loadedPage: () => undefined, loadPage: async () => ({}) };

/** Every page imports the stack. If the stack imported the pages, each edit would reload the whole app. */
export const setPageLoader = (given: PageLoader) => void (loader = given);

export class PageEntry {
  private static count = 0;

  readonly id = ++PageEntry.count;
  readonly component: ShallowRef<Component | undefined>;
  readonly failed = shallowRef(false);
  readonly exposed: Record<string, unknown> = {};
  closed = false;
  /** It has answered and closes by itself in a moment. */
  leaving = false;
  mounted = false;
  private readonly hooks = new Map<Hook, Set<HookFunction>>();
  private readonly listeners = new Map<string, (data: never) => void>();

  constructor(
    readonly route: Route,
    readonly query: Query,
    private readonly answers: Handlers = {},
    private readonly waiting: Messages = {},
  ) {
    this.component = shallowRef(loader.loadedPage(route.path));
    if (!this.component.value) void this.load();
  }

  async load() {
    this.failed.value = false;
    try {
      this.component.value = await loader.loadPage(this.route.path);
    } catch (error) {
      console.error('页面加载失败', this.route.path, error);
      this.failed.value = true;
    }
  }

  get transparent() {
    return this.route.window.background === 'transparent';
  }

  get address() {
    const query = new URLSearchParams(this.query).toString();
    return `#${this.route.path}${query && `?${query}`}`;
  }

  answer(event: string, data?: unknown) {
    this.answers[event]?.(data as never);
  }

  send(event: string, data: unknown) {
    const listener = this.listeners.get(event);
    if (listener) listener(data as never);
    else this.waiting[event] = data;
  }

  /** If the message came before this listener, the listener gets it after the page's setup. */
  listen<T>(event: string, listener: (data: T) => void) {
    this.listeners.set(event, listener);
    if (event in this.waiting) {
      const data = this.waiting[event] as T;
      delete this.waiting[event];
      queueMicrotask(() => listener(data));
    }
  }

  hook(name: Hook, run: HookFunction) {
    const hooks = this.hooks.get(name) ?? new Set();
    this.hooks.set(name, hooks.add(run));
    return () => hooks.delete(run);
  }

  run(name: Hook, ...args: unknown[]) {
    return [...(this.hooks.get(name) ?? [])].map((hook) => hook(...(args as never[])));
  }

  /** The page handles the back key itself, so it cannot be closed by a swipe. */
  get answersBackKey() {
    return !!this.hooks.get('backKey')?.size;
  }

  ready() {
    if (this.mounted) return;
    this.mounted = true;
    if (topPage() === this) this.run('show');
  }

  close() {
    this.closed = true;
    this.run('unload');
  }
}

/** From the page at the bottom to the one that the user sees. */
export const stack = shallowReactive<PageEntry[]>([]);

/** A tab page stays alive once it has been opened. */
const tabs = shallowReactive(new Map<string, PageEntry>());

/** The animation of the last change of the stack. */
export const motion = shallowRef<'slide' | 'fade' | 'rise' | 'none'>('none');

export const livePages = computed(() => [...tabs.values(), ...stack.filter(({ route }) => !route.meta.isTabBar)]);

export const topPage = () => stack.at(-1);

/** The page that the user is on: what is asked or opened now comes from it. */
export const currentPage = () => stack.findLast(({ leaving }) => !leaving) ?? topPage();

/**
 * Call it before an `await`. The returned function tells whether the user is still on the same page; if not, open nothing and ask
 * nothing. In a page, use `page.isCurrent()` instead.
 */
export function stayHere() {
  const page = currentPage();
  return () => currentPage() === page;
}

/** Routes are compared without their leading slash. */
export const topRoute = () => topPage()?.route.path.slice(1) ?? '';

/** The top page is being swiped away and shows what lies beneath. */
export const revealing = shallowRef(false);

export const visiblePages = computed(() => {
  const covering = revealing.value ? stack.slice(0, -1) : stack;
  const lowest = covering.findLastIndex((page) => !page.transparent);
  return new Set(stack.slice(Math.max(lowest, 0)));
});

function motionOf({ route, transparent }: PageEntry) {
  if (route.window.animationType === 'slide-in-bottom') return 'rise';
  return transparent && route.window.animationType ? 'fade' : 'slide';
}

function cleanQuery(query: QueryInput): Query {
  return Object.fromEntries(
    Object.entries(query)
      .filter(([, value]) => value !== undefined && value !== null && value !== '')
      .map(([key, value]) => [key, String(value)]),
  );
}

/** Stored and pushed addresses carry their query behind a "?". */
export function splitAddress(address: string): [path: string, query: Query] {
  const [path = '', query] = address.replace(/^#/, '').split(/\?(.*)/s);
  return [path.startsWith('/') ? path : `/${path}`, Object.fromEntries(new URLSearchParams(query))];
}

function resolve(address: string, query: QueryInput) {
  const [path, ownQuery] = splitAddress(address);
  const route = findRoute(path);
  if (!route) $toast('页面不存在');
  return route && { route, query: { ...ownQuery, ...cleanQuery(query) } };
}

/** Opens a page on top of the current one; a tab page is switched to. */
export function open<To extends Address>(address: To, query: QueryInput = {}, { on, send }: OpenOptions<NoInfer<To>> = {}) {
  const target = resolve(address, query);
  if (!target) return undefined;
  if (target.route.meta.isTabBar) return switchTab(target.route.path);
  const page = new PageEntry(target.route, target.query, on as Handlers, { ...send });
  topPage()?.run('hide');
  motion.value = motionOf(page);
  stack.push(page);
  return page;
}

/** Puts a page in the place of the current one. */
export function replace<To extends Address>(address: To, query: QueryInput = {}, { on, send }: OpenOptions<NoInfer<To>> = {}) {
  const target = resolve(address, query);
  if (!target) return undefined;
  if (target.route.meta.isTabBar) return switchTab(target.route.path);
  const current = topPage();
  if (!current || current.route.meta.isTabBar) return relaunch(address, query);
  current.close();
  motion.value = 'none';
  const page = new PageEntry(target.route, target.query, on as Handlers, { ...send });
  stack.splice(-1, 1, page);
  return page;
}

/** Closes everything and starts again on one page. */
export function relaunch<To extends Address>(address: To, query: QueryInput = {}, { on }: Pick<OpenOptions<NoInfer<To>>, 'on'> = {}) {
  const target = resolve(address, query);
  if (!target) return undefined;
  [...stack].reverse().forEach((page) => page.close());
  tabs.forEach((page) => page.closed || page.close());
  tabs.clear();
  motion.value = 'none';
  const page = new PageEntry(target.route, target.query, on as Handlers);
  if (page.route.meta.isTabBar) tabs.set(page.route.path, page);
  stack.splice(0, stack.length, page);
  return page;
}

export function switchTab(path: RoutePath) {
  const current = topPage();
  if (current?.route.path === path) return current;
  const known = tabs.get(path);
  const route = findRoute(path)!;
  const page = known ?? new PageEntry(route, {});
  if (current?.route.meta.isTabBar) current.run('hide');
  stack
    .filter(({ route }) => !route.meta.isTabBar)
    .reverse()
    .forEach((covering) => covering.close());
  motion.value = 'none';
  tabs.set(path, page);
  stack.splice(0, stack.length, page);
  if (page.mounted) page.run('show');
  return page;
}

/** Goes back by this number of pages. The page at the bottom stays, unless it was opened by its address alone. */
export function back(pages = 1) {
  if (stack.length < 2) {
    if (!topPage()?.route.meta.isTabBar) relaunch(entryPage);
    return;
  }
  const gone = stack.slice(Math.max(1, stack.length - pages));
  motion.value = motionOf(gone.at(-1)!);
  [...gone].reverse().forEach((page) => page.close());
  stack.splice(stack.length - gone.length);
  topPage()?.run('show');
}

/** Closes one page, wherever it is on the stack. Pages opened on top of it stay. */
export function closePage(page: PageEntry) {
  const position = stack.indexOf(page);
  if (position === stack.length - 1) back();
  else if (position > 0) {
    page.close();
    stack.splice(position, 1);
  }
}
