/*
 * Applies a chain of picture steps to the bytes of a picture. `process` splits the chain, reads
 * the settings of each step, finds its function in `steps` and passes the encoded result on, so
 * the order in the chain matters. Names without a function are passed over, and an empty chain
 * returns the bytes unchanged. A watermark gets its own picture through `load`, which the caller
 * supplies.
 */
import type { Sharp } from 'sharp';

/** "resize,m_fill,w_240" has the settings { m: "fill", w: "240" }; "rotate,90" has { 90: "" }. */
type Settings = Record<string, string>;

/** Reads a picture of the file host by its address. */
type Load = (address: string) => Promise<Buffer>;

/**
 * Loads sharp when a picture is first processed, not when this module is imported.
 */
const createSharp = async () => (await import('sharp')).default;

const fits = { lfit: 'inside', mfit: 'outside', fill: 'cover', pad: 'contain', fixed: 'fill' } as const;

async function resize(picture: Sharp, { w, h, l, p, P, m = 'lfit' }: Settings) {
  // A percentage wins over `w` and `h`: `p_50` makes a width of 800 into 400, and the height
  // follows.
  const percent = Number(p ?? P);
  if (percent) {
    const { width } = await picture.metadata();
    return picture.resize({ width: Math.max(1, Math.round((width * percent) / 100)) });
  }
  // `l` fills in for a missing side. A side that stays undefined is left to sharp, which keeps the
  // ratio.
  const side = (size?: string) => Number(size ?? l) || undefined;
  return picture.resize({ width: side(w), height: side(h), fit: fits[m as keyof typeof fits], withoutEnlargement: m !== 'fill' });
}

/** Where a watermark is: 0 is the left or top edge, 1 the right or bottom edge. */
const gravities: Record<string, [across: number, down: number]> = {
  nw: [0, 0],
  north: [0.5, 0],
  ne: [1, 0],
  west: [0, 0.5],
  center: [0.5, 0.5],
  east: [1, 0.5],
  sw: [0, 1],
  south: [0.5, 1],
  se: [1, 1],
};

const decoded = (text: string) => Buffer.from(text, 'base64url').toString();
/**
 * The text goes into markup, where a plain "<" would start a tag; it becomes `&#60;`.
 */
const escaped = (text: string) => text.replace(/[<>&"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

async function writing(text: string, { size = '40', color = '000000' }: Settings) {
  const markup = `<span foreground="#${color.replace(/\W/g, '')}">${escaped(text)}</span>`;
  return (await createSharp())({ text: { text: markup, font: `sans ${Number(size)}`, dpi: 72, rgba: true } });
}

/** A picture as a watermark. "P_16" makes it 16% as wide as the picture below it. */
async function seal(address: string, width: number, load: Load) {
  // An address ending in `P_16` gives "16", so the mark is 128 wide on a picture of 800. Without
  // that ending it keeps its own size.
  const [path = '', share] = address.split('?x-oss-process=image/resize,P_');
  const mark = (await createSharp())(await load(path));
  return share ? mark.resize({ width: Math.max(1, Math.round((width * Number(share)) / 100)) }) : mark;
}

async function watermark(picture: Sharp, settings: Settings, load: Load) {
  const { text, image, t = '100', g = 'se', x = '10', y = '10', shadow } = settings;
  const { autoOrient: ground } = await picture.metadata();
  const [across, down] = gravities[g] ?? gravities.se!;
  // For 800 of room, a mark of 128 and a margin of 25, the right edge gives 672 - 25 = 647 and the
  // left edge 25. In the centre the margin cancels out. A mark larger than the picture starts at
  // 0.
  const begin = (room: number, size: number, share: number, margin: string) =>
    Math.max(0, Math.round((room - size) * share + Number(margin) * (1 - 2 * share)));

  async function laid(mark: Sharp, offset = 0) {
    const { data, info } = await mark.png().toBuffer({ resolveWithObject: true });
    // One black pixel, tiled over the mark; `dest-in` keeps the mark's colours and scales its
    // opacity, so `t_50` leaves about half.
    const veil = { input: Buffer.from([0, 0, 0, (255 * Number(t)) / 100]), raw: { width: 1, height: 1, channels: 4 as const } };
    const input = await (
      await createSharp()
    )(data)
      .ensureAlpha()
      .composite([{ ...veil, tile: true, blend: 'dest-in' }])
      .png()
      .toBuffer();
    return {
      input,
      left: begin(ground.width, info.width, across, x) + offset,
      top: begin(ground.height, info.height, down, y) + offset,
    };
  }

  if (image) return picture.composite([await laid(await seal(decoded(image), ground.width, load))]);
  const words = decoded(text ?? '');
  // The shadow comes first in the list, so it lies under the words, 2 pixels to the right and
  // down.
  const dark = shadow ? [await laid(await writing(words, { ...settings, color: '000000' }), 2)] : [];
  return picture.composite([...dark, await laid(await writing(words, settings))]);
}

const formats = { jpg: 'jpeg', png: 'png', webp: 'webp' } as const;

const steps: Record<string, (picture: Sharp, settings: Settings, load: Load) => Sharp | Promise<Sharp>> = {
  resize,
  watermark,
  'auto-orient': (picture) => picture.autoOrient(),
  rotate: (picture, settings) => picture.rotate(Number(Object.keys(settings)[0])),
  format: (picture, settings) => picture.toFormat(formats[Object.keys(settings)[0] as keyof typeof formats] ?? 'jpeg'),
};

/** Runs the steps of "resize,m_fill,h_160,w_240/rotate,90", each on the result of the one before. */
export async function process(picture: Buffer, chain: string, load: Load): Promise<Buffer> {
  const sharp = await createSharp();
  let bytes = picture;
  for (const step of chain.split('/')) {
    const [name = '', ...settings] = step.split(',');
    // Splits at the first underscore only, because base64url text may contain more of them.
    const pairs = settings.map((setting) => /^([a-z]+)_(.*)$/i.exec(setting)?.slice(1) ?? [setting, '']);
    const run = steps[name];
    // Each step starts from encoded bytes, and sharp keeps their format unless `format` changes
    // it.
    if (run) bytes = await (await run(sharp(bytes), Object.fromEntries(pairs), load)).toBuffer();
  }
  return bytes;
}
