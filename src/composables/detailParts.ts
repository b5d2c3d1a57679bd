import type { ApiReply } from '@/utils/request';
import { useCalls } from './calls';

interface PartOptions {
  /** The words of a failure that brings none of its own. */
  failed?: string;
  /** Hears of a failure, with the reply if the service refused. Without it the page does without the part. */
  onFailure?: (words: string, refusal?: ApiReply<unknown>) => void;
}

/**
 * A detail page is loaded in parts, each of which can be loaded again by itself. `part(call, read)` gives the function that loads
 * one: what `read` makes of the newest reply goes into `state`, and a part that cannot be loaded stays as it was.
 * That function never rejects, and resolves with whether its reply was taken.
 */
export function useDetailParts<State extends object>(state: State) {
  return function part<Reply>(call: () => Promise<Reply>, read: (reply: Reply) => Partial<State>, { failed, onFailure }: PartOptions = {}) {
    let refusal: ApiReply<unknown> | undefined;
    const calls = useCalls<Reply>({ failed, refused: (reply) => void (refusal = reply) });

    return async () => {
      let isTaken = false;
      refusal = undefined;
      await calls.run(
        call,
        (reply) => Object.assign(state, read(reply)),
        (outcome) => (outcome.failed ? onFailure?.(outcome.failed, refusal) : (isTaken = true)),
      );
      return isTaken;
    };
  };
}
