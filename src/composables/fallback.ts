import { watchEffect } from 'vue';

/**
 * For chips of which one must always be chosen: if the user removes the last one, `value` is chosen again, unless something else
 * replaces it.
 */
export function useFallback(chosen: () => string[], value: string, isReplaced = () => false) {
  watchEffect(() => {
    if (!chosen().length && !isReplaced()) chosen().push(value);
  });
}
