import { watchEffect } from 'vue';

/** Chips of which one is always chosen: tapping the chosen one off brings `value` back, unless something else stands in for it. */
export function useFallback(chosen: () => string[], value: string, isReplaced = () => false) {
  watchEffect(() => {
    if (!chosen().length && !isReplaced()) chosen().push(value);
  });
}
