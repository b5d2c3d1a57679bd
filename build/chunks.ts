import type { Rolldown } from 'vite';

type Group = Rolldown.CodeSplittingGroup;
type Context = Parameters<Exclude<Group['name'], string>>[1];

/** Packages that nearly every page needs. */
const everyday =
  /node_modules\/(@vue|vue|pinia|dayjs|@vant|@capacitor\/core)\/|node_modules\/vant\/es\/(utils|composables|style|loading|pull-refresh)\//;

/** Whether a module brings no page and no other package with it, however far its imports go. */
function isLight(id: string, context: Context, seen = new Set<string>()): boolean {
  if (seen.has(id)) return true;
  seen.add(id);
  if (id.includes('node_modules/')) return everyday.test(id);
  if (/\/src\/(pages|kit)\//.test(id)) return false;
  return context.getModuleInfo(id)?.importedIds.every((other) => isLight(other, context, seen)) ?? true;
}

/**
 * Left to itself the bundler makes a file of every set of modules that the same pages share: hundreds of tiny ones.
 * So the start is one file, and what many pages share is another, which is fetched once the workbench is drawn.
 */
export const chunkGroups: Group[] = [
  { name: 'start', tags: ['$initial'], priority: 2 },
  { name: (id, context) => (isLight(id, context) ? 'shared' : null), minShareCount: 3, priority: 1 },
];
