import { readdirSync } from 'node:fs';
import { join, relative } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Endpoints } from './endpoints';

const apiDir = fileURLToPath(new URL('../api', import.meta.url));

/** Every file under api/ belongs to the service; no list to keep. */
export async function loadEndpoints() {
  const found: Endpoints = {};
  const owners: Record<string, string> = {};
  const files = readdirSync(apiDir, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .sort();
  for (const file of files) {
    const path = join(apiDir, file);
    const { default: table } = (await import(path)) as { default?: Endpoints };
    if (!table) throw new Error(`backoffice/api/${relative(apiDir, path)} has no default export: export default endpoints({ … })`);
    mergeEndpoints(found, owners, file, table);
  }
  return found;
}

export function mergeEndpoints(found: Endpoints, owners: Record<string, string>, file: string, table: Endpoints) {
  for (const [path, handler] of Object.entries(table)) {
    if (owners[path]) throw new Error(`${path} is answered by both backoffice/api/${owners[path]} and backoffice/api/${file}`);
    found[path] = handler;
    owners[path] = file;
  }
}
