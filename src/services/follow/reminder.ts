import { ref } from 'vue';
import type { Agent } from '@/services/staff/agent';

export interface Reminder {
  on: boolean;
  users: Agent[];
}

/** A reminder together with a follow-up. It goes to the record's maintainer until others are chosen. */
export function useReminder(serviceUser?: Partial<Agent>) {
  const reminder = ref<Reminder>({ on: false, users: [] });
  const suggest = (user?: Partial<Agent>) => (reminder.value.users = user?.userId ? [user as Agent] : []);
  suggest(serviceUser);
  return {
    reminder,
    suggest,
    error: () => (reminder.value.on && !reminder.value.users.length ? '请选择提醒对象' : undefined),
    /** Undefined while the reminder is off. */
    userIds: () => (reminder.value.on ? reminder.value.users.map(({ userId }) => userId).join(',') : undefined),
  };
}
