import type { PickedFile } from '@capawesome/capacitor-file-picker';
import { fileName, freshPath, moveFile, pathOf, type FilePath } from './files';
import { native, phoneSystem } from './native';

export interface ChosenFile {
  path: FilePath;
  name: string;
  size: number;
  /** Media type, such as "audio/mpeg". */
  type: string;
}

export interface FileChoice {
  /** The most files to choose; 1 when left out. */
  count?: number;
  /** Media types or extensions, as a file input's accept list takes them. */
  types?: string;
}

/** The web view's own chooser; with `capture` it opens the camera. Empty when the user left it. */
export async function chooseInView({ count = 1, types = '' }: FileChoice, capture = false): Promise<ChosenFile[]> {
  const input = Object.assign(document.createElement('input'), { type: 'file', accept: types, multiple: count > 1 });
  if (capture) input.capture = 'environment';
  input.hidden = true;
  document.body.append(input);
  const files = await new Promise<File[]>((resolve) => {
    input.onchange = () => resolve([...(input.files ?? [])].slice(0, count));
    input.oncancel = () => resolve([]);
    input.click();
  });
  input.remove();
  return Promise.all(
    files.map(async (file) => ({
      path: await pathOf(file, file.name),
      name: file.name,
      size: file.size,
      type: file.type,
    })),
  );
}

type Picker = 'pickFiles' | 'pickImages' | 'pickVideos';

/**
 * Android returns an address without a name, which may become invalid after the choice, so the file is copied. An iPhone has
 * already made a copy, which is moved to a folder that gets cleaned up.
 */
async function ownPath({ path = '', name }: PickedFile): Promise<FilePath> {
  const own = await freshPath(name || fileName(path));
  if (path.startsWith('content:')) {
    const { FilePicker } = await import('@capawesome/capacitor-file-picker');
    await FilePicker.copyFile({ from: path, to: own });
  } else {
    await moveFile(path, own);
  }
  return own;
}

/** The photo library of an iPhone respects the number. Any other chooser allows one file, or any number (0). */
function limitOf(picker: Picker, count: number) {
  const counts = phoneSystem() === 'ios' && picker !== 'pickFiles';
  return counts || count === 1 ? count : 0;
}

async function chooseOnPhone(picker: Picker, { count = 1, types }: FileChoice): Promise<ChosenFile[]> {
  const { FilePicker } = await import('@capawesome/capacitor-file-picker');
  // An iPhone turns its own formats, HEIC and HEVC, into JPEG and H.264.
  const mediaTypes = picker === 'pickFiles' ? { types: types?.split(',') } : { skipTranscoding: false };
  const { files } = await FilePicker[picker]({ limit: limitOf(picker, count), ...mediaTypes }).catch((failure: Error) => {
    if (/cancel|用户取消/i.test(failure.message)) return { files: [] };
    throw failure;
  });
  return Promise.all(
    files.slice(0, count).map(async (file) => {
      const path = await ownPath(file);
      return { path, name: file.name || fileName(path), size: file.size, type: file.mimeType };
    }),
  );
}

const choose = (picker: Picker, choice: FileChoice) => (native ? chooseOnPhone(picker, choice) : chooseInView(choice));

/** Both return an empty list if the user closed the chooser, and fail if the chooser fails. */
export const chooseFiles = (choice: FileChoice = {}) => choose('pickFiles', choice);
export const choosePictures = (count = 1) => choose('pickImages', { count, types: 'image/*' });
export const chooseVideos = (count = 1) => choose('pickVideos', { count, types: 'video/*' });
