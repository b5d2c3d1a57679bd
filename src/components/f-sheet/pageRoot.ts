import { getCurrentInstance, onMounted, shallowRef } from 'vue';

/** The element of the page that this component is on. What is drawn there is not moved or cut off by a row or panel. */
export function usePageRoot() {
  const root = shallowRef<HTMLElement | null>();
  const instance = getCurrentInstance()!;
  onMounted(() => (root.value = (instance.vnode.el as Node).parentElement?.closest<HTMLElement>('.page')));
  return root;
}
