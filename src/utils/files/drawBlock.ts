import { fileOf, pathOf, removeFile, type FilePath } from '@/platform/files';
import { download } from '@/platform/http';

/** Enough for a sharp poster on every phone. */
const sharpness = 3;
const pictureTimeout = 15_000;

/** Styles for the picture: it shows the whole block and nothing else, wherever the block is on its page. */
const standing = { position: 'static', margin: '0', transform: 'none', visibility: 'visible', opacity: '1' };

const nothing = 'data:image/gif;base64,R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw==';

const dataUrl = (blob: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });

/** The phone's own client can also read pictures of other hosts, which the web view may only show. */
async function fetched(url: string) {
  const { statusCode, tempFilePath } = await download({ url: new URL(url, location.href).href, timeout: pictureTimeout }).response;
  if (statusCode !== 200) throw new Error(`图片下载失败 ${statusCode}`);
  const picture = await fileOf(tempFilePath);
  void removeFile(tempFilePath);
  return dataUrl(picture);
}

/** Photos and portraits: a plain `<img>` of a photo has the attribute `data-photo`. */
const photos = '.f-image, .f-avatar, [data-photo]';

/** A photo or portrait that could not be loaded, so the screen does not show it either. */
const isLostPhoto = (picture?: HTMLImageElement) => !!picture?.complete && !picture.naturalWidth && picture.matches(photos);

/** The picture as the screen shows it. Throws if there is none, or if it comes from another host. */
function asShown(picture?: HTMLImageElement) {
  if (!picture?.naturalWidth) throw new Error('图片未显示');
  const canvas = document.createElement('canvas');
  canvas.width = picture.naturalWidth;
  canvas.height = picture.naturalHeight;
  canvas.getContext('2d')!.drawImage(picture, 0, 0);
  return canvas.toDataURL();
}

/** Pictures load only near the screen. In a block that is outside the screen they would never load, so this loads them now. */
async function loadPictures(block: HTMLElement) {
  const pictures = [...block.querySelectorAll('img')];
  pictures.forEach((picture) => (picture.loading = 'eager'));
  const late = new Promise((resolve) => setTimeout(resolve, pictureTimeout));
  await Promise.race([late, Promise.allSettled(pictures.map((picture) => picture.decode()))]);
}

/**
 * Draws a block of the screen into a picture file. Rejects if a picture would be missing, such as the QR code. Only photos and
 * portraits that the screen does not show either may be missing.
 */
export async function drawBlock(block: HTMLElement, scale = 1): Promise<FilePath> {
  const [{ domToBlob }] = await Promise.all([import('modern-screenshot'), loadPictures(block)]);
  const shown = [...block.querySelectorAll('img')];
  const missing: string[] = [];

  async function inlined(url: string) {
    const picture = shown.find(({ src }) => src === url);
    try {
      return await fetched(url).catch(() => asShown(picture));
    } catch (error) {
      console.warn('图片未能加入海报', url, error);
      if (!isLostPhoto(picture)) missing.push(url);
      return nothing;
    }
  }

  const picture = await domToBlob(block, {
    width: block.offsetWidth,
    height: block.offsetHeight,
    scale: scale * sharpness,
    style: standing,
    timeout: pictureTimeout,
    fetchFn: inlined,
  });
  if (missing.length) throw new Error(`海报缺少${missing.length}张图片`);
  return pathOf(picture, 'poster.png');
}
