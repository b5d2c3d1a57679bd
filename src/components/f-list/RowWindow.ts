import { defineComponent, h, onMounted, onScopeDispose, ref, shallowRef, watch, type VNode } from 'vue';
import { windowOf, type RowWindow } from './window';

/** Lists up to this length stand in the document as a whole. */
const shortList = 60;

/** Rows are there this many screens before they come into view. */
const reach = 1;

const whole: RowWindow = { start: 0, end: Infinity, before: 0, after: 0 };
const holds = ({ start, end }: RowWindow, row: number) => row >= start && row < end;

/** Of a long list only the rows near the screen stand in the document. */
export default defineComponent({
  props: { rows: { type: Array<VNode>, required: true } },
  /** A drawing of a row serves once: for rows that come back it takes new ones. */
  emits: ['drawAgain'],
  setup(props, { emit }) {
    const body = ref<HTMLElement>();
    const heights: number[] = [];
    let scroller: HTMLElement | null = null;

    function find() {
      if (props.rows.length <= shortList) return whole;
      const height = scroller?.clientHeight ?? window.innerHeight;
      const top = scroller ? scroller.getBoundingClientRect().top - body.value!.getBoundingClientRect().top : 0;
      return windowOf(props.rows.length, heights, top - reach * height, top + (1 + reach) * height);
    }
    const shown = shallowRef(find());

    /** From top to top, so that margins count. */
    function measure() {
      const tops = Array.from(body.value!.children, (row) => row.getBoundingClientRect().top);
      tops.slice(1).forEach((top, position) => (heights[shown.value.start + position] = top - tops[position]!));
    }

    function scrolled() {
      const old = shown.value;
      const next = find();
      if (next.start === old.start && next.end === old.end) return;
      measure();
      shown.value = find();
      const entering = props.rows.filter((_, row) => holds(shown.value, row) && !holds(old, row));
      if (entering.some(({ el }) => el)) emit('drawAgain');
    }

    watch(() => props.rows, () => {
      measure();
      shown.value = find();
    });

    const resized = new ResizeObserver(scrolled);
    onMounted(() => {
      scroller = body.value!.closest<HTMLElement>('.f-list')!;
      scroller.addEventListener('scroll', scrolled, { passive: true });
      resized.observe(scroller);
    });
    onScopeDispose(() => {
      scroller?.removeEventListener('scroll', scrolled);
      resized.disconnect();
    });

    return () => {
      const { start, end, before, after } = shown.value;
      return h('div', { ref: body, style: { paddingTop: `${before}px`, paddingBottom: `${after}px` } }, props.rows.slice(start, end));
    };
  },
});
