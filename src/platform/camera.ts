import { fileName, fileSize, removeFile, showFile } from './files';
import { native } from './native';
import { permissionState } from './permissions';
import { chooseInView, chooseVideos, filesFromView, fromView, ownPath, type ChosenFile } from './picker';

export interface ChosenVideo extends ChosenFile {
  /** In seconds. */
  duration: number;
}

/** In a browser, the picture chooser itself offers the camera. On a phone, the app asks which one the user wants. */
export const pickerOffersCamera = !native;

/** The app may not use the camera. */
export class CameraRefused extends Error {}

/** Takes one picture; nothing when the user left the camera. */
export async function takePicture(): Promise<ChosenFile | undefined> {
  if (!native) return (await chooseInView({ types: 'image/*' }, true))[0];
  const { Camera, CameraResultType, CameraSource } = await import('@capacitor/camera');
  const options = { resultType: CameraResultType.Uri, source: CameraSource.Camera, quality: 100 };
  const taken = await Camera.getPhoto(options).catch((error: unknown) => {
    if (/denied|permission/i.test(String(error))) throw new CameraRefused();
  });
  if (!taken?.path) return undefined;
  const path = await ownPath(taken.path).catch(() => taken.path!);
  // The camera leaves the picture where nobody would remove it.
  if (path !== taken.path) void removeFile(taken.path);
  return { path, name: fileName(path), size: await fileSize(path), type: `image/${taken.format}` };
}

/** Reads the length of a video in seconds. Fails if the phone cannot read the file as a video. */
async function lengthOf(address: string): Promise<number> {
  const video = Object.assign(document.createElement('video'), { preload: 'metadata', muted: true });
  await new Promise((known, unreadable) => {
    video.onloadedmetadata = known;
    video.onerror = () => unreadable(new Error('读取视频信息失败'));
    video.src = address;
  });
  const { duration } = video;
  video.removeAttribute('src');
  return Number.isFinite(duration) ? duration : 0;
}

/** The web view asks for the camera itself. If the user refuses, it reports this like a closed camera. */
async function filmed(): Promise<ChosenVideo | undefined> {
  const [film] = await filesFromView({ types: 'video/*' }, true);
  if (film) {
    const address = URL.createObjectURL(film);
    const duration = await lengthOf(address).finally(() => URL.revokeObjectURL(address));
    return { ...(await fromView(film)), duration };
  }
  if (['refused', 'blocked'].includes(await permissionState('CAMERA'))) throw new CameraRefused();
  return undefined;
}

/**
 * One video from the gallery or the camera; nothing if the user closed it. The view of an iPhone may load a whole file of the phone
 * to read its length, so there the length comes from the chooser.
 */
export async function takeVideo(source: 'camera' | 'album'): Promise<ChosenVideo | undefined> {
  if (source === 'camera') return filmed();
  const [file] = await chooseVideos();
  return file && { ...file, duration: file.duration ?? (await lengthOf(showFile(file.path))) };
}
