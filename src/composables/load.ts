import { shallowReactive } from 'vue';
import { $toast } from '@/app/toast';
import type { RecordKind } from '@/utils/changes';
import { useCalls, type LoadOptions } from './calls';
import { useFresh } from './fresh';

interface Options<Reply> extends LoadOptions<Reply> {
  /** Waits for the first `reload()`. */
  manual?: boolean;
  /** A failure shows no toast: the page ignores it, or shows `failed` itself. */
  quiet?: boolean;
  /**
   * The records that the page shows. When it shows again, it loads again if one was changed, or if the reply is older than five
   * minutes. Not for editors: they would lose what was entered.
   */
  shows?: RecordKind | RecordKind[];
}

export interface Load<Reply = unknown> {
  /** The last reply that was not a refusal. */
  reply: Reply | undefined;
  loading: boolean;
  /** A load has succeeded. Its reply stays even if a later load fails. */
  loaded: boolean;
  /** The error text of the last load. */
  failed: string;
  /** Called by `b-when-loaded`, which shows a failure of the first load itself, so that no toast does. */
  frame: () => void;
  /** Always starts a new call and ignores the replies of older ones; never rejects. */
  reload: () => Promise<void>;
  /** Loads something else: removes the old reply at once. */
  restart: () => Promise<void>;
}

/**
 * Loads what a page needs from the service, at once. `<b-when-loaded :load>` shows the content only when it is there, and an
 * editor's `act` takes it as `needs`.
 */
export function useLoad<Reply>(call: () => Promise<Reply>, options: Options<Reply> = {}): Load<Reply> {
  const calls = useCalls(options);
  const fresh = options.shows && useFresh('detail', options.shows, reload);
  let isFramed = false;
  const frame = () => void (isFramed = true);
  const load: Load<Reply> = shallowReactive({
    reply: undefined,
    loading: false,
    loaded: false,
    failed: '',
    frame,
    reload,
    restart,
  });

  function reload() {
    fresh?.begins();
    Object.assign(load, { loading: true, failed: '' });
    return calls.run(
      call,
      (reply) => Object.assign(load, { reply, loaded: true }),
      ({ failed, isRefused, isTold }) => {
        Object.assign(load, { loading: false, failed });
        // If there was nothing to show, a refusal counts as the answer.
        if (failed && (load.loaded || !isRefused)) fresh?.fails();
        if (failed && !isTold && !options.quiet && (load.loaded || !isFramed)) $toast(failed);
      },
    );
  }

  function restart() {
    Object.assign(load, { reply: undefined, loaded: false });
    return reload();
  }

  if (!options.manual) void reload();
  return load;
}
