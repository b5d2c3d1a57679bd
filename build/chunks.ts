import type { Rolldown } from 'vite';

type Group = Rolldown.CodeSplittingGroup;
type Context = Parameters<Exclude<Group['name'], string>>[1];

/** Packages that nearly every page needs. */
const everyday =
  /node_modules\/(@vue|vue|pinia|dayjs|@vant|@capacitor\/core)\/|node_modules\/vant\/es\/(utils|composables|style|loading|pull-refresh)\//;

/** Whether a module imports no page and no other package, neither itself nor through other modules. */
function isLight(id: string, context: Context, seen = new Set<string>()): boolean {
  if (seen.has(id)) return true;
  seen.add(id);
  if (id.includes('node_modules/')) return everyday.test(id);
  if (/\/src\/(pages|kit)\//.test(id)) return false;
  return context.getModuleInfo(id)?.importedIds.every((other) => isLight(other, context, seen)) ?? true;
}

/**
 * By default the bundler makes a file for every group of modules that the same pages share: hundreds of tiny files. So the
 * start is one file, and what many pages share is another, which is loaded after the workbench is drawn.
 */
export const chunkGroups: Group[] = [
  { name: 'start', tags: ['$initial'], priority: 2 },
  { name: (id, context) => (isLight(id, context) ? 'shared' : null), minShareCount: 3, priority: 1 },
];
