import { readFile } from 'node:fs/promises';
import { basename } from 'node:path';

const folder = new URL('../documents/', import.meta.url);

/** A page of text of the file host, the same in the folder of every edition. */
export const documentAt = async (path: string) =>
  path.endsWith('.html') ? readFile(new URL(encodeURIComponent(basename(path)), folder)).catch(() => undefined) : undefined;
