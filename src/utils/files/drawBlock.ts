import { fileOf, pathOf, removeFile, type FilePath } from '@/platform/files';
import { download } from '@/platform/http';

/** Enough for a sharp poster on every phone. */
const sharpness = 3;
const pictureTimeout = 15_000;

/** Wherever the block stands on its page, the picture holds it alone and whole. */
const standing = { position: 'static', margin: '0', transform: 'none', visibility: 'visible', opacity: '1' };

const dataUrl = (blob: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });

/** The phone's own client fetches pictures of other hosts too, which the view may show but not read. */
async function inlined(url: string) {
  try {
    const { statusCode, tempFilePath } = await download({ url: new URL(url, location.href).href, timeout: pictureTimeout }).response;
    if (statusCode !== 200) return false;
    const picture = await fileOf(tempFilePath);
    void removeFile(tempFilePath);
    return await dataUrl(picture);
  } catch (error) {
    console.warn('图片未能加入海报', url, error);
    return false;
  }
}

/** Pictures that wait to come near the screen would never come in a block that stands beside it. */
async function loadPictures(block: HTMLElement) {
  const pictures = [...block.querySelectorAll('img')];
  pictures.forEach((picture) => (picture.loading = 'eager'));
  const late = new Promise((resolve) => setTimeout(resolve, pictureTimeout));
  await Promise.race([late, Promise.allSettled(pictures.map((picture) => picture.decode()))]);
}

/** Draws a block of the screen into a picture file. */
export async function drawBlock(block: HTMLElement, scale = 1): Promise<FilePath> {
  const [{ domToBlob }] = await Promise.all([import('modern-screenshot'), loadPictures(block)]);
  const picture = await domToBlob(block, {
    width: block.offsetWidth,
    height: block.offsetHeight,
    scale: scale * sharpness,
    style: standing,
    timeout: pictureTimeout,
    fetchFn: inlined,
  });
  return pathOf(picture, 'poster.png');
}
