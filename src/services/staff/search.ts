import { remembered } from '@/composables/remembered';
import { useSearch } from '@/composables/search';
import { sameAgent, type Agent } from './agent';
import { staffApi } from './api';

/** Finds the staff in service by name. */
export const useAgentSearch = (ms?: number) =>
  useSearch((userName) => staffApi.getAgentList({ userName }), { rows: ({ users }) => users, ms });

export type AgentHistory = ReturnType<typeof agentHistory>;

/** The people chosen before, for the history of `b-agent-search`. */
export function agentHistory(key: string, options: { max?: number; perUser?: boolean } = {}) {
  const history = remembered<Agent & { label: string }>(key, { ...options, same: sameAgent });
  return {
    ...history,
    add: ({ userId, userName, deptName }: Agent) => history.add({ label: userName ?? '-', userName, deptName, userId }),
  };
}
