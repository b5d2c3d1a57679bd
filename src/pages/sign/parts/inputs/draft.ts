import { computed, ref, type Ref } from 'vue';
import { clone } from '@/utils/clone';

/** `type` is the key of the field that the popup was opened for. */
export type Result<Value = unknown> = { type: string; value: Value };
export type Answers<Value> = { result: [result: Result<Value>] };

export interface Popup {
  open(type: string, record?: unknown): void;
}

/** The common part of all popups for fields: it edits a copy of the field's record, which `start` completes, and returns it. */
export function useDraft<Value>(emit: (event: 'result', result: Result<Value>) => void, start: (record?: Value) => Value) {
  const shown = ref(false);
  const draft = ref(start()) as Ref<Value>;
  let type = '';

  function open(fieldKey: string, record?: Value) {
    type = fieldKey;
    draft.value = start(clone(record));
    shown.value = true;
  }

  const answer = (value: Value) => emit('result', { type, value: clone(value) });

  function confirm(value = draft.value) {
    answer(value);
    shown.value = false;
  }

  /** For `v-bind` on the popup's `InputSheet`. */
  const sheet = computed(() => ({ show: shown.value, 'onUpdate:show': (show: boolean) => (shown.value = show) }));

  return { draft, sheet, open, answer, confirm };
}
