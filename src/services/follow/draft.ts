import { ref } from 'vue';
import type { Agent } from '@/services/staff/agent';
import { commaList } from '@/utils/lists';
import { followTextError } from './followText';
import { useReminder } from './reminder';

interface DraftOptions {
  /** The text of a follow-up that is being changed. */
  content?: string;
  /** The least number of Chinese characters that the company wants. */
  minWord?: string | number;
  /** The reminder is meant for them until others are chosen. */
  serviceUser?: Partial<Agent>;
}

export type FollowDraft = ReturnType<typeof useFollowDraft>;

/** A follow-up while it is written in `b-follow-editor`. */
export function useFollowDraft({ content: text = '', minWord, serviceUser }: DraftOptions) {
  const content = ref(text);
  const images = ref<string[]>([]);
  const { reminder, suggest, error: reminderError, userIds } = useReminder(serviceUser);

  return {
    content,
    images,
    reminder,
    suggest,
    /** Takes the pictures as the service keeps them: addresses parted by commas. */
    setImgs: (imgs?: string) => void (images.value = commaList(imgs)),
    error: () => followTextError(content.value, minWord) ?? reminderError(),
    /** What a save sends. */
    fields: () => ({ content: content.value, imgs: images.value.join(','), tipUserId: userIds() }),
  };
}
