import { Capacitor } from '@capacitor/core';
import { bench } from './bench';
import { native } from './native';
import { getStorage, setStorage } from './storage';

/**
 * A path names a file of the phone. On phones it is the file's own address ("file://…"); in a browser
 * it is a "blob:" address that ends in "#" and the file's name, so that every path tells name and extension.
 */
export type FilePath = string;

const browserFiles = new Map<FilePath, Blob>();

/** The number of bytes that are passed between the app and the phone at a time, as Base64 text. */
const portion = 3 * 1024 * 1024;

/** A new, unique name for a file or folder. */
export const uniqueName = () => `${Date.now().toString(36)}${Math.random().toString(36).slice(2)}`;

/** The temporary files of one run of the app lie together, so that the next run can remove them. */
const runFolder = uniqueName();
const runFolderKey = 'runFolder';
const freshFolder = () => `${runFolder}/${uniqueName()}`;

const filesystem = async () => {
  const { Filesystem, Directory } = await import('@capacitor/filesystem');
  return { Filesystem, Directory };
};

const withoutTail = (path: FilePath) => path.split(/[?#]/)[0]!;

/** A name from outside may contain a path to another folder. */
const withoutFolders = (name: string) => name.split(/[/\\]/).pop()!;

/** The file's name with its extension. */
export function fileName(path: FilePath): string {
  const named = path.startsWith('blob:') ? (path.split('#')[1] ?? '') : withoutTail(path).split('/').pop()!;
  try {
    return withoutFolders(decodeURIComponent(named));
  } catch {
    return named;
  }
}

function blobOf(base64: string): Blob {
  const text = atob(base64);
  const bytes = new Uint8Array(text.length);
  // A shorter way to write this takes many times as long.
  for (let position = 0; position < text.length; position++) bytes[position] = text.charCodeAt(position);
  return new Blob([bytes]);
}

async function base64Of(blob: Blob): Promise<string> {
  const reader = new FileReader();
  await new Promise((done, failed) => {
    reader.onload = done;
    reader.onerror = () => failed(reader.error);
    reader.readAsDataURL(blob);
  });
  return String(reader.result).split(',')[1] ?? '';
}

/** Writes to the phone in portions, so that a long video is never in memory as a whole. */
async function write(blob: Blob, path: string, directory: 'CACHE' | 'DATA'): Promise<FilePath> {
  const { Filesystem, Directory } = await filesystem();
  const place = { path, directory: directory === 'CACHE' ? Directory.Cache : Directory.Data };
  const { uri } = await Filesystem.writeFile({ ...place, data: await base64Of(blob.slice(0, portion)), recursive: true });
  for (let start = portion; start < blob.size; start += portion) {
    await Filesystem.appendFile({ ...place, data: await base64Of(blob.slice(start, start + portion)) });
  }
  return uri;
}

function browserPath(blob: Blob, name: string): FilePath {
  const path = `${URL.createObjectURL(blob)}#${encodeURIComponent(name)}`;
  browserFiles.set(path, blob);
  return path;
}

/** Gives a path to a file that the app made, or got from the web view. */
export async function pathOf(blob: Blob, name: string): Promise<FilePath> {
  return native ? write(blob, `${freshFolder()}/${name}`, 'CACHE') : browserPath(blob, name);
}

/** A path in a new folder of the phone's cache, for something that the phone itself writes there. */
export async function freshPath(name: string): Promise<FilePath> {
  const { Filesystem, Directory } = await filesystem();
  const path = freshFolder();
  await Filesystem.mkdir({ path, directory: Directory.Cache, recursive: true });
  const { uri } = await Filesystem.getUri({ path, directory: Directory.Cache });
  return `${uri}/${encodeURIComponent(withoutFolders(name))}`;
}

/** An address under which the view can show the file; other addresses stay as they are. */
export function showFile(path: FilePath): string {
  return native && /^(file|content):/.test(path) ? Capacitor.convertFileSrc(path) : path;
}

/** The file's content, read when it is used. */
export async function fileOf(path: FilePath): Promise<Blob> {
  return browserFiles.get(path) ?? (await fetch(showFile(path))).blob();
}

/** The bytes from `start` up to, but without, `end`. */
export interface FilePart {
  start: number;
  end: number;
}

/** Reads a part of a file. A range request does not work, because Android returns more than that part. */
export async function readPart(path: FilePath, { start, end }: FilePart): Promise<Blob> {
  if (!native) return (await fileOf(path)).slice(start, end);
  const { Filesystem } = await filesystem();
  const parts: Blob[] = [];
  for (let offset = start; offset < end; offset += portion) {
    const { data } = await Filesystem.readFile({ path, offset, length: Math.min(portion, end - offset) });
    parts.push(typeof data === 'string' ? blobOf(data) : data);
  }
  return new Blob(parts);
}

export async function fileSize(path: FilePath): Promise<number> {
  if (!native) return (await fileOf(path)).size;
  const { Filesystem } = await filesystem();
  return (await Filesystem.stat({ path })).size;
}

/** Moves a file of the phone. */
export async function moveFile(from: FilePath, to: FilePath): Promise<void> {
  const { Filesystem } = await filesystem();
  await Filesystem.rename({ from, to });
}

/** Gives the file another name in the folder where it lies, and answers with its new path. */
export async function renameFile(path: FilePath, name: string): Promise<FilePath> {
  if (!native) {
    const blob = await fileOf(path);
    await removeFile(path);
    return browserPath(blob, name);
  }
  const renamed = path.slice(0, path.lastIndexOf('/') + 1) + encodeURIComponent(withoutFolders(name));
  await moveFile(path, renamed);
  return renamed;
}

/** Removes a file. It is no error if the file does not exist. */
export async function removeFile(path: FilePath): Promise<void> {
  if (browserFiles.delete(path)) URL.revokeObjectURL(withoutTail(path));
  if (!native) return;
  const { Filesystem } = await filesystem();
  await Filesystem.deleteFile({ path }).catch(() => {});
}

/** Copies a file into a folder of the app's documents, in place of an older one of that name. */
export async function saveToDocuments(path: FilePath, folder: string, name: string): Promise<FilePath> {
  const blob = await fileOf(path);
  return native ? write(blob, `${folder}/${withoutFolders(name)}`, 'DATA') : browserPath(blob, name);
}

/** Where a folder of the app's documents lies, for native plug-ins that write there themselves. */
export async function documentsFolder(folder: string): Promise<FilePath> {
  if (!native) return folder;
  const { Filesystem, Directory } = await filesystem();
  return (await Filesystem.getUri({ path: folder, directory: Directory.Data })).uri;
}

/** Removes a folder of the app's documents with everything in it, if it is there. */
export async function removeDocuments(folder: string): Promise<void> {
  if (!native) return;
  const { Filesystem, Directory } = await filesystem();
  await Filesystem.rmdir({ path: folder, directory: Directory.Data, recursive: true }).catch(() => {});
}

/** Call it at the start. It deletes the app's copies of chosen videos and photos; a video may be a gigabyte. */
export async function removeFormerRun(): Promise<void> {
  const former = getStorage<string>(runFolderKey);
  setStorage(runFolderKey, runFolder);
  if (!former) return;
  const { Filesystem, Directory } = await filesystem();
  await Filesystem.rmdir({ path: former, directory: Directory.Cache, recursive: true }).catch(() => {});
}

/** A browser downloads the file. If it were shown in a tab, a document from outside would run as a part of the app. */
export function downloadFromBrowser(path: FilePath) {
  Object.assign(document.createElement('a'), { href: path, download: fileName(path) }).click();
}

/** Opens a file in the app that the system uses for it; false if there is none. */
async function openFile(path: FilePath): Promise<boolean> {
  bench?.record('document', path);
  if (!native) {
    downloadFromBrowser(path);
    return true;
  }
  const { FileOpener } = await import('@capacitor-community/file-opener');
  return FileOpener.open({ filePath: path, openWithDefault: true }).then(
    () => true,
    () => false,
  );
}

export const openInstaller = openFile;

/** Android takes the extension before a "?" or "#" as the type of the file. */
const isInstaller = (path: FilePath) => /\.apk($|[?#])/i.test(fileName(path));

/** Opens a document from outside. False if there is no app for it, or if it is an installer. */
export const openDocument = async (path: FilePath) => !isInstaller(path) && openFile(path);
