import { computed, markRaw, shallowReactive, watch, type Component } from 'vue';
import { addLayer } from './layers';
import { forgetWithUser } from './memory';
import { currentPage, topPage, type PageEntry } from './stack';

export { $toast } from './toast';

/** A question or choice above everything, drawn by the host at the root. It belongs to the page that asks. */
interface Overlay {
  id: number;
  page?: PageEntry;
  component: Component;
  props: object;
  answer: (value?: unknown) => void;
}

export interface DialogOptions {
  title?: string;
  content?: string;
  confirmText?: string;
  cancelText?: string;
  /** The confirming button is red. */
  danger?: boolean;
  confirmColor?: string;
  cancelColor?: string;
}

export interface DateOptions {
  title?: string;
  /** In the same format as the answer; today when empty. */
  value?: string;
  min?: Date;
  max?: Date;
  /** What is picked: "2026-01-31", "2026-01" or "2026-01-31 18:30". */
  kind?: 'date' | 'month' | 'datetime';
}

export const overlays = shallowReactive<Overlay[]>([]);
let count = 0;

async function ask<T>(load: () => Promise<{ default: Component }>, props: object): Promise<T | undefined> {
  const page = currentPage();
  const { default: component } = await load();
  if (page !== currentPage()) return undefined;
  return new Promise((resolve) => {
    const overlay: Overlay = {
      id: ++count,
      page,
      component: markRaw(component),
      props,
      answer(value) {
        removeLayer();
        const position = overlays.indexOf(overlay);
        if (position < 0) return;
        overlays.splice(position, 1);
        resolve(value as T | undefined);
      },
    };
    const removeLayer = addLayer(() => overlay.answer());
    overlays.push(overlay);
  });
}

/** Closes every open question without an answer, as the back key does. */
export const leaveAll = () => [...overlays].forEach(({ answer }) => answer());

// Once its page is covered or gone, an answer would be about something that the user no longer sees.
watch(topPage, () => overlays.filter(({ page }) => page !== currentPage()).forEach(({ answer }) => answer()));

const dialog = (options: object) => ask<boolean>(() => import('./DialogOverlay.vue'), options);

/** Asks a yes-or-no question; closing it means no. */
export const confirm = async (options: DialogOptions) => !!(await dialog(options));

/** Shows a message that the user must confirm; resolves when they have. */
export async function tell(content: string, title = '提示', confirmText = '我知道了') {
  await dialog({ title, content, confirmText, hiddenCancel: true });
}

export interface Choice {
  text: string;
  danger?: boolean;
  disabled?: boolean;
}

/** Offers a sheet of choices; resolves with the position of the one tapped, or with nothing. */
export const choose = (items: (string | Choice)[], tip = '') =>
  ask<number>(() => import('./ChoiceSheet.vue'), { items: items.map((item) => (typeof item === 'string' ? { text: item } : item)), tip });

export const pickDate = (options: DateOptions = {}) => ask<string>(() => import('./DateSheet.vue'), options);

/** Shows pictures in full size, beginning with one of them. */
export const previewPictures = (pictures: string[], first = 0) => ask<void>(() => import('./PicturePreview.vue'), { pictures, first });

const waits = shallowReactive(new Map<symbol, { text: string; page?: PageEntry; blocks: boolean }>());
// The calls of an ended session may never end.
forgetWithUser(() => waits.clear());

/** Something is being saved, uploaded or loaded, perhaps by a page that the user has left. */
export const isWorking = () => waits.size > 0;

/** An indicator shows only on its own page: if the user has left that page, or the session has ended, its call may never end. */
const shownWaits = computed(() => [...waits.values()].filter(({ page }) => page === currentPage()));
export const busyText = computed(() => shownWaits.value.at(-1)?.text);
export const isBlocked = computed(() => shownWaits.value.some(({ blocks }) => blocks));

/** Shows the indicator until the returned function is called; several may overlap. Without `blocks` the user can go on working. */
export function busy(text = '', { blocks = true, page = currentPage() } = {}) {
  const key = Symbol(text);
  waits.set(key, { text, page, blocks });
  return () => void waits.delete(key);
}
