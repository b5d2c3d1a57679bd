import { randomUUID } from 'node:crypto';
import { extname } from 'node:path';
import type { UploadedFile } from './endpoints';

const stored = new Map<string, UploadedFile>();

/** Keeps a file in memory and gives its path on the file host. */
export function storeFile(file: UploadedFile, folder = '/upload') {
  const path = `${folder}/${randomUUID()}${extname(file.name).toLowerCase()}`;
  stored.set(path, file);
  return path;
}

export const storedFile = (path: string) => stored.get(path);
