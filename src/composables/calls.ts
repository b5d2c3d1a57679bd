import { onScopeDispose } from 'vue';
import { newest } from '@/utils/newest';
import { accepted, failureText } from '@/utils/replies';
import type { ApiReply } from '@/utils/request';

/** What `useLoad`, `usePagedList` and `useSearch` have in common. Each takes a call that resolves with the service's reply as it is. */
export interface LoadOptions<Reply> {
  /** Takes what the page needs from a reply that is no refusal and not outdated. When it throws, the load has failed. */
  then?: (reply: Reply) => unknown;
  /** Takes a refusal over by answering true: the load has failed all the same, but no toast tells of it. */
  refused?: (refusal: Partial<Reply> & ApiReply<unknown>) => boolean | void;
  /** The words of a failure that brings none of its own. */
  failed?: string;
}

export interface Outcome {
  /** Empty after a success. */
  failed: string;
  /** The page has taken the refusal over. */
  isTold?: boolean;
}

/** Calls of which only the newest counts, and none once their page has closed. */
export function useCalls<Reply>({ then, refused, failed = '加载失败' }: LoadOptions<Reply>) {
  const calls = newest();
  onScopeDispose(calls.drop, true);

  /** Never rejects; an outdated call ends without an outcome. */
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
      outcome = { failed: failureText(failure, failed), isTold: refusal?.ok === false && !!refused?.(refusal) };
    }
    if (isNewest()) end(outcome);
  }

  return { run, drop: calls.drop };
}

/** The rows of a reply; one that has none is an empty list. */
export type RowsOf<Reply, Row> = (reply: Reply) => readonly Row[] | undefined;
