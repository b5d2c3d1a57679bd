import sharp from 'sharp';
import { renderPicture } from '../../build/pictures';
import { animated } from '../../pictures/catalog';

/** In ms. */
const frameLasts = 700;

const made = new Map<string, Promise<Buffer>>();

/** The animation at a path of the file host, as GIF, if there is one. */
export function animationAt(path: string) {
  const name = path.replace(/^\/|\.\w+$/g, '');
  const frames = animated[name];
  if (frames && !made.has(name)) {
    const pictures = frames.map((frame) => renderPicture(frame));
    made.set(
      name,
      sharp(pictures, { join: { animated: true } })
        .gif({ delay: frames.map(() => frameLasts) })
        .toBuffer(),
    );
  }
  return made.get(name);
}
