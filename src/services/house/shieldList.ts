import { ref } from 'vue';
import { listIn } from '@/platform/storage';
import { storage } from '@/utils/storage';

/** Kinds of records that a user can hide from view. */
export type ShieldKind = '房源' | '新房' | '客源';

const read = (kind: ShieldKind) => listIn<string>(storage.getStorageSync(kind));

/** The records that the signed-in user has hidden on this phone. */
export const shieldList = {
  shield(kind: ShieldKind, id: unknown) {
    storage.setStorageSync(kind, [...new Set([...read(kind), String(id)])]);
  },
  unshield(kind: ShieldKind, id: unknown) {
    storage.setStorageSync(
      kind,
      read(kind).filter((known) => known !== String(id)),
    );
  },
  isShielded: (kind: ShieldKind, id: unknown) => read(kind).includes(String(id)),
};

/** Whether the record of a detail page is hidden, and how the page shows it again. */
export function useShield(kind: ShieldKind, id: unknown) {
  const shielded = ref(shieldList.isShielded(kind, id));
  function unshield() {
    shieldList.unshield(kind, id);
    shielded.value = false;
  }
  return { shielded, unshield };
}
