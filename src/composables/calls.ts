import { onScopeDispose } from 'vue';
import { newest } from '@/utils/newest';
import { accepted, failureText } from '@/utils/replies';
import type { ApiReply } from '@/utils/request';

/** The common part of `useLoad`, `usePagedList` and `useSearch`. Each gets a call that resolves with the service's unchanged reply. */
export interface LoadOptions<Reply> {
  /** Reads what the page needs from the newest reply, unless it is a refusal. If this throws, the load has failed. */
  then?: (reply: Reply) => unknown;
  /** Return true to handle a refusal yourself: the load has still failed, but no toast shows it. */
  refused?: (refusal: Partial<Reply> & ApiReply<unknown>) => boolean | void;
  /** The text for a failure that has none of its own. */
  failed?: string;
}

export interface Outcome {
  /** Empty after a success. */
  failed: string;
  /** The service has answered, but refused. */
  isRefused?: boolean;
  /** The page has handled the refusal itself. */
  isTold?: boolean;
}

/** Calls of which only the newest counts. After their page has closed, none does. */
export function useCalls<Reply>({ then, refused, failed = '加载失败' }: LoadOptions<Reply>) {
  const calls = newest();
  onScopeDispose(calls.drop, true);

  /** Never rejects. For an outdated call, `end` does not run. */
  async function run(call: () => Promise<Reply>, take: (reply: Reply) => void, end: (outcome: Outcome) => void) {
    const isNewest = calls.start();
    let outcome: Outcome = { failed: '' };
    try {
      const reply = await call();
      if (!isNewest()) return;
      accepted(reply);
      then?.(reply);
      take(reply);
    } catch (failure) {
      if (!isNewest()) return;
      console.warn(failed, failure);
      const refusal = failure as (Partial<Reply> & ApiReply<unknown>) | undefined;
      const isRefused = refusal?.ok === false;
      outcome = { failed: failureText(failure, failed), isRefused, isTold: isRefused && !!refused?.(refusal) };
    }
    if (isNewest()) end(outcome);
  }

  return { run, drop: calls.drop };
}

/** The rows of a reply; one that has none is an empty list. */
export type RowsOf<Reply, Row> = (reply: Reply) => readonly Row[] | undefined;
