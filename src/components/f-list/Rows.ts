import { defineComponent, Fragment, getCurrentInstance, h, type VNode } from 'vue';
import RowWindow from './RowWindow';

/** The rows of the page's `v-for`; content of another shape comes as it is. */
function rowsOf(content: VNode[]): VNode[] {
  const [only, ...others] = content;
  return only?.type === Fragment && !others.length ? rowsOf(only.children as VNode[]) : content;
}

/**
 * The rows of a list. Those far from the screen don't stand in the document, so what a row must remember
 * belongs to the page. They are drawn anew when their own data changes, not with every flag of the list.
 */
export default defineComponent({
  setup(_, { slots }) {
    const { proxy } = getCurrentInstance()!;
    const drawAgain = () => proxy!.$forceUpdate();
    return () => h(RowWindow, { rows: rowsOf(slots.default?.() ?? []), onDrawAgain: drawAgain });
  },
});
