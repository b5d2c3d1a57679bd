import { getCurrentInstance, onMounted, shallowRef } from 'vue';

/** The page that a component stands on: what is drawn there no row or panel moves or cuts. */
export function usePageRoot() {
  const root = shallowRef<HTMLElement | null>();
  const instance = getCurrentInstance()!;
  onMounted(() => (root.value = (instance.vnode.el as Node).parentElement?.closest<HTMLElement>('.page')));
  return root;
}
