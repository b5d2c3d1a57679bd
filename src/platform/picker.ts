import { fileName, fileSize, freshPath, moveFile, pathOf, type FilePath } from './files';
import { native, phoneSystem } from './native';

export interface ChosenFile {
  path: FilePath;
  name: string;
  size: number;
  /** Media type, such as "audio/mpeg". */
  type: string;
  /** The length of a video in seconds, if the chooser of an iPhone returned it. */
  duration?: number;
}

export interface FileChoice {
  /** The most files to choose; 1 when left out. */
  count?: number;
  /** Media types or extensions, as a file input's accept list takes them. */
  types?: string;
}

/** The files of the web view's own chooser; with `capture` it opens the camera. Empty when the user left it. */
export async function filesFromView({ count = 1, types = '' }: FileChoice, capture = false): Promise<File[]> {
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
  return files;
}

export const fromView = async (file: File): Promise<ChosenFile> => ({
  path: await pathOf(file, file.name),
  name: file.name,
  size: file.size,
  type: file.type,
});

export const chooseInView = async (choice: FileChoice, capture?: boolean) =>
  Promise.all((await filesFromView(choice, capture)).map(fromView));

type Picker = 'pickFiles' | 'pickImages' | 'pickVideos';

/**
 * Puts a file that the phone returned into the folder of this run, which the next start removes. Android returns the user's own
 * file, so it is copied. An iPhone has already made a copy, which is moved.
 */
export async function ownPath(path: FilePath, name?: string): Promise<FilePath> {
  const own = await freshPath(name || fileName(path));
  if (phoneSystem() === 'android') {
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
      const path = await ownPath(file.path!, file.name);
      return {
        path,
        name: file.name || fileName(path),
        // Some apps that offer files don't tell their size.
        size: file.size || (await fileSize(path)),
        type: file.mimeType,
        duration: phoneSystem() === 'ios' ? file.duration : undefined,
      };
    }),
  );
}

const choose = (picker: Picker, choice: FileChoice) => (native ? chooseOnPhone(picker, choice) : chooseInView(choice));

/** Both return an empty list if the user closed the chooser, and fail if the chooser fails. */
export const chooseFiles = (choice: FileChoice = {}) => choose('pickFiles', choice);
export const choosePictures = (count = 1) => choose('pickImages', { count, types: 'image/*' });
export const chooseVideos = (count = 1) => choose('pickVideos', { count, types: 'video/*' });
