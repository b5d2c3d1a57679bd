import { usePage } from '@/app/page';
import { changesOf, type RecordKind } from '@/utils/changes';

const fiveMinutes = 300_000;

const ages = {
  /** From another day. */
  list: (loadedAt: number) => new Date(loadedAt).toDateString() !== new Date().toDateString(),
  detail: (loadedAt: number) => Date.now() - loadedAt > fiveMinutes,
};

/**
 * Tells whether a list or a detail must be loaded again. Whatever loads it tells when it does so. It is for code that decides itself
 * when to look, such as a store; a page takes `useFresh`.
 */
export function freshness(what: keyof typeof ages, shows: RecordKind | RecordKind[]) {
  let last: { at: number; changes: number } | undefined;

  return {
    /** Before the first load, it is not old. */
    isOld: () => !!last && (last.changes !== changesOf(shows) || ages[what](last.at)),
    begins: () => void (last = { at: Date.now(), changes: changesOf(shows) }),
    /** What is shown is as old as before. */
    fails: () => void (last = { at: 0, changes: 0 }),
    /** What is shown includes the changes made so far. */
    knows: () => void (last && (last.changes = changesOf(shows))),
  };
}

/**
 * Loads a list or a detail again when its page shows again, if a record of these kinds was changed in the app since it was loaded,
 * or if it is old. Without any kind, only the age counts. `usePagedList` and `useLoad` call this if they have the option
 * `shows`, so call it only for what is loaded in another way.
 */
export function useFresh(what: keyof typeof ages, shows: RecordKind | RecordKind[], reload: () => unknown) {
  const fresh = freshness(what, shows);

  /** Pages above that show the same record call it too. */
  async function check() {
    if (fresh.isOld()) await reload();
  }
  usePage().onShow(check);

  return { ...fresh, check };
}
