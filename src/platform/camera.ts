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

/** In a browser, the picture chooser itself offers the camera. On a phone, the app asks which one the user wants. */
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

/** Reads the length and size of a video. Fails if the phone cannot read the file as a video. */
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

/** The web view asks for the camera itself. If the user refuses, it reports this like a closed camera. */
async function filmed() {
  const films = await chooseInView({ types: 'video/*' }, true);
  if (!films.length && ['refused', 'blocked'].includes(await permissionState('CAMERA'))) throw new CameraRefused();
  return films;
}

/** One video from the gallery or the camera; nothing if the user closed it. */
export async function takeVideo(source: 'camera' | 'album'): Promise<ChosenVideo | undefined> {
  const [file] = await (source === 'camera' ? filmed() : chooseVideos());
  return file && described(file);
}
