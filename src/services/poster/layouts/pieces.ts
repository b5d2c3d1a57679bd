import { lines, type Line, type Poster } from '../poster';

/** In rpx, on a poster that is 548 wide. */
export type Box = [left: number, top: number, width: number, height: number];

/** The same for all corners, or four values clockwise from the top left. */
export type Corners = number | [number, number, number, number];

export interface Lettering {
  size: number;
  color: string;
  bold?: boolean;
  serif?: boolean;
  align?: 'left' | 'center' | 'right';
  /** A long text is cut after this number of lines. Any other text is made smaller until it fits. */
  cutAfter?: number;
}

export type Piece = { box: Box; when?: (poster: Poster) => boolean } & (
  | { kind: 'text'; line: Line; lettering: Lettering }
  | { kind: 'art'; path: (poster: Poster) => string }
  | { kind: 'photo'; number: number; corners: Corners }
  | { kind: 'fill'; color: string; corners: Corners }
  | { kind: 'code' }
);

export interface Layout {
  height: number;
  ground: string;
  /** From the bottom layer to the top. */
  pieces: Piece[];
}

export const posterWidth = 548;
export const lineHeight = 1.45;
export const artFolder = 'erp/sys/share_poster/xcx/';

/** A name with a folder is a whole path on the file host; "*" stands for the business type. */
export const art = (name: string | ((poster: Poster) => string), ...box: Box): Piece => ({
  kind: 'art',
  box,
  path(poster) {
    const named = (typeof name === 'string' ? name : name(poster)).replace('*', poster.bizType === 'rent' ? 'rent' : 'sell');
    return named.includes('/') ? named : `${artFolder}${named}.png`;
  },
});
export const backdrop = (name: Parameters<typeof art>[0], height = 974) => art(name, 0, 0, posterWidth, height);
export const label = (name: string, left: number, top: number) => art(name, left, top, 96, 44);

export const fill = (color: string, box: Box, corners: Corners = 0): Piece => ({ kind: 'fill', color, box, corners });
export const rule = (color: string, left: number, top: number, width: number) => fill(color, [left, top, width, 1.5]);

export const photo = (number: number, box: Box, corners: Corners = 0): Piece => ({ kind: 'photo', number, box, corners });
/** If there is no photo, a grey block is shown in its place. */
export const framed = (number: number, box: Box, corners: Corners = 0) => [fill('#DDE2E9', box, corners), photo(number, box, corners)];

export const only = (when: (poster: Poster) => boolean, ...pieces: Piece[]) => pieces.map((piece) => ({ ...piece, when }));

interface Palette {
  ink: string;
  /** Of captions and the description. */
  soft: string;
  /** Of the price. */
  accent: string;
  serif?: boolean;
  align?: Lettering['align'];
}

type Said = string | Line;
type Place = [left: number, top: number, width: number];
type Fact = [value: Said, caption: Said, lettering?: Partial<Lettering>];

/** Writes the texts of one poster in its colours. */
function penOf({ ink, soft, accent, serif, align }: Palette) {
  const style =
    (usual: Lettering) =>
    (said: Said, [left, top, width]: Place, own: Partial<Lettering> = {}): Piece => {
      const lettering = { align, ...usual, ...own };
      const height = lettering.size * lineHeight * (lettering.cutAfter ?? 1);
      return { kind: 'text', line: typeof said === 'string' ? () => said : said, lettering, box: [left, top, width, height] };
    };
  const text = style({ size: 25, color: ink });
  const note = style({ size: 19, color: soft });
  const heading = style({ size: 42, color: ink, bold: true, serif });

  return {
    text,
    note,
    heading,
    title: (place: Place, own?: Partial<Lettering>) => heading(lines.section, place, own),
    price: style({ size: 60, color: accent, bold: true, serif }),
    desc: (place: Place, cutAfter: number, own?: Partial<Lettering>) => note(lines.desc, place, { size: 21, cutAfter, ...own }),

    /** Side by side, each value above its caption. */
    figures: (facts: Fact[], [left, top, width]: Place, own?: Partial<Lettering>) =>
      facts.flatMap(([value, caption, lettering], index) => {
        const each = width / facts.length;
        const x = left + index * each + 4;
        return [text(value, [x, top, each - 8], { bold: true, ...own, ...lettering }), note(caption, [x, top + 38, each - 8], own)];
      }),

    /** One under the other, each caption before its value. */
    rows: (facts: Fact[], [left, top, width]: Place, pitch = 40, own?: Partial<Lettering>) =>
      facts.flatMap(([value, caption], index) => [
        text(caption, [left, top + index * pitch, 64], { color: soft, size: 24, align: 'left' }),
        text(value, [left + 68, top + index * pitch, width - 68], { bold: true, size: 24, align: 'left', ...own }),
      ]),

    /** The code on a white background, and the text below it. */
    code: (left: number, top: number, size: number, hint?: Said): Piece[] => [
      fill('#fff', [left - 6, top - 6, size + 12, size + 12], 8),
      { kind: 'code', box: [left, top, size, size] },
      ...(hint ? [note(hint, [left + size / 2 - 72, top + size + 9, 144], { size: 17, align: 'center' })] : []),
    ],
  };
}
export type Pen = ReturnType<typeof penOf>;

export const layout = (
  { height = 974, ground = '#fff', ...palette }: Palette & { height?: number; ground?: string },
  draw: (pen: Pen) => (Piece | Piece[])[],
): Layout => ({ height, ground, pieces: draw(penOf(palette)).flat() });

/** Rows of figures that several layouts share. */
export const facts = {
  size: [
    [lines.struct, '户型'],
    [lines.area, '面积'],
  ],
  storey: [
    [lines.floor, '楼层'],
    [lines.area, '面积'],
  ],
  sale: [
    [lines.unitPrice, '单价'],
    [lines.floor, '楼层'],
    [lines.area, '面积'],
  ],
} satisfies Record<string, Fact[]>;

export const plainInk = { ink: '#1C1D1F', soft: '#6F747C', accent: '#F0412B' };
