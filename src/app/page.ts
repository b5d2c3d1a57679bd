import { inject, onScopeDispose, type InjectionKey } from 'vue';
import { closePage, open, stack, type Messages, type PageEntry, type Query, type QueryInput } from './stack';

export const pageKey: InjectionKey<PageEntry> = Symbol('page');

interface Leaving {
  /** Go back once the answer is given … */
  back?: boolean;
  /** … after so many ms. */
  after?: number;
}

/** The page that a component stands on. */
export function usePage<Fields extends string = string>() {
  const entry = inject(pageKey)!;
  const hook =
    <Run extends (...args: never[]) => unknown>(name: Parameters<PageEntry['hook']>[0]) =>
    (run: Run) => {
      onScopeDispose(entry.hook(name, run));
    };

  /** Closes this page and no other: nothing happens when the user has left it before. */
  function back(after = 0) {
    if (after) setTimeout(() => entry.closed || closePage(entry), after);
    else if (!entry.closed) closePage(entry);
  }

  return {
    query: entry.query as Partial<Record<Fields, string>> & Query,
    isOpen: () => !entry.closed,
    back,
    /** Receives what the opener sent. */
    on: <T>(event: string, run: (data: T) => void) => entry.listen(event, run),
    /** Answers the opener. */
    answer(event: string, data?: unknown, leaving: Leaving = {}) {
      entry.answer(event, data);
      if (leaving.back) back(leaving.after);
    },
    /** Members that the page opened on top of this one may use. */
    expose: (members: Record<string, unknown>) => void Object.assign(entry.exposed, members),
    /** What the page beneath exposes. */
    below: <T extends object>() => (stack[stack.indexOf(entry) - 1]?.exposed ?? {}) as Partial<T>,
    onShow: hook<() => void>('show'),
    onHide: hook<() => void>('hide'),
    onUnload: hook<() => void>('unload'),
    /** The indicator stands until the promise ends. */
    onPullDown: hook<() => Promise<unknown> | void>('pullDown'),
    onBottom: hook<() => void>('bottom'),
    onScroll: hook<(scrollTop: number) => void>('scroll'),
    /** Answering true keeps the page open. */
    onBackKey: hook<() => boolean>('backKey'),
  };
}

/** Opens a picker and resolves with its answer, or with nothing when the user left it. */
export function pick<T>(address: string, query: QueryInput, event: string, send?: Messages) {
  return new Promise<T | undefined>((resolve) => {
    const page = open(address, query, { on: { [event]: resolve }, send });
    if (page) page.hook('unload', () => queueMicrotask(() => resolve(undefined)));
    else resolve(undefined);
  });
}
