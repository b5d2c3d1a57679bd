import { inject, onBeforeUnmount, onMounted, provide, shallowRef, type InjectionKey } from 'vue';

interface Standing {
  /** Its element on the screen. */
  place: () => Node;
}

type Join<Member> = (member: Member) => () => void;

const inOrder = (one: Standing, other: Standing) =>
  one.place().compareDocumentPosition(other.place()) & Node.DOCUMENT_POSITION_FOLLOWING ? -1 : 1;

/** Collects the components inside this one that join it, in the order of the screen: the menus of a bar, the fields of a form. */
export function useMembers<Member extends Standing>(key: InjectionKey<Join<Member>>) {
  const members = shallowRef<Member[]>([]);
  provide(key, (member) => {
    members.value = [...members.value, member].sort(inOrder);
    return () => (members.value = members.value.filter((other) => other !== member));
  });
  return members;
}

/** Joins the component around this one, from mounting until unmounting. */
export function useMembership<Member extends Standing>(key: InjectionKey<Join<Member>>, member: Member) {
  const join = inject(key, undefined);
  let leave: (() => void) | undefined;
  onMounted(() => (leave = join?.(member)));
  onBeforeUnmount(() => leave?.());
}
