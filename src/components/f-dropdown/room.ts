import { nextTick, onBeforeUnmount, onMounted, reactive, type ShallowRef } from 'vue';
import { showField } from '@/app/showField';

type Part = Readonly<ShallowRef<HTMLElement | null>>;

/** With less room than this, in px, a menu shows hardly more than its buttons. */
const enough = 240;

const box = (element: Element) => element.getBoundingClientRect();
const cutsOff = (element: Element) => getComputedStyle(element).overflowY !== 'visible';
const sticks = (element: Element) => getComputedStyle(element).position === 'sticky';

function around(element: Element) {
  const found: Element[] = [];
  for (let one = element.parentElement; one; one = one.parentElement) found.push(one);
  return found;
}

/**
 * The space for an open menu: down to the end of the page, or of the list that contains the bar if that ends higher. The soft
 * keyboard changes it while the menu is open.
 */
export function useRoom(bar: Part, panel: Part) {
  const room = reactive({ height: 0, meetsHomeBar: false, isFull: false });

  function measure(titles: Element, menu: Element) {
    const end = Math.min(
      innerHeight,
      ...around(titles)
        .filter(cutsOff)
        .map((frame) => box(frame).bottom),
    );
    room.height = end - box(titles).bottom;
    room.meetsHomeBar = end === innerHeight;
    // Less than the height of a home bar is free below it.
    room.isFull = room.height - menu.clientHeight < 40;
  }

  /** If a list shows other things above the bar, this scrolls the bar to the top of the list. */
  function goUp(titles: Element) {
    const frames = around(titles);
    const list = frames.find(cutsOff);
    const sticky = frames.find(sticks);
    if (list && sticky && list.contains(sticky)) list.scrollTop += box(sticky).top - box(list).top;
  }

  async function fit() {
    if (!bar.value || !panel.value?.offsetParent) return;
    measure(bar.value, panel.value);
    if (room.height < enough) {
      goUp(bar.value);
      measure(bar.value, panel.value);
    }
    await nextTick();
    showField();
  }

  // This runs one frame later, because its own changes would start the observer again.
  const resized = new ResizeObserver(() => requestAnimationFrame(fit));
  onMounted(() => {
    resized.observe(document.body);
    if (panel.value) resized.observe(panel.value);
  });
  onBeforeUnmount(() => resized.disconnect());

  return room;
}
