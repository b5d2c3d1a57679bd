import { usePage } from '@/app/page';
import { open, outside } from '@/app/stack';
import type { ApiReply } from '@/utils/request';

const followUpPage = '/pages/houseDetails/manageLog/editFollow/index';

export interface FollowUpDue {
  houseId: number | string;
  bizType?: string;
  /** Minimum number of Chinese characters. */
  minWord?: number;
  /** The user may change the company's rule, so the page tells where. */
  visitSysConfig?: boolean;
  /** Why it is required: an owner's phone, a door plate, a change of open type, a lock password. */
  followType: 'tel' | 'cell' | 'privateToPublic' | '2';
  /** Connects the follow-up with one viewing of the data. */
  token?: string;
  /** This follow-up fulfils the one that was required. */
  needDelete?: boolean;
}

const queryOf = ({ visitSysConfig, needDelete, ...due }: FollowUpDue) => ({
  force: true,
  ...due,
  visitSysConfig: visitSysConfig ? 1 : 0,
  needDelete: needDelete ? 1 : undefined,
});

/** The address of the page for a required follow-up, for a page that will open it later. */
export function followUpAddress(due: FollowUpDue) {
  const given = Object.entries(queryOf(due)).filter(([, value]) => value !== undefined && value !== '');
  return outside(`${followUpPage}?${new URLSearchParams(given.map(([name, value]) => [name, String(value)]))}`);
}

/** Opens the page for a required follow-up. When the user has left it, resolves with whether one was written. */
export function demandFollowUp(due: FollowUpDue, initFollowLogs: () => void) {
  return new Promise<boolean>((resolve) => {
    let written = false;
    const page = open(followUpPage, queryOf(due), { on: { initFollowLogs, onSuccess: () => (written = true) } });
    if (page) page.hook('unload', () => queueMicrotask(() => resolve(written)));
    else resolve(false);
  });
}

export interface GuardedReply<Data = unknown> extends ApiReply<Data> {
  /** When a follow-up must be written, if at all. */
  status?: '不需要' | '查看前' | '查看后';
  token?: string;
}

interface GuardedViewOptions<Reply> {
  /** Asks for the protected data, with the token of an earlier reply, if there is one. */
  ask: (token?: string) => Promise<Reply>;
  due: () => FollowUpDue;
  initFollowLogs: () => void;
  /** Called when the view closes. Without it, a follow-up after viewing is always required. */
  isOwed?: () => Promise<boolean>;
}

/**
 * Protected data of a listing: owners, door plate. The service says whether a follow-up must be written
 * before the data is shown, or after the user has closed it.
 */
export function useGuardedView<Reply extends GuardedReply>({ ask, due, initFollowLogs, isOwed }: GuardedViewOptions<Reply>) {
  const page = usePage();
  let token: string | undefined;
  let viewing = false;

  async function askOn(): Promise<{ reply: Reply; withToken: boolean } | undefined> {
    const withToken = !!token;
    const reply = await ask(token);
    if (!page.isCurrent()) return undefined;
    if (reply.ok && reply.status === '查看前' && reply.token) {
      token = reply.token;
      return (await demandFollowUp({ ...due(), token }, initFollowLogs)) ? askOn() : undefined;
    }
    if (reply.ok) token = reply.status === '查看后' ? reply.token : undefined;
    return { reply, withToken };
  }

  return {
    /** Resolves with the data or the refusal. Resolves with nothing if a follow-up was required and the user did not write one. */
    async view() {
      if (viewing) return undefined;
      viewing = true;
      return askOn().finally(() => (viewing = false));
    },
    /** Call it when the user has closed the data. */
    async closed() {
      if (!token || (isOwed && !(await isOwed()))) return;
      // When the listing's page is shown again, it checks for required follow-ups itself.
      if (!page.isCurrent()) return;
      if (await demandFollowUp({ ...due(), token, needDelete: true }, initFollowLogs)) token = undefined;
    },
  };
}
