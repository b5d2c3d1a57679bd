import { randomUUID } from 'node:crypto';
import { createReadStream, createWriteStream, mkdirSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir, userInfo } from 'node:os';
import { extname, join } from 'node:path';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import type { UploadedFile } from './endpoints';

/** Bytes in a file on the disk. This server chooses the name of the file. */
export interface Piece {
  file: string;
  size: number;
}

/** An object of the store: its pieces in order. The pieces of a large video are never copied into one file. */
export interface StoredObject {
  type: string;
  pieces: Piece[];
}

/** Each user has a folder. In a container the user may have a number only. */
const folders = join(tmpdir(), `kestrum-files-${process.getuid?.() ?? userInfo().username}`);
const folder = join(folders, String(process.pid));
mkdirSync(folder, { recursive: true });

const remove = (path: string) => rmSync(path, { recursive: true, force: true });
process.on('exit', () => remove(folder));

function isRunning(pid: string) {
  try {
    return process.kill(Number(pid), 0);
  } catch {
    return false;
  }
}
/** Deletes the files of servers that were killed and could not do it themselves. */
for (const pid of readdirSync(folders)) if (!isRunning(pid)) remove(join(folders, pid));

const objects = new Map<string, StoredObject>();

/** How much the company may store. A test sets a smaller number to fill it. */
const storage = { quota: 100 * 2 ** 30 };

export const sizeOf = ({ pieces }: StoredObject) => pieces.reduce((sum, { size }) => sum + size, 0);
export const storageIsFull = () => [...objects.values()].reduce((sum, object) => sum + sizeOf(object), 0) >= storage.quota;

const newFile = () => join(folder, randomUUID());

/** Keeps a small file and gives its path on the file host. */
export function storeFile({ name, type, bytes }: UploadedFile, directory = '/upload') {
  const file = newFile();
  writeFileSync(file, bytes);
  const path = `${directory}/${randomUUID()}${extname(name).toLowerCase()}`;
  objects.set(path, { type, pieces: [{ file, size: bytes.length }] });
  return path;
}

/** Writes the data to the disk while it arrives. */
export async function keepPiece(content: Readable): Promise<Piece> {
  const file = newFile();
  const target = createWriteStream(file);
  await pipeline(content, target);
  return { file, size: target.bytesWritten };
}

export const discard = ({ file }: Piece) => remove(file);

export const storeObject = (path: string, object: StoredObject) => void objects.set(path, object);
export const storedFile = (path: string) => objects.get(path);

async function* bytes({ pieces }: StoredObject, start: number, end: number) {
  let offset = 0;
  for (const { file, size } of pieces) {
    const from = Math.max(start - offset, 0);
    const to = Math.min(end - offset, size - 1);
    if (from <= to) yield* createReadStream(file, { start: from, end: to });
    offset += size;
  }
}

/** The object's bytes from `start` to `end`, both included. */
export const readObject = (object: StoredObject, start = 0, end = sizeOf(object) - 1) => Readable.from(bytes(object, start, end));
