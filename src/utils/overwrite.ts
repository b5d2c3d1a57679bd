import { choose, confirm } from '@/app/overlay';
import { saveToAlbum, type AlbumRefusal } from '@/platform/album';
import { CameraRefused, pickerOffersCamera, takePicture } from '@/platform/camera';
import { fileName, renameFile, uniqueName, type FilePath } from '@/platform/files';
import { jpegOf } from '@/platform/heic';
import { download, type Download, type Downloaded } from '@/platform/http';
import { currentPlace } from '@/platform/location';
import { openAppSettings } from '@/platform/permissions';
import { chooseFiles, choosePictures, type ChosenFile, type FileChoice } from '@/platform/picker';
import { offerSettings, requestPermission, requestPermissionAny, type PermissionKey } from './requestPermission';

/*
 * What the whole app asks of the phone, with the permission asked before and the way to the settings after.
 * Each resolves with the result and rejects with the failure.
 */

/** The user closed the camera or the chooser, or went to the settings instead. No message is needed. */
export class Cancelled extends Error {}

export { dial as makePhoneCall } from '@/platform/phone';

const isHeic = (path: FilePath) => /heic|heif/i.test(fileName(path));

/** After a refusal, offers to open the settings; resolves if the user stays. */
async function askForSettings(question: { title?: string; content: string }) {
  if (!(await confirm({ ...question, confirmText: '确认', cancelText: '取消' }))) return;
  await openAppSettings();
  throw new Cancelled();
}

/** Downloads to a temporary file, which is named `name` or as on the server. A HEIC picture becomes a JPEG if it can be converted. */
export async function downloadFile({ name, ...call }: Download & { name?: string }): Promise<Downloaded> {
  const file = await download(call).response;
  const isNamed = !name || name === fileName(file.tempFilePath);
  if (!isNamed && file.tempFilePath) file.tempFilePath = await renameFile(file.tempFilePath, name).catch(() => file.tempFilePath);
  if (!isHeic(file.tempFilePath)) return file;
  return { ...file, tempFilePath: await jpegOf(file.tempFilePath).catch(() => file.tempFilePath) };
}

export type PictureSource = 'camera' | 'album';

const sourcePermissions: Record<PictureSource, PermissionKey> = {
  camera: 'CAMERA',
  album: 'WRITE_EXTERNAL_STORAGE',
};

async function chosenSource(sources: PictureSource[]): Promise<PictureSource> {
  if (sources.length === 1) return sources[0]!;
  if (pickerOffersCamera) return 'album';
  const position = await choose(['拍照', '从相册选择']);
  if (position === undefined) throw new Cancelled();
  return position === 0 ? 'camera' : 'album';
}

async function picturesFrom(source: PictureSource, count: number): Promise<ChosenFile[]> {
  if (source === 'album') return choosePictures(count);
  const picture = await takePicture();
  return picture ? [picture] : [];
}

/** Lets the user pick pictures from the album, or take one. */
export async function chooseImage({
  count = 1,
  sourceType,
}: {
  count?: number;
  sourceType?: PictureSource[];
} = {}): Promise<ChosenFile[]> {
  const asked = (['camera', 'album'] as const).filter((source) => sourceType?.includes(source));
  await requestPermissionAny(asked.map((source) => sourcePermissions[source]));
  try {
    const pictures = await picturesFrom(await chosenSource(sourceType ?? ['album', 'camera']), count);
    if (!pictures.length) throw new Cancelled();
    return pictures;
  } catch (error) {
    if (error instanceof CameraRefused) {
      await askForSettings({ title: '开启相册权限', content: '当前无照片访问权限，请前往“设置”开启。' });
    }
    throw error;
  }
}

const noPermission = ({ code, message }: AlbumRefusal) => code === 2 || message === 'No Permission';

async function save(filePath: FilePath, kind: 'picture' | 'video') {
  await requestPermission('WRITE_EXTERNAL_STORAGE');
  let refusal = await saveToAlbum(filePath, kind);
  if (refusal?.code === -100 && kind === 'picture') {
    refusal = await saveToAlbum(await renameFile(filePath, `${uniqueName()}.jpg`), kind);
  }
  if (!refusal) return;
  if (noPermission(refusal)) await askForSettings({ content: '未设置相册权限，是否去设置打开？' });
  throw refusal;
}

/** Rejects with the album's refusal: `code` 2 when the app may not write there. */
export const saveImageToPhotosAlbum = (filePath: FilePath) => save(filePath, 'picture');
export const saveVideoToPhotosAlbum = (filePath: FilePath) => save(filePath, 'video');

/** An iPhone asks for the permission itself at the first use. So the app learns only from a failure that it is missing. */
async function permitted<Result>(key: PermissionKey, use: () => Promise<Result>): Promise<Result> {
  const iphone = await requestPermission(key);
  try {
    return await use();
  } catch (error) {
    if (iphone?.authStatus === 0 && !(error instanceof Cancelled)) void offerSettings(iphone.permissionName);
    throw error;
  }
}

export const getLocation = () => permitted('ACCESS_FINE_LOCATION', currentPlace);

export const chooseFile = (choice: FileChoice = {}) =>
  permitted('WRITE_EXTERNAL_STORAGE', async () => {
    const files = await chooseFiles(choice);
    if (!files.length) throw new Cancelled();
    return files;
  });
