import { ref } from 'vue';
import type { ApiReply } from '@/utils/request';
import { busy, $toast } from '@/app/overlay';
import { usePage } from '@/app/page';

interface ActOptions<Reply> {
  /** Text beside the indicator. */
  busy?: string;
  /** Toast of a success. */
  done?: string;
  /** Toast when no answer came, and when a refusal brings no words of its own. */
  failed: string;
  /** Runs after a success, before the page leaves. */
  then?: (reply: Reply) => void;
  /** Takes a refusal over by answering true. */
  refused?: (reply: Reply) => boolean | void;
  /** Event to the opener. */
  answer?: string | [event: string, data: unknown];
  /** Goes back once saved … */
  back?: boolean;
  /** … after so many ms. */
  after?: number;
}

/**
 * Every save of a page goes through its one `act`: a second tap does nothing while one runs or until the page has left,
 * and what the user entered stays after a failure. It resolves with the reply of a success, else with nothing.
 */
export function useAct() {
  const page = usePage();
  const acting = ref(false);

  async function act<Reply extends Pick<ApiReply, 'ok' | 'msg'>>(call: () => Promise<Reply>, options: ActOptions<Reply>) {
    if (acting.value) return undefined;
    acting.value = true;
    const idle = busy(options.busy);
    let leaving = false;
    try {
      const reply = await call();
      if (!reply.ok) {
        if (!options.refused?.(reply)) $toast(reply.msg || options.failed);
        return undefined;
      }
      if (options.done) $toast(options.done, { icon: 'success', duration: options.after || 2000 });
      options.then?.(reply);
      if (options.answer) page.answer(...([options.answer].flat(1) as [string, unknown]));
      leaving = !!options.back;
      if (leaving) page.back(options.after);
      return reply;
    } catch (error) {
      console.warn(options.failed, error);
      $toast(options.failed);
      return undefined;
    } finally {
      idle();
      acting.value = leaving;
    }
  }

  return { act, acting };
}
