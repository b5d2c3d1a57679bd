/** Draws a layout of the house posters with a sample listing, for the gallery. */
import { renderSVG } from 'uqr';
import { chance } from '../backoffice/frame/random';
import { posterWidth, type Box, type Corners, type Layout, type Piece } from '../src/services/poster/layouts/pieces';
import { markScale, typeset } from '../src/services/poster/layouts/typeset';
import type { Poster } from '../src/services/poster/poster';
import { boxPath, sans, serif, shape } from './ornaments';
import { drawPhoto } from './photos';
import { posterArt } from './posterArt';

/**
 * The other two samples are spread from this one, so a change here reaches them unless they
 * override the field.
 */
const sale: Poster = {
  bizType: 'sell',
  house: { unitPrice: 36_000, paymode: '押一付三', rentType: '整租' },
  section: '云栖花园',
  price: 428,
  priceUnit: '万',
  struct: '3室2厅2卫',
  floor: '中楼层/18',
  area: 119,
  desc: '南北通透，采光充足，步行可到地铁站，小区绿化好，拎包即可入住。',
  name: '林小安',
  tel: '138****0000',
  redPacket: { type: '现金红包', content: 888 },
  tempImages: ['living', 'bedroom', 'kitchen'],
};
/**
 * The key must match the bizType given to posterThumbnail, which looks it up without a check. The
 * new home keeps the inherited 428 and changes only its unit.
 */
const samples: Record<string, Poster> = {
  sell: sale,
  rent: { ...sale, bizType: 'rent', price: 5800, priceUnit: '元/月' },
  new: { ...sale, bizType: 'new', section: '云澜府', priceUnit: '万/套', tempImages: ['facade'] },
};

/** Puts a drawing into a box and cuts off what is outside. Its ids get a prefix, since all drawings share one document. */
function nested(drawing: string, [x, y, width, height]: Box, prefix: string, corners: Corners = 0) {
  const [, head = '', body = ''] = /<svg([^>]*)>(.*)<\/svg>/s.exec(drawing) ?? [];
  // The space before the name keeps width from matching inside stroke-width.
  const attribute = (name: string) => new RegExp(` ${name}="([^"]*)"`).exec(head)?.[1];
  const viewBox = attribute('viewBox') ?? `0 0 ${attribute('width')} ${attribute('height')}`;
  // Ids and the references to them must change together: with prefix p3-, the id sky becomes
  // p3-sky and url(#sky) becomes url(#p3-sky).
  const own = body.replace(/(id="|url\(#|href="#)/g, `$1${prefix}`);
  // Only the size of the viewBox is used, so a drawing has to start at 0 0 to land in the right
  // place.
  const [, , ownWidth = 1, ownHeight = 1] = viewBox.split(' ').map(Number);
  // The larger ratio fills the box and lets the rest overhang: 960 by 640 in a 300 by 300 box
  // scales by 0.46875 to 450 by 300, placed 75 to the left and clipped.
  const scale = Math.max(width / ownWidth, height / ownHeight);
  const place = `translate(${x + (width - ownWidth * scale) / 2} ${y + (height - ownHeight * scale) / 2}) scale(${scale})`;
  const clip = `<clipPath id="${prefix}"><path d="${boxPath(x, y, width, height, corners)}"/></clipPath>`;
  return `${clip}<g clip-path="url(#${prefix})"><g transform="${place}">${own}</g></g>`;
}

function written({ box: [left, top, width], line, lettering }: Piece & { kind: 'text' }, poster: Poster) {
  const { before, main, after, size, lines, leading } = typeset(line(poster), width, lettering);
  const { color, bold, align = 'left', cutAfter } = lettering;
  const [x, anchor] = { left: [left, 'start'], center: [left + width / 2, 'middle'], right: [left + width, 'end'] }[align];
  const mark = (text: string) => text && `<tspan font-size="${size * markScale}">${text}</tspan>`;
  // Cut text counts each character as one font size wide, so a width of 300 at size 24 gives rows
  // of 12. The box must be at least one size wide, or the pattern becomes invalid. Empty text
  // gives no rows.
  const rows = cutAfter ? (main.match(new RegExp(`.{1,${Math.floor(width / size)}}`, 'g')) ?? []) : [mark(before) + main + mark(after)];
  const look = `font-size="${size}" fill="${color}" font-family="${lettering.serif ? serif : sans}" font-weight="${bold ? 'bold' : 'normal'}"`;
  // Rows beyond the allowed lines are dropped. With leading 30 and size 20 the first baseline lies
  // 15 + 7.6 below the top.
  return rows
    .slice(0, lines)
    .map((row, index) => `<text x="${x}" y="${top + leading * (index + 0.5) + size * 0.38}" text-anchor="${anchor}" ${look}>${row}</text>`)
    .join('');
}

const code = renderSVG('https://portal.example/', { border: 0 });

export function posterThumbnail({ height, ground, pieces }: Layout, bizType: string, seed: number) {
  const poster = samples[bizType]!;
  function draw(piece: Piece, index: number) {
    const id = `p${index}-`;
    switch (piece.kind) {
      case 'text':
        return written(piece, poster);
      case 'art':
        return nested(posterArt[piece.path(poster).replace(/\.\w+$/, '')]!, piece.box, id);
      case 'fill':
        return shape(boxPath(...piece.box, piece.corners), piece.color);
      case 'code':
        return nested(code, piece.box, id);
      case 'photo': {
        // Photo numbers in a layout start at 1. Calling chance(seed) for each photo keeps one
        // photo's draws from shifting the next one's.
        const photo = drawPhoto(poster.tempImages[piece.number - 1] as Parameters<typeof drawPhoto>[0], chance(seed));
        return nested(photo, piece.box, id, piece.corners);
      }
    }
  }
  // Filtering comes first, so index counts only the pieces shown. Their order is the paint order,
  // later ones on top.
  const layers = pieces.filter(({ when }) => when?.(poster) ?? true).map(draw);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${posterWidth}" height="${height}">${shape(boxPath(0, 0, posterWidth, height), ground)}${layers.join('')}</svg>`;
}
