import { documentsFolder, fileName, fileSize, pathOf, readSlice, removeDocuments, removeFile, type FilePath } from '@/platform/files';
import { plugin } from '@/platform/plugins';

/** A part of a film that is sent by itself: a file of its own or, with an end, a stretch that is read when its turn comes. */
export interface Slice {
  filePath: FilePath;
  start?: number;
  end?: number;
}

const sliceSize = 10 * 2 ** 20;
const folder = 'KJ-FileSlice';

/** The plug-in takes and gives plain paths of the phone's file system. */
const plainPath = (path: FilePath) => path.replace(/^file:\/\//, '');
const filePath = (path: string) => (path.startsWith('/') ? `file://${path}` : path);

async function stretches(path: FilePath): Promise<Slice[]> {
  const size = await fileSize(path);
  return Array.from({ length: Math.ceil(size / sliceSize) }, (_, index) => ({
    filePath: path,
    start: index * sliceSize,
    end: Math.min(size, (index + 1) * sliceSize),
  }));
}

/** Cuts a film into slices of 10 MiB, in its order. A phone without the cutting plug-in reads them out of the film. */
export async function videoSlice(path: FilePath): Promise<Slice[]> {
  const slicer = plugin('KJ-FileSlice');
  if (!slicer) return stretches(path);
  const { slices, error } = await slicer.start({
    pathFileName: plainPath(path),
    savePath: plainPath(await documentsFolder(folder)),
    sliceSize,
    sliceSuffixName: '',
  });
  if (error) throw error;
  return slices.map((slice) => ({ filePath: filePath(slice.filePath) }));
}

/** Lends a slice as a file for as long as it is being sent. */
export async function withSliceFile<Result>({ filePath, start, end }: Slice, send: (path: FilePath) => Promise<Result>) {
  if (end === undefined) return send(filePath);
  const path = await pathOf(await readSlice(filePath, start!, end), fileName(filePath));
  return send(path).finally(() => removeFile(path));
}

/** Removes what the plug-in has written. */
export const deleteSliceData = () => removeDocuments(folder);
