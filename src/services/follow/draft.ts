import { ref } from 'vue';
import type { Agent } from '@/services/staff/agent';
import { commaList } from '@/utils/lists';
import { followTextError } from './followText';
import { useReminder } from './reminder';

interface DraftOptions {
  /** The text of a follow-up that is being changed. */
  content?: string;
  /** The minimum number of Chinese characters that the company requires. */
  minWord?: string | number;
  /** The person who gets the reminder, until others are chosen. */
  serviceUser?: Partial<Agent>;
}

export type FollowDraft = ReturnType<typeof useFollowDraft>;

/** The state of a follow-up that is written in `b-follow-editor`. */
export function useFollowDraft({ content: text = '', minWord, serviceUser }: DraftOptions) {
  const content = ref(text);
  const images = ref<string[]>([]);
  const { reminder, suggest, error: reminderError, userIds } = useReminder(serviceUser);

  return {
    content,
    images,
    reminder,
    suggest,
    /** Takes the pictures in the service's format: addresses separated by commas. */
    setImgs: (imgs?: string) => void (images.value = commaList(imgs)),
    error: () => followTextError(content.value, minWord) ?? reminderError(),
    /** What a save sends. */
    fields: () => ({ content: content.value, imgs: images.value.join(','), tipUserId: userIds() }),
  };
}
