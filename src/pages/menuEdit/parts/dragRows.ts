import { computed, onScopeDispose, shallowRef, type Ref } from 'vue';
import { globalData } from '@/app/globalData';

/** In px, of every row. */
export const rowHeight = 50;
const longPress = 300;

/** Lets rows be sorted: a long press on a handle lifts its row, which then follows the finger over the list. */
export function useDragRows<Row>(rows: Ref<Row[]>, sorted: () => void) {
  const lifted = shallowRef<{ row: Row; from: number; touched: number; moved: number; highest: number }>();
  let timer: ReturnType<typeof setTimeout>;

  function press({ pointerId, clientY, currentTarget }: PointerEvent, row: Row) {
    const handle = currentTarget as HTMLElement;
    // The list gets the pointer events, because the handle itself moves in the document.
    handle.closest('ul')!.setPointerCapture(pointerId);
    const belowTitle = handle.getBoundingClientRect().top - globalData.customBar;
    timer = setTimeout(() => {
      const from = rows.value.indexOf(row);
      lifted.value = { row, from, touched: clientY, moved: 0, highest: -Math.min(from * rowHeight, Math.max(0, belowTitle)) };
    }, longPress);
  }

  function move({ clientY }: PointerEvent) {
    if (!lifted.value) return;
    const { row, from, touched, highest } = lifted.value;
    const last = rows.value.length - 1;
    const moved = Math.min((last - from) * rowHeight, Math.max(highest, clientY - touched));
    lifted.value = { ...lifted.value, moved };

    const place = from + Math.trunc(moved / rowHeight);
    if (rows.value[place] === row) return;
    const others = rows.value.filter((other) => other !== row);
    rows.value = [...others.slice(0, place), row, ...others.slice(place)];
    sorted();
  }

  function drop() {
    clearTimeout(timer);
    lifted.value = undefined;
  }
  onScopeDispose(drop);

  return {
    lifted: computed(() => lifted.value?.row),
    /** Of the lifted row, in px from the top of the list. */
    top: computed(() => (lifted.value ? lifted.value.from * rowHeight + lifted.value.moved : 0)),
    press,
    /** For the list. */
    handlers: { pointermove: move, pointerup: drop, pointercancel: drop },
  };
}
