import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import type { Endpoints } from './endpoints';

const root = join(fileURLToPath(import.meta.url), '../..');

/**
 * Joins the tables of all files in a folder, so there is no list to maintain. With `lenient`, a file that fails is reported
 * and skipped, so that unfinished work in one area does not stop the others.
 */
export async function loadFolder<Entry>(folder: string, lenient = false) {
  const found: Record<string, Entry> = {};
  const owners: Record<string, string> = {};
  const files = readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .map((file) => join(folder, file))
    .sort();
  for (const file of files) {
    try {
      const { default: table } = (await import(pathToFileURL(join(root, file)).href)) as { default?: Record<string, Entry> };
      if (!table) throw new Error(`backoffice/${file} has no default export`);
      mergeEndpoints(found, owners, file, table);
    } catch (error) {
      if (!lenient) throw error;
      console.error(`SKIPPED backoffice/${file}: ${String(error)}`);
    }
  }
  return found;
}

export const loadEndpoints = (lenient?: boolean): Promise<Endpoints> => loadFolder('api', lenient);

export function mergeEndpoints<Entry>(
  found: Record<string, Entry>,
  owners: Record<string, string>,
  file: string,
  table: Record<string, Entry>,
) {
  for (const path of Object.keys(table))
    if (owners[path]) throw new Error(`${path} is answered by both backoffice/${owners[path]} and backoffice/${file}`);
  for (const path of Object.keys(table)) owners[path] = file;
  Object.assign(found, table);
}
