/*
 * Plays one finger pull on a scroller and counts the refresh events it causes. Each gesture runs
 * while the table is built, so the test body only compares numbers.
 */
import { mount } from '@vue/test-utils';
import { expect, test } from 'vitest';
import PullArea from './PullArea.vue';

/**
 * The first move can differ from the last: 30 down with 40 aside is refused, although the pull
 * ends at 301.
 */
function pull(distance: number, { scrollTop = 0, refreshing = false, aside = 0, first = distance } = {}) {
  const scroller = document.createElement('div');
  const area = mount(PullArea, { props: { scroller, threshold: 300, refreshing }, global: { stubs: { FLoadingAnimation: true } } });
  // An iPhone changes one object while the finger moves.
  const finger = {};
  const touch = (type: string, down = 0, right = 0) => {
    Object.assign(finger, { clientX: 100 + right, clientY: 100 + down });
    scroller.dispatchEvent(Object.assign(new Event(type), { touches: [finger] }));
  };
  scroller.scrollTop = scrollTop;
  touch('touchstart');
  touch('touchmove', first, aside);
  touch('touchmove', distance, aside);
  touch('touchend', distance, aside);
  return area.emitted('refresh')?.length ?? 0;
}

// Both limits are tried on either side: 300 is too short and 301 is enough; a scrollTop of 19
// still counts as the top and 20 does not.
test.each([
  ['far enough', pull(301), 1],
  ['not beyond the threshold', pull(300), 0],
  ['almost at the top', pull(301, { scrollTop: 19 }), 1],
  ['below the top', pull(301, { scrollTop: 20 }), 0],
  ['while a refresh runs', pull(400, { refreshing: true }), 0],
  ['that began sideways', pull(301, { aside: 40, first: 30 }), 0],
  ['that began upwards', pull(301, { first: -10 }), 0],
])('a pull %s', (_, refreshes, expected) => expect(refreshes).toBe(expected));
