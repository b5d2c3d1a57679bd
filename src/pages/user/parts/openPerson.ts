import { open } from '@/app/stack';
import type { Person } from '@/services/staff/person';

/** Users who came to pause the assignment of leads get that page; all others get the person's details. */
export function openPerson({ userId, userName, avatarUrl }: Person, isAssign?: string) {
  if (isAssign) open('/pages/user/clue', {}, { send: { initData: { userId, userName, avatarUrl } } });
  else open('/pages/user/details', { userId });
}
