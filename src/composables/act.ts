import { ref } from 'vue';
import type { ApiReply } from '@/utils/request';
import { busy, confirm, $toast } from '@/app/overlay';
import { usePage, type Page } from '@/app/page';
import type { Answer, PageKind } from '@/app/pageEvents';
import type { Load } from './load';
import { useHeldFiles } from './uploads';

/** What may stop a save, in the order in which it is looked at. */
interface Hurdles {
  /** What an editor shows: until this load has succeeded nothing is saved, and the button loads again. */
  needs?: Load;
  /** Stores nothing of the page's files: a deletion, say. */
  withoutFiles?: boolean;
  /** The page's own words for an upload that still runs. */
  uploading?: string;
  /** Answers what is wrong with the entries, if anything. */
  check?: () => string | undefined;
  /** A question that the user must say yes to. */
  ask?: Parameters<typeof confirm>[0];
  /** A check with the service, such as `assertAudit`. Any answer but nothing or false stops the save; it has told the user why. */
  unless?: () => unknown;
}

interface ActOptions<Reply, Kind = never> extends Hurdles {
  /** Text beside the indicator. */
  busy?: string;
  /** Toast of a success. */
  done?: string;
  /** Toast when no answer came, and when a refusal brings no words of its own. */
  failed: string;
  /** Runs after a success, before the page leaves. */
  then?: (reply: Reply) => void;
  /** What the user sees next, where that is more than going back: a page or a question. Left out once they are elsewhere. */
  next?: (reply: Reply) => unknown;
  /** Takes a refusal over by answering true. A user who is elsewhere by then gets the toast. */
  refused?: (reply: Reply) => boolean | void;
  /** Event to the opener. */
  answer?: Answer<Kind>;
  /** Goes back once saved … */
  back?: boolean;
  /** … after so many ms. */
  after?: number;
}

/**
 * Every save of a page goes through its one `act`: a second tap does nothing while one runs or until the page has left,
 * it waits for the page's uploads, and what the user entered stays after a failure.
 * It resolves with the reply of a success, else with nothing.
 * To answer the opener it must know the page: `useAct(page)` or `useAct<'/pages/houseDetails/editPapers/index'>()`.
 */
export function useAct<Kind extends PageKind = never>(page: Page<Kind> = usePage<Kind>()) {
  const acting = ref(false);
  const heldFiles = useHeldFiles();

  function isReady({ needs, withoutFiles, uploading, check }: Hurdles) {
    if (needs && !needs.loaded) {
      if (!needs.loading) void needs.reload();
      return false;
    }
    const error = (withoutFiles ? undefined : heldFiles(uploading)) || check?.();
    if (error) $toast(error);
    return !error;
  }

  async function act<Reply extends Pick<ApiReply, 'ok' | 'msg'>>(call: () => Promise<Reply>, options: ActOptions<Reply, Kind>) {
    if (acting.value || !isReady(options)) return undefined;
    acting.value = true;
    let idle: (() => void) | undefined;
    let leaving = false;
    try {
      if (options.ask && !(await confirm(options.ask))) return undefined;
      // A user who leaves the page during a slow check has given up the save.
      if (options.unless && ((await options.unless()) || !page.isCurrent())) return undefined;
      idle = busy(options.busy);
      const reply = await call();
      if (!reply.ok) {
        if (!page.isCurrent() || !options.refused?.(reply)) $toast(reply.msg || options.failed);
        return undefined;
      }
      if (options.done) $toast(options.done, { icon: 'success', duration: options.after || 2000 });
      options.then?.(reply);
      leaving = !!options.back;
      if (options.answer) {
        const [event, data] = [options.answer].flat(1);
        (page.answer as (...answer: unknown[]) => void)(event, data, { back: leaving, after: options.after });
      } else if (leaving) {
        page.back(options.after);
      }
      if (page.isCurrent()) options.next?.(reply);
      return reply;
    } catch (error) {
      console.warn(options.failed, error);
      $toast(options.failed);
      return undefined;
    } finally {
      idle?.();
      acting.value = leaving;
    }
  }

  return { act, acting };
}
