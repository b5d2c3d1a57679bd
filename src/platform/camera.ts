import { fileName, fileSize, showFile } from './files';
import { native } from './native';
import { permissionState } from './permissions';
import { chooseInView, chooseVideos, type ChosenFile } from './picker';

export interface ChosenVideo extends ChosenFile {
  /** In seconds. */
  duration: number;
  width: number;
  height: number;
}

/** A browser's chooser for pictures offers the camera by itself; on a phone the app asks which one is meant. */
export const pickerOffersCamera = !native;

/** The app may not use the camera. */
export class CameraRefused extends Error {}

/** Takes one picture; nothing when the user left the camera. */
export async function takePicture(): Promise<ChosenFile | undefined> {
  if (!native) return (await chooseInView({ types: 'image/*' }, true))[0];
  const { Camera, CameraResultType, CameraSource } = await import('@capacitor/camera');
  try {
    const taken = await Camera.getPhoto({ resultType: CameraResultType.Uri, source: CameraSource.Camera, quality: 100 });
    const path = taken.path!;
    return { path, name: fileName(path), size: await fileSize(path), type: `image/${taken.format}` };
  } catch (error) {
    if (/denied|permission/i.test(String(error))) throw new CameraRefused();
    return undefined;
  }
}

/** Reads length and size off the film itself; fails for a file that the phone cannot read as one. */
async function described(file: ChosenFile): Promise<ChosenVideo> {
  const video = Object.assign(document.createElement('video'), { preload: 'metadata', muted: true });
  await new Promise((known, unreadable) => {
    video.onloadedmetadata = known;
    video.onerror = () => unreadable(new Error('读取视频信息失败'));
    video.src = showFile(file.path);
  });
  const { duration, videoWidth: width, videoHeight: height } = video;
  video.removeAttribute('src');
  return { ...file, duration: Number.isFinite(duration) ? duration : 0, width, height };
}

/** The web view asks for the camera by itself, and takes a refusal as a user who left. */
async function filmed() {
  const films = await chooseInView({ types: 'video/*' }, true);
  if (!films.length && ['refused', 'blocked'].includes(await permissionState('CAMERA'))) throw new CameraRefused();
  return films;
}

/** One film from the gallery or fresh from the camera; nothing when the user left. */
export async function takeVideo(source: 'camera' | 'album'): Promise<ChosenVideo | undefined> {
  const [file] = await (source === 'camera' ? filmed() : chooseVideos());
  return file && described(file);
}
