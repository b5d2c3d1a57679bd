/** A member of staff as the searches return it; further fields are passed on untouched. */
export interface Agent {
  userId: number;
  userName?: string;
  avatarUrl?: string;
  deptName?: string;
}

export const sameAgent = (one: Agent, other: Agent) => String(one.userId) === String(other.userId);
