import { defineComponent, Fragment, h, nextTick, onMounted, onScopeDispose, ref, shallowRef, watch, type PropType } from 'vue';
import { leastMoved, offsetOf, windowOf } from './window';

/** Lists up to this length stand in the document as a whole. */
const shortList = 60;

/** Rows are there this many screens before they come into view. */
const reach = 1;

/** Rows of the first frame, and of each one after it: no frame may take long. */
const firstRows = 5;
const moreRows = 2;

/** Draws the rows of a list; of a long one only those near the screen stand in the document. */
export default defineComponent({
  props: {
    rows: { type: Array as PropType<readonly unknown[]>, required: true },
    idOf: Function as PropType<(row: never) => unknown>,
  },
  emits: {
    /** Where the rows on the screen begin and end, as parts of the whole list from 0 to 1. */
    seen: (from: number, to: number) => from <= to,
  },
  setup(props, { slots, emit }) {
    const body = ref<HTMLElement>();
    const heights: number[] = [];
    let scroller: HTMLElement | null = null;
    /** How many rows may stand. */
    let limit = firstRows;
    let frame = 0;

    /** What the screen shows, in px from the first row's top. */
    function view() {
      const height = scroller?.clientHeight ?? window.innerHeight;
      const top = scroller ? scroller.getBoundingClientRect().top - body.value!.getBoundingClientRect().top : 0;
      return { top, height };
    }

    function onScreen(count: number) {
      const { top, height } = view();
      return windowOf(count, heights, top, top + height);
    }

    /** What must stand, once the list has been scrolled by so many px more. */
    function find(scrolled = 0) {
      const count = props.rows.length;
      if (count <= shortList) return windowOf(count, heights, -Infinity, Infinity, limit);
      const { top, height } = view();
      return windowOf(count, heights, top + scrolled - reach * height, top + scrolled + (1 + reach) * height, limit);
    }
    const shown = shallowRef(find());

    /** From top to top, so that margins count. */
    function measure() {
      const tops = Array.from(body.value!.children, (row) => row.getBoundingClientRect().top);
      tops.slice(1).forEach((top, position) => (heights[shown.value.start + position] = top - tops[position]!));
    }

    function update() {
      const next = find();
      if (next.start === shown.value.start && next.end === shown.value.end) return;
      measure();
      shown.value = find();
    }

    function tellSeen() {
      const count = props.rows.length;
      if (!count || !scroller?.clientHeight) return;
      const { start, end } = onScreen(count);
      emit('seen', start / count, end / count);
    }

    /** Once a frame, however much was scrolled; goes on until all that are near the screen stand. */
    function schedule() {
      frame ||= requestAnimationFrame(() => {
        frame = 0;
        update();
        if (shown.value.end - shown.value.start === limit) {
          limit += moreRows;
          schedule();
        }
        tellSeen();
      });
    }

    const topOf = (row: number) => body.value?.children[row - shown.value.start]?.getBoundingClientRect().top;

    watch(
      () => props.rows,
      async (rows, before) => {
        measure();
        schedule();
        const moved = props.idOf && leastMoved(before, rows, props.idOf as (row: unknown) => unknown, onScreen(before.length));
        if (!moved) {
          shown.value = find();
          return;
        }
        // Rows were added or taken out above the screen: the list scrolls with those that are on it.
        const top = topOf(moved.from);
        shown.value = find(offsetOf(moved.to, heights) - offsetOf(moved.from, heights));
        await nextTick();
        scroller!.scrollTop += (topOf(moved.to) ?? top!) - top!;
      },
    );

    // Its first report comes with the first frame.
    const resized = new ResizeObserver(schedule);
    onMounted(() => {
      scroller = body.value!.closest<HTMLElement>('.f-list')!;
      scroller.addEventListener('scroll', schedule, { passive: true });
      resized.observe(scroller);
    });
    onScopeDispose(() => {
      cancelAnimationFrame(frame);
      scroller?.removeEventListener('scroll', schedule);
      resized.disconnect();
    });

    const drawRow = (row: unknown, index: number) =>
      h(Fragment, { key: String(props.idOf?.(row as never) ?? index) }, slots.default?.({ row, index }));

    return () => {
      const { start, end, before, after } = shown.value;
      return h(
        'div',
        { ref: body, style: { paddingTop: `${before}px`, paddingBottom: `${after}px` } },
        props.rows.slice(start, end).map((row, position) => drawRow(row, start + position)),
      );
    };
  },
});
