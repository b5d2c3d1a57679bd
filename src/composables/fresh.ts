import { usePage } from '@/app/page';
import { changesOf, type RecordKind } from '@/utils/changes';

const fiveMinutes = 300_000;

const isOld = {
  /** From another day. */
  list: (loadedAt: number) => new Date(loadedAt).toDateString() !== new Date().toDateString(),
  detail: (loadedAt: number) => Date.now() - loadedAt > fiveMinutes,
};

/**
 * Loads a list or a detail again when its page shows again, if a record of these kinds was changed in the app since it was loaded,
 * or if it is old. Lists and loads take the kinds as their option `shows`. What loads in another way tells when it does so.
 */
export function useFresh(what: keyof typeof isOld, shows: RecordKind | RecordKind[], reload: () => unknown) {
  let last: { at: number; changes: number } | undefined;

  const check = async () => {
    if (last && (last.changes !== changesOf(shows) || isOld[what](last.at))) await reload();
  };
  usePage().onShow(check);

  return {
    /** For pages above that show the same record. */
    check,
    begins: () => void (last = { at: Date.now(), changes: changesOf(shows) }),
    /** What is shown is as old as before. */
    fails: () => void (last = { at: 0, changes: 0 }),
    /** The page already shows the changes made so far. */
    knows: () => void (last && (last.changes = changesOf(shows))),
  };
}
