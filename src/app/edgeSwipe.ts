import { ref } from 'vue';
import { system } from '@/platform/system';
import { pressBackKey } from './history';
import { hasLayers } from './layers';
import { revealing } from './stack';

const edge = 24;

/** iPhones close a page by a swipe from the left edge, unless a popup stands over it; Android has a gesture of its own, which is the back key. */
export function useEdgeSwipe(allowed: () => boolean) {
  const offset = ref(0);
  if (system.platform !== 'ios') return { offset, swipe: {} };

  let start: number | undefined;

  function follow({ changedTouches }: TouchEvent) {
    if (start === undefined) return;
    offset.value = Math.max(0, changedTouches[0]!.clientX - start);
    revealing.value = offset.value > 0;
  }
  function stay() {
    start = undefined;
    offset.value = 0;
    revealing.value = false;
  }
  return {
    offset,
    swipe: {
      touchstart({ touches }: TouchEvent) {
        const { clientX } = touches[0]!;
        start = clientX < edge && allowed() && !hasLayers() ? clientX : undefined;
      },
      touchmove: follow,
      touchend(event: TouchEvent) {
        // A quick swipe ends further than its last move told.
        follow(event);
        const leaves = offset.value > innerWidth / 3;
        stay();
        if (leaves) pressBackKey();
      },
      touchcancel: stay,
    },
  };
}
