import { ref } from 'vue';
import type { ApiReply } from '@/utils/request';
import { busy, confirm, $toast } from '@/app/overlay';
import { usePage, type Page } from '@/app/page';
import type { Answer, PageKind } from '@/app/pageEvents';
import { topPage } from '@/app/stack';
import type { Load } from './load';
import { useHeldFiles } from './uploads';

/** What can stop a save, in the order of the checks. */
interface Hurdles {
  /** The load that fills an editor. Until it has succeeded, nothing is saved and the button loads again. */
  needs?: Load;
  /** The call stores none of the page's files, for example a deletion. */
  withoutFiles?: boolean;
  /** The page's own text for an upload that is still running. */
  uploading?: string;
  /** Returns what is wrong with the entries, if anything. */
  check?: () => string | undefined;
  /** A question that the user must say yes to. */
  ask?: Parameters<typeof confirm>[0];
  /** A check with the service, such as `assertAudit`. A text or `true` in return stops the save; the check has told the user why. */
  unless?: () => unknown;
}

interface ActOptions<Reply, Kind = never> extends Hurdles {
  /** Text beside the indicator. */
  busy?: string;
  /** The toast after a success. */
  done?: string;
  /** The toast when no answer came, or when a refusal has no text of its own. */
  failed: string;
  /** Runs after a success, before the page leaves. */
  then?: (reply: Reply) => void;
  /** What the user sees next, if it is more than going back: a page or a question. Skipped if the user has left the page. */
  next?: (reply: Reply) => unknown;
  /** Return true to handle a refusal yourself. If the user has left the page, they get the toast instead. */
  refused?: (reply: Reply) => boolean | void;
  /** Event to the opener. */
  answer?: Answer<Kind>;
  /** Goes back after the save. */
  back?: boolean;
  /** Delay before going back, in ms. */
  after?: number;
}

/**
 * All saves of a page use its one `act`. A second tap does nothing while a save runs or until the page has closed. A save waits
 * for the page's uploads, and after a failure the user's entries stay. It resolves with the reply of a success, else with nothing.
 * To answer the opener, `act` must know the page: `useAct(page)` or `useAct<'/pages/houseDetails/editPapers/index'>()`.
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
      // If the user leaves the page during a slow check, nothing is saved.
      if (options.unless && ((await options.unless()) || !page.isCurrent())) return undefined;
      idle = busy(options.busy);
      const reply = await call();
      const hasLeft = !page.isCurrent();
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
      // The user has left during the save, and the page that they see now may show the old state.
      else if (hasLeft) topPage()?.run('show');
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
