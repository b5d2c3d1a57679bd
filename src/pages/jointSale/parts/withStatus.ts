import type { JointSaleMember } from '@/services/jointSale/api';

/** The list after a member was frozen or unfrozen on their card. */
export const withStatus = (members: JointSaleMember[], { mlsUserId, status }: JointSaleMember) =>
  members.map((member) => (member.mlsUserId === mlsUserId ? { ...member, status } : member));
