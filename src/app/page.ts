import { inject, onScopeDispose, type InjectionKey } from 'vue';
import type { AnswerData, AnswerName, Listener, MessageData, MessageName, MessagesOf, PageKind } from './pageEvents';
import type { QueryKey } from './queryKeys';
import type { RoutePath } from './pages';
import { closePage, currentPage, open, stack, topPage, type Address, type OpenOptions, type PageEntry, type QueryInput } from './stack';

export const pageKey: InjectionKey<PageEntry> = Symbol('page');

interface Leaving {
  /** Goes back after the answer. */
  back?: boolean;
  /** Delay before going back, in ms. */
  after?: number;
}

type Answering<Data> = undefined extends Data ? [data?: Data, leaving?: Leaving] : [data: Data, leaving?: Leaving];

/** How a page exchanges messages with its opener. */
export interface OpenerLine<Kind> {
  /** Receives what the opener sent. */
  on<Name extends MessageName<Kind>>(event: Name, run: Listener<MessageData<Kind, Name>>): void;
  /** Answers the opener. */
  answer<Name extends AnswerName<Kind>>(event: Name, ...rest: Answering<AnswerData<Kind, Name>>): void;
  /** Never set: it only carries the type of the page's events. */
  readonly kind?: Kind;
}

export type Page<Kind = never, Fields extends QueryKey = QueryKey> = Omit<ReturnType<typeof pageOf<Fields>>, 'on' | 'answer'> &
  OpenerLine<Kind>;

/**
 * The page that this component is on. The type lists the keys of its query: `usePage<'houseId'>()`. For a page with events, its
 * route comes first (or all its routes): `usePage<'/pages/jointSale/detail/index', 'userId'>()`.
 */
export function usePage<Kind extends PageKind = never, Fields extends QueryKey = QueryKey>(): Page<Kind, Fields>;
export function usePage<Fields extends QueryKey>(): Page<never, Fields>;
export function usePage(): unknown {
  return pageOf(inject(pageKey)!);
}

function pageOf<Fields extends QueryKey>(entry: PageEntry) {
  const hook =
    <Run extends (...args: never[]) => unknown>(name: Parameters<PageEntry['hook']>[0]) =>
    (run: Run) => {
      onScopeDispose(entry.hook(name, run));
    };

  /** Closes this page and no other: does nothing if the user has already left it. */
  function back(after = 0) {
    entry.leaving = true;
    if (after) setTimeout(() => entry.closed || closePage(entry), after);
    else if (!entry.closed) closePage(entry);
  }

  /**
   * Runs `replace`, which puts another page in the place of this one, at once or after some ms. If this page is covered by then, it
   * only closes.
   */
  function giveWay(replace: () => unknown, after = 0) {
    if (after) setTimeout(() => giveWay(replace), after);
    else if (topPage() === entry) replace();
    else back();
  }

  return {
    query: entry.query as Partial<Record<Fields, string>>,
    isOpen: () => !entry.closed,
    /** Whether the user is on this page. Ask this after an `await`, before you open a page or ask a question. */
    isCurrent: () => currentPage() === entry,
    giveWay,
    back,
    on: (event: string, run: (data: unknown) => void) => entry.listen(event, run),
    answer(event: string, data?: unknown, leaving: Leaving = {}) {
      // Pages and questions that the opener opens now belong to the opener, not to this page.
      if (leaving.back) entry.leaving = true;
      entry.answer(event, data);
      if (leaving.back) back(leaving.after);
    },
    /** Members that the page opened on top of this one may use. */
    expose: (members: Record<string, unknown>) => void Object.assign(entry.exposed, members),
    /** What the page beneath exposes. */
    below: <T extends object>() => (stack[stack.indexOf(entry) - 1]?.exposed ?? {}) as Partial<T>,
    /** Runs when the page comes on top, and when the app comes back to the foreground: nothing that was entered may be lost by it. */
    onShow: hook<() => void>('show'),
    onHide: hook<() => void>('hide'),
    onUnload: hook<() => void>('unload'),
    onBottom: hook<() => void>('bottom'),
    onScroll: hook<(scrollTop: number) => void>('scroll'),
    /** Return true to keep the page open. */
    onBackKey: hook<() => boolean>('backKey'),
  };
}

/** Opens a picker and resolves with its answer, or with nothing when the user left it. */
export function pick<To extends RoutePath, Name extends AnswerName<To>>(
  route: To,
  query: QueryInput,
  event: Name,
  send?: MessagesOf<NoInfer<To>>,
) {
  return new Promise<AnswerData<To, Name> | undefined>((resolve) => {
    const page = open<Address>(route, query, { on: { [event]: resolve }, send } as OpenOptions<Address>);
    if (page) page.hook('unload', () => queueMicrotask(() => resolve(undefined)));
    else resolve(undefined);
  });
}
