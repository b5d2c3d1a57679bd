import { mount } from '@vue/test-utils';
import { expect, test } from 'vitest';
import PullArea from './PullArea.vue';

function pull(distance: number, scrollTop = 0, refreshing = false) {
  const scroller = document.createElement('div');
  const area = mount(PullArea, { props: { scroller, threshold: 300, refreshing }, global: { stubs: { FLoadingAnimation: true } } });
  const touch = (type: string, pageY: number) => scroller.dispatchEvent(Object.assign(new Event(type), { touches: [{ pageY }] }));
  Object.defineProperty(scroller, 'scrollTop', { value: scrollTop });
  touch('touchstart', 100);
  touch('touchmove', 100 + distance);
  touch('touchend', 100 + distance);
  return area.emitted('refresh')?.length ?? 0;
}

test.each([
  ['far enough', pull(301), 1],
  ['not beyond the threshold', pull(300), 0],
  ['almost at the top', pull(301, 19), 1],
  ['below the top', pull(301, 20), 0],
  ['while a refresh runs', pull(400, 0, true), 0],
])('a pull %s', (_, refreshes, expected) => expect(refreshes).toBe(expected));
