import { ref } from 'vue';
import { system } from '@/platform/system';

const edge = 24;

/** iPhones close a page by a swipe from the left edge; Android has a gesture of its own, which is the back key. */
export function useEdgeSwipe(allowed: () => boolean, leave: () => void) {
  const offset = ref(0);
  if (system.platform !== 'ios') return { offset, swipe: {} };

  let start: number | undefined;
  const end = () => {
    const leaves = offset.value > innerWidth / 3;
    start = undefined;
    offset.value = 0;
    if (leaves) leave();
  };
  return {
    offset,
    swipe: {
      touchstart: ({ touches }: TouchEvent) => (start = allowed() && touches[0]!.clientX < edge ? touches[0]!.clientX : undefined),
      touchmove: ({ touches }: TouchEvent) => {
        if (start !== undefined) offset.value = Math.max(0, touches[0]!.clientX - start);
      },
      touchend: end,
      touchcancel: end,
    },
  };
}
