/*
 * Checks `place` with one trigger size on one page: the flip to the opposite side, and the arrow
 * that is set only when the bubble can't be centred.
 */
import { expect, test } from 'vitest';
import { place, type Side } from './place';

const page = { width: 375, height: 800 };
const bubble = { width: 120, height: 90 };
const at = (left: number, top: number) => ({ left, top, width: 40, height: 20 });

// Edges count from the page edge of that name: `bottom: 400` on an 800 high page puts the bubble's
// lower edge at 400, the trigger's top.
test.each<[Side, ReturnType<typeof at>, object]>([
  ['top', at(160, 400), { side: 'top', edges: { bottom: 400, left: 120 } }],
  ['top', at(160, 60), { side: 'bottom', edges: { top: 80, left: 120 } }],
  ['bottom', at(320, 100), { side: 'bottom', edges: { top: 120, right: 15 }, arrow: { right: 12 } }],
  ['bottom', at(10, 750), { side: 'top', edges: { bottom: 50, left: 10 }, arrow: { left: 12 } }],
  ['right', at(300, 400), { side: 'left', edges: { right: 75, top: 365 } }],
  ['left', at(200, 10), { side: 'left', edges: { right: 175, top: 10 }, arrow: { top: 12 } }],
])('%s of a trigger at %j', (wanted, trigger, expected) =>
  expect(place(wanted, trigger, bubble, page)).toEqual({ arrow: undefined, ...expected }),
);
