import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';

/** What a file in `drawn/` exports, by the path on the file host without its ending. */
interface Drawings {
  drawn?: Record<string, string>;
  /** Frame by frame. */
  animated?: Record<string, string[]>;
}

/** Two areas may name the same path only for the same drawing. */
export function gather<Drawing>(tables: (Record<string, Drawing> | undefined)[]) {
  const all: Record<string, Drawing> = {};
  for (const [path, drawing] of tables.flatMap((table) => Object.entries(table ?? {}))) {
    if (path in all && String(all[path]) !== String(drawing)) throw new Error(`picture "${path}" is drawn in two ways`);
    all[path] = drawing;
  }
  return all;
}

const folder = join(import.meta.dirname, 'drawn');
const files = readdirSync(folder).filter((name) => name.endsWith('.ts'));
const areas = await Promise.all(files.map((name): Promise<Drawings> => import(/* @vite-ignore */ pathToFileURL(join(folder, name)).href)));

export const drawn = gather(areas.map((area) => area.drawn));
export const animated = gather(areas.map((area) => area.animated));
