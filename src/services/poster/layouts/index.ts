import { lines } from '../poster';
import { morePhotos } from './morePhotos';
import { noPhoto } from './noPhoto';
import { onePhoto } from './onePhoto';
import { art, backdrop, fill, layout, photo, type Layout } from './pieces';
import { projects } from './projects';

const deal = layout({ ink: '#FFF3D6', soft: '#FFD9C2', accent: '#FFDF8E', serif: true }, (pen) => [
  backdrop('erp/app/static/910/bg.jpg'),
  pen.heading(lines.bareSection, [33, 36, 482], { size: 44 }),
  pen.text(lines.dealSize, [33, 106, 230], { size: 22 }),
  // Only a border: without a photo the backdrop shows through.
  ...[280, 606].map((top) => fill('#FFDF8E', [31, top, 486, 2])),
  ...[31, 515].map((left) => fill('#FFDF8E', [left, 280, 2, 328])),
  photo(1, [33, 282, 482, 324]),
  pen.price(lines.dealPrice, [33, 622, 482], { size: 76 }),
  pen.desc([33, 736, 482], 2),
  pen.text(lines.dealContact, [33, 842, 350], { bold: true, size: 27 }),
  art('erp/app/static/910/scanAd.png', 33, 892, 300, 44),
  pen.code(400, 828, 111),
  art('erp/app/static/910/sold.png', 199, 104, 325, 257),
]);

/** The posters by their codes: 1 for a project or 0, then the number of photos, then the position among the layouts with that number. */
export const layouts: Record<string, Layout | undefined> = { ...noPhoto, ...onePhoto, ...morePhotos, ...projects, '099': deal };

export const codeOf = (bizType: string, num: number | string, index: number | string) => `${bizType === 'new' ? 1 : 0}${num}${index}`;

/** How many layouts the gallery offers, by business type and number of photos. */
const offered: Record<string, number[] | undefined> = { sell: [3, 14, 4, 5], rent: [2, 13, 3, 4], new: [0, 6] };

export interface Template {
  num: number;
  index: number;
  /** The name of its picture on the file host. */
  thumbnail: string;
}

export const templatesOf = (bizType: string): Template[] =>
  (offered[bizType] ?? []).flatMap((length, num) =>
    Array.from({ length }, (_, index) => ({
      num,
      index,
      thumbnail: bizType === 'new' ? `houseNew-1-${index}` : `vertical-${num}-${index}-${bizType}`,
    })),
  );
