import { readFile } from 'node:fs/promises';
import { fileURLToPath } from 'node:url';
import { renderSVG } from 'uqr';
import { renderPictureAside } from '../../build/pictures';
import { drawn } from '../../pictures/catalog';
import { drawPhoto, isPhotoKind } from '../../pictures/photos';
import { drawAvatar } from '../../pictures/scenes/avatar';
import { drawPlan } from '../../pictures/plans';
import { chance } from './random';

const folder = fileURLToPath(new URL('../../pictures', import.meta.url));

/** How many different photos there are of each kind. */
const variety = 48;

const rendered = new Map<string, Promise<Buffer>>();
const mostRendered = 400;

/** Node has four threads for drawing pictures and reading files. One stays free, so that a gallery does not delay the app's scripts. */
const inTurn = atMost(3);

/** The picture at a path of the file host, as PNG whatever its ending, `width` pixels wide or at its own size. */
export function pictureAt(path: string, width?: number) {
  const key = `${path} ${width}`;
  if (!rendered.has(key)) {
    if (rendered.size === mostRendered) rendered.clear();
    rendered.set(
      key,
      inTurn(async () => renderPictureAside((await sourceOf(path.replace(/^\/|\.\w+$/g, ''))) ?? placeholder, width)),
    );
  }
  return rendered.get(key)!;
}

/** Runs at most `count` tasks at once. The others wait in their order. */
function atMost(count: number) {
  const waiting: (() => void)[] = [];
  let free = count;
  return async <Result>(task: () => Promise<Result>) => {
    if (free) free--;
    else await new Promise<void>((start) => waiting.push(start));
    return task().finally(() => (waiting.length ? waiting.shift()!() : free++));
  };
}

async function sourceOf(name: string) {
  const [, kind = '', number = 0] = name.match(/^(?:photo\/)?(\w+)\/(\d+)$/) ?? [];
  if (isPhotoKind(kind)) return drawPhoto(kind, chance(Number(number) % variety));
  const [, room, hall, toilet, balcony] = name.match(/^plan\/(\d)-(\d)-(\d)-(\d)$/) ?? [];
  if (room) return drawPlan(Number(room), Number(hall), Number(toilet), Number(balcony));
  if (kind === 'qrcode') return renderSVG(String(number));
  if (name.startsWith('link/')) return renderSVG(Buffer.from(name.slice(5), 'base64url').toString(), { border: 1 });
  if (kind === 'avatar') return drawAvatar(chance(Number(number)), Number(number) % 2 === 0);
  return drawn[name] ?? readFile(`${folder}/${name}.svg`, 'utf8').catch(() => undefined);
}

const placeholder =
  '<svg xmlns="http://www.w3.org/2000/svg" width="480" height="320"><rect width="480" height="320" fill="#EEF1F5"/><use href="glyph:photo" x="176" y="96" width="128" color="#C3CCD8"/></svg>';
