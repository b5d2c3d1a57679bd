import { pick } from '@/app/page';
import type { Agent } from './agent';

/** What a picker of several people starts from. */
export interface AgentsStart {
  /** Chosen so far. */
  noticeUser?: Agent[];
  /** Offered until something is typed. */
  likeUser?: Agent[];
  /** Maintains the record at hand, and is offered too. */
  serviceUser?: Partial<Agent>;
  /** What that person is to the record, if not its maintainer. */
  serviceRole?: string;
}

/** The events of every page that is a `b-agents-picker`. */
export type AgentsPickerEvents = { gets: { initAgentMulti: AgentsStart }; answers: { getAgentMulti: Agent[] } };

export interface Store {
  value: number;
  label: string;
}

// Each resolves with nothing when the user left without a choice.

/** One member of staff; `likeUser` are offered until something is typed. */
export const pickAgent = (likeUser: Agent[] = []) =>
  pick('/pages/houseDetails/searchAgent/index', {}, 'getAgent', { initData: { likeUser } });

export const pickAgents = ({ max, ...initAgentMulti }: AgentsStart & { max?: number } = {}) =>
  pick('/pages/houseDetails/searchAgentMulti/index', { max }, 'getAgentMulti', { initAgentMulti });

/** A store of the company; the one with `deptId` is marked at first. */
export const pickStore = (deptId?: number) => pick('/pages/houseDetails/manageKey/deptSection/index', {}, 'onSelect', { initData: deptId });
