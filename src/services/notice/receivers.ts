/** A person, a role or a department that a notice goes to. */
export interface Receiver {
  userId?: number;
  userName?: string;
  avatarUrl?: string;
  roleId?: number;
  roleName?: string;
  deptId?: number;
  deptName?: string;
  /** The people of a role or a department. */
  count?: number;
}

/** The record of a person may also have a role and a department. It is still a person. */
export const kindOf = ({ userId, roleId }: Receiver) => (userId ? 'user' : roleId ? 'role' : 'dept');

export const keyOf = (receiver: Receiver) => `${kindOf(receiver)}-${receiver[`${kindOf(receiver)}Id`]}`;

export const nameOf = (receiver: Receiver) => receiver[`${kindOf(receiver)}Name`] ?? '-';

export const hasPeople = (receiver: Receiver) => kindOf(receiver) === 'user' || !!receiver.count;

/** A person who is chosen in two ways counts twice. */
export const headCount = (receivers: Receiver[]) => receivers.reduce((sum, { count }) => sum + (count || 1), 0);

export const idsOf = (receivers: Receiver[], kind: ReturnType<typeof kindOf>) =>
  receivers.filter((receiver) => kindOf(receiver) === kind).map((receiver) => receiver[`${kind}Id`]!);
