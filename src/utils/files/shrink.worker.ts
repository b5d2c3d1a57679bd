/**
 * Scales a picture down to at most 2000 pixels on its longest side, writes the watermark on it and
 * encodes it. Each message joins one promise chain, so tasks run one after another in the order of
 * arrival. The answer carries the id of its task, by which the sender finds its own.
 */
export interface ShrinkTask {
  id: number;
  picture: Blob;
  /** Of the JPEG, 0 to 1. */
  quality: number;
  /** Lines that stand in the lower left corner. */
  watermark: string[];
}

export interface ShrinkAnswer {
  id: number;
  /** Missing if the picture is already small. */
  picture?: Blob;
  error?: string;
}

const longestSide = 2000;

/**
 * Reads each RGBA pixel as one number; on a little-endian processor alpha is its highest byte.
 */
const isOpaque = (pixels: ImageData) => new Uint32Array(pixels.data.buffer).every((pixel) => pixel >>> 24 === 255);

function drawLines(surface: OffscreenCanvasRenderingContext2D, lines: string[]) {
  const { width, height } = surface.canvas;
  const size = Math.max(16, Math.round(Math.min(width, height) / 28));
  surface.font = `${size}px sans-serif`;
  surface.fillStyle = '#fff';
  surface.shadowColor = 'rgb(0 0 0 / 60%)';
  surface.shadowBlur = size / 4;
  lines.forEach((line, position) => {
    // With three lines, the baselines lie 3.8, 2.3 and 0.8 sizes above the bottom edge.
    surface.fillText(line, size, height - size * (0.8 + 1.5 * (lines.length - 1 - position)), width - 2 * size);
  });
}

/** A picture with transparent parts stays a PNG; every other one becomes a JPEG. */
async function shrunk({ picture, quality, watermark }: ShrinkTask): Promise<Blob | undefined> {
  const image = await createImageBitmap(picture);
  // 4000 × 3000 gives 0.5; the 1 keeps small pictures from being enlarged.
  const scale = Math.min(1, longestSide / Math.max(image.width, image.height));
  const canvas = new OffscreenCanvas(Math.round(image.width * scale), Math.round(image.height * scale));
  const surface = canvas.getContext('2d', { willReadFrequently: picture.type !== 'image/jpeg' })!;
  surface.imageSmoothingQuality = 'high';
  surface.drawImage(image, 0, 0, canvas.width, canvas.height);
  image.close();
  drawLines(surface, watermark);
  const opaque = picture.type === 'image/jpeg' || isOpaque(surface.getImageData(0, 0, canvas.width, canvas.height));
  const copy = await canvas.convertToBlob({ type: opaque ? 'image/jpeg' : 'image/png', quality });
  return scale === 1 && !watermark.length && copy.size >= picture.size ? undefined : copy;
}

let last: Promise<unknown> = Promise.resolve();

addEventListener('message', ({ data }: MessageEvent<ShrinkTask>) => {
  // A failure becomes an answer too, so an unreadable picture does not stop those queued behind
  // it.
  last = last
    .then(() => shrunk(data))
    .then(
      (picture): ShrinkAnswer => ({ id: data.id, picture }),
      (error): ShrinkAnswer => ({ id: data.id, error: String(error) }),
    )
    .then((answer) => postMessage(answer));
});
