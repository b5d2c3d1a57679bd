import { defineComponent, Fragment, h, nextTick, onMounted, onScopeDispose, ref, shallowRef, watch, type PropType } from 'vue';
import { leastMoved, offsetOf, windowOf } from './window';

/** Up to this length, all rows of a list are in the document. */
const shortList = 60;

/** Rows are drawn this many screens before they come into view. */
const reach = 1;

/** Rows of the first frame, and of each one after it: no frame may take long. */
const firstRows = 5;
const moreRows = 2;

/** Draws the rows of a list. Of a long list, only the rows near the screen are in the document. */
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
    /** How many rows may be in the document now. */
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

    /** The rows that are needed after scrolling by so many px more. */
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

    /** Runs once per frame, and goes on until all rows near the screen are drawn. */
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
        // Rows were added or removed above the screen: the list scrolls, so that the visible rows stay where they are.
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
