import { shallowReactive } from 'vue';
import { $toast } from '@/app/toast';
import { useCalls, type LoadOptions } from './calls';

interface Options<Reply> extends LoadOptions<Reply> {
  /** Waits for the first `reload()`. */
  manual?: boolean;
  /** No toast tells of a failure: the page does without, or draws `failed` itself. */
  quiet?: boolean;
}

export interface Load<Reply = unknown> {
  /** The last reply that was no refusal. */
  reply: Reply | undefined;
  loading: boolean;
  /** A load has succeeded; what it brought stays when a later one fails. */
  loaded: boolean;
  /** The words of the last load's failure. */
  failed: string;
  /** Said by `b-when-loaded`: it tells of a first load that fails, so no toast does. */
  frame: () => void;
  /** Always starts and makes older replies void; never rejects. */
  reload: () => Promise<void>;
  /** Loads something else: what was there is gone at once. */
  restart: () => Promise<void>;
}

/**
 * What a page needs from the service, asked for at once. `<b-when-loaded :load>` holds the content back until it is there,
 * and an editor's `act` takes it as `needs`.
 */
export function useLoad<Reply>(call: () => Promise<Reply>, options: Options<Reply> = {}): Load<Reply> {
  const calls = useCalls(options);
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
    Object.assign(load, { loading: true, failed: '' });
    return calls.run(
      call,
      (reply) => Object.assign(load, { reply, loaded: true }),
      ({ failed, isTold }) => {
        Object.assign(load, { loading: false, failed });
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
