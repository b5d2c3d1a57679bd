/*
 * Checks how far a page moves during an edge swipe.
 */
import { expect, test } from 'vitest';
import { useEdgeSwipe } from './edgeSwipe';

test('on an iPhone a page follows the finger from the left edge', () => {
  window.device!.set('platform', 'ios');
  const { offset, swipe } = useEdgeSwipe(() => true);
  // An iPhone changes one object while the finger moves.
  const finger = { clientX: 5, clientY: 400 };
  const event = { touches: [finger], changedTouches: [finger] } as unknown as TouchEvent;
  swipe.touchstart?.(event);
  // The offset is 100 only if the start was copied; a kept reference would also read 105 and give
  // 0.
  finger.clientX = 105;
  swipe.touchmove?.(event);
  expect(offset.value).toBe(100);
});
