import { documentsFolder, fileSize, removeDocuments, type FilePart, type FilePath } from '@/platform/files';
import { plugin } from '@/platform/plugins';

/** A part of a video that is uploaded separately: a file, or a part of the whole file, which is read just before its upload. */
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

/** Cuts a video into slices of 10 MiB, in their order. If the phone has no plug-in for this, the slices are read from the whole file. */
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
