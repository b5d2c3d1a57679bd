import { defineComponent, Fragment, h, onMounted, onScopeDispose, ref, shallowRef, watch, type PropType } from 'vue';
import { windowOf } from './window';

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
  setup(props, { slots }) {
    const body = ref<HTMLElement>();
    const heights: number[] = [];
    let scroller: HTMLElement | null = null;
    let limit = firstRows;
    let frame = 0;

    function find() {
      const count = props.rows.length;
      if (count <= shortList) return windowOf(count, heights, -Infinity, Infinity, limit);
      const height = scroller?.clientHeight ?? window.innerHeight;
      const top = scroller ? scroller.getBoundingClientRect().top - body.value!.getBoundingClientRect().top : 0;
      return windowOf(count, heights, top - reach * height, top + (1 + reach) * height, limit);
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

    /** Once a frame, however much was scrolled; goes on until all rows may stand. */
    function schedule() {
      frame ||= requestAnimationFrame(() => {
        frame = 0;
        if (limit < props.rows.length) {
          limit += moreRows;
          schedule();
        }
        update();
      });
    }

    watch(
      () => props.rows,
      () => {
        measure();
        shown.value = find();
        schedule();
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
