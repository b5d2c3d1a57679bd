import { ref } from 'vue';
import { system } from '@/platform/system';
import { directionOf, placeOf, type Place } from '@/utils/drag';
import { pressBackKey } from './history';
import { hasLayers } from './layers';
import { revealing } from './stack';

const edge = 24;

/** On iPhones a swipe from the left edge closes a page, unless a popup is open. Android has its own gesture for the back key. */
export function useEdgeSwipe(allowed: () => boolean) {
  const offset = ref(0);
  if (system.platform !== 'ios') return { offset, swipe: {} };

  let start: Place | undefined;
  let isSwipe = false;

  function follow(event: TouchEvent) {
    if (!start) return;
    const finger = placeOf(event.changedTouches[0]!);
    if (!isSwipe) {
      const direction = directionOf(start, finger);
      if (!direction) return;
      isSwipe = direction === 'right';
      if (!isSwipe) {
        start = undefined;
        return;
      }
    }
    // Nothing scrolls on the page while it moves.
    if (event.cancelable) event.preventDefault();
    offset.value = Math.max(0, finger.x - start.x);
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
        const finger = placeOf(touches[0]!);
        start = finger.x < edge && allowed() && !hasLayers() ? finger : undefined;
        isSwipe = false;
      },
      touchmove: follow,
      touchend(event: TouchEvent) {
        // After a quick swipe, the finger is further than the last move event said.
        follow(event);
        const leaves = offset.value > innerWidth / 3;
        stay();
        if (leaves) pressBackKey();
      },
      touchcancel: stay,
    },
  };
}
