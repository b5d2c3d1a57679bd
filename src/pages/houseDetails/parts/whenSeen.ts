/*
 * Ties an IntersectionObserver to the component's root element and disconnects it before the
 * callback runs, so a later intersection cannot run it twice.
 */
import { getCurrentInstance, onMounted, onScopeDispose } from 'vue';

/** Runs once, when the component first comes into view. */
export function useWhenSeen(run: () => unknown) {
  const instance = getCurrentInstance()!;
  const observer = new IntersectionObserver((entries) => {
    if (!entries.some(({ isIntersecting }) => isIntersecting)) return;
    observer.disconnect();
    run();
  });
  onMounted(() => observer.observe(instance.vnode.el as Element));
  onScopeDispose(() => observer.disconnect());
}
