/**
 * Computes a bubble's offsets from the page edges: first the free space around the trigger, then
 * the side, then the position along it. The same steps serve both directions, since `depth`,
 * `breadth`, `start` and `end` are picked by the wanted side.
 */
export type Side = 'top' | 'bottom' | 'left' | 'right';

interface Size {
  width: number;
  height: number;
}
type Edges = Partial<Record<Side, number>>;

const opposite: Record<Side, Side> = { top: 'bottom', bottom: 'top', left: 'right', right: 'left' };
const arrowInset = 12;

/** Where a bubble stands beside its trigger: on the wanted side if there is room, and inside the page. All in px. */
export function place(wanted: Side, trigger: Size & { top: number; left: number }, bubble: Size, page: Size) {
  const space: Record<Side, number> = {
    top: trigger.top,
    bottom: page.height - trigger.top - trigger.height,
    left: trigger.left,
    right: page.width - trigger.left - trigger.width,
  };
  const isVertical = wanted === 'top' || wanted === 'bottom';
  const [depth, breadth] = isVertical ? (['height', 'width'] as const) : (['width', 'height'] as const);
  const [start, end]: [Side, Side] = isVertical ? ['left', 'right'] : ['top', 'bottom'];

  // A bubble 90 high with only 60 above its trigger goes below; an exact fit stays.
  const side = bubble[depth] > space[wanted] ? opposite[wanted] : wanted;
  const edges: Edges = { [opposite[side]]: space[opposite[side]] + trigger[depth] };

  const overhang = (bubble[breadth] - trigger[breadth]) / 2;
  // Without room to centre, the bubble lines up with the trigger's own edge: an overhang of 40
  // with 15 free gives `right: 15`.
  if (overhang > space[end]) return { side, edges: { ...edges, [end]: space[end] }, arrow: { [end]: arrowInset } as Edges };
  if (overhang > space[start]) return { side, edges: { ...edges, [start]: space[start] }, arrow: { [start]: arrowInset } as Edges };
  return { side, edges: { ...edges, [start]: space[start] - overhang }, arrow: undefined };
}
