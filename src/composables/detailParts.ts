import type { ApiReply } from '@/utils/request';
import { useCalls } from './calls';

interface PartOptions {
  /** The text for a failure that has none of its own. */
  failed?: string;
  /** Runs after a failure, with the reply if the service refused. Without it, the page ignores the failure. */
  onFailure?: (words: string, refusal?: ApiReply<unknown>) => void;
}

/**
 * A detail page is loaded in parts, and each can be loaded again by itself. `part(call, read)` returns the function that loads one
 * part: it puts the result of `read` for the newest reply into `state`. If the load fails, the part stays as it was. The function
 * never rejects; it resolves with whether the reply was used.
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
