import { pick } from '@/app/page';
import type { Agent } from './agent';

/** The data for a picker of several people. */
export interface AgentsStart {
  /** Chosen so far. */
  noticeUser?: Agent[];
  /** Offered until something is typed. */
  likeUser?: Agent[];
  /** The maintainer of the current record, who is suggested too. */
  serviceUser?: Partial<Agent>;
  /** The role of that person, if they are not the maintainer. */
  serviceRole?: string;
}

/** The events of every page that is a `b-agents-picker`. */
export type AgentsPickerEvents = { gets: { initAgentMulti: AgentsStart }; answers: { getAgentMulti: Agent[] } };

export interface Store {
  value: number;
  label: string;
}

// All of these resolve with nothing if the user left without a choice.

/** One member of staff; `likeUser` are offered until something is typed. */
export const pickAgent = (likeUser: Agent[] = []) =>
  pick('/pages/houseDetails/searchAgent/index', {}, 'getAgent', { initData: { likeUser } });

export const pickAgents = ({ max, ...initAgentMulti }: AgentsStart & { max?: number } = {}) =>
  pick('/pages/houseDetails/searchAgentMulti/index', { max }, 'getAgentMulti', { initAgentMulti });

/** A store of the company; the one with `deptId` is marked at first. */
export const pickStore = (deptId?: number) => pick('/pages/houseDetails/manageKey/deptSection/index', {}, 'onSelect', { initData: deptId });
