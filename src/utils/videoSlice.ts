import { documentsFolder, fileSize, removeDocuments, type FilePart, type FilePath } from '@/platform/files';
import { plugin } from '@/platform/plugins';

/** What is sent of a film by itself: a file of its own or a part of the whole, which is read when its turn comes. */
export interface Slice {
  filePath: FilePath;
  part?: FilePart;
}

const sliceSize = 10 * 2 ** 20;
const folder = 'KJ-FileSlice';

/** The plug-in takes and gives plain paths of the phone's file system. */
const plainPath = (path: FilePath) => path.replace(/^file:\/\//, '');
const filePath = (path: string) => (path.startsWith('/') ? `file://${path}` : path);

async function parts(path: FilePath): Promise<Slice[]> {
  const size = await fileSize(path);
  return Array.from({ length: Math.ceil(size / sliceSize) }, (_, index) => ({
    filePath: path,
    part: { start: index * sliceSize, end: Math.min(size, (index + 1) * sliceSize) },
  }));
}

/** Cuts a film into slices of 10 MiB, in its order. A phone without the cutting plug-in reads them out of the film. */
export async function videoSlice(path: FilePath): Promise<Slice[]> {
  const slicer = plugin('KJ-FileSlice');
  if (!slicer) return parts(path);
  const { slices, error } = await slicer.start({
    pathFileName: plainPath(path),
    savePath: plainPath(await documentsFolder(folder)),
    sliceSize,
    sliceSuffixName: '',
  });
  if (error) throw error;
  return slices.map((slice) => ({ filePath: filePath(slice.filePath) }));
}

/** Removes what the plug-in has written. */
export const deleteSliceData = () => removeDocuments(folder);
