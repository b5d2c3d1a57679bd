/*
 * Describes posters as lists of pieces, each a box with a function that takes its picture or its
 * words from a `Poster`. Small builders make the pieces, and `layouts` arranges them under each
 * code. A picture or text is worked out when its function is called with a poster, so the same
 * table serves different listings. The wording of the listing's own values, dashes included, comes
 * from `lines`.
 */
import { fileUrl } from '@/utils/config';
import { lines, type Poster } from './poster';

/** In rpx, on a poster of 548 × 974. */
type Box = [left: number, top: number, width: number, height: number];

/** How a text is set; the styles stand with the component. */
type TextStyle = 'title' | 'price' | 'caption' | 'value' | 'desc' | 'agent' | 'hint';

/**
 * A piece has either `picture` or `text`, so the presence of the key tells the two kinds apart. A
 * picture may be undefined, which whoever draws the piece has to expect.
 */
export type Piece =
  | { box: Box; picture: (poster: Poster) => string | undefined; isPhoto?: boolean }
  | { box: Box; text: (poster: Poster) => string; style: TextStyle };

/**
 * Photos count from 1 but `tempImages` from 0, so photo 2 reads `tempImages[1]`; with too few
 * photos it is undefined. The four numbers after it become the box: `photo(1, 20, 20, 508, 390)`
 * starts at 20, 20 and is 508 wide and 390 high.
 */
const photo = (number: 1 | 2 | 3, ...box: Box): Piece => ({ box, picture: ({ tempImages }) => tempImages[number - 1], isPhoto: true });
/**
 * The field is unpacked as `code` because the builder itself is called `qrCode`.
 */
const qrCode = (...box: Box): Piece => ({ box, picture: ({ qrCode: code }) => code });

/**
 * The name must match a file on the host: for a sale, `bizTypeArt('1-0', …)` asks for
 * `sell-1-0.png`.
 */
const artwork = (name: string) => fileUrl(`erp/sys/share_poster/xcx/${name}.png`);
const art = (name: string, ...box: Box): Piece => ({ box, picture: () => artwork(name) });
/** One picture for sales, one for rents. */
const bizTypeArt = (end: string, ...box: Box): Piece => ({ box, picture: ({ bizType }) => artwork(`${bizType}-${end}`) });

/**
 * A fixed text is wrapped in a function, so that a piece's `text` can be called with a poster in
 * either case.
 */
const text = (style: TextStyle, line: string | ((poster: Poster) => string), ...box: Box): Piece => ({
  box,
  style,
  text: typeof line === 'string' ? () => line : line,
});

/** The posters by their codes: 0, the number of photos, and the place among those of that number. */
export const layouts: Record<string, Piece[] | undefined> = {
  '010': [
    art('vertical-1-0-bg', 0, 0, 548, 974),
    photo(1, 20, 20, 508, 390),
    text('title', lines.section, 44, 454, 350, 50),
    bizTypeArt('1-0', 408, 457, 96, 44),
    text('price', lines.labelledPrice('元/平'), 44, 512, 460, 56),
    text('caption', '户型', 44, 584, 60, 40),
    text('value', lines.struct, 104, 584, 190, 40),
    text('caption', '面积', 304, 584, 60, 40),
    text('value', lines.area, 364, 584, 140, 40),
    text('desc', lines.desc, 44, 646, 280, 204),
    qrCode(350, 650, 150, 150),
    text('hint', '扫码了解房源详情', 325, 808, 200, 30),
    text('agent', lines.agent, 44, 884, 460, 40),
  ],
  '020': [
    art('vertical-2-0-bg', 0, 0, 548, 974),
    photo(1, 20, 20, 508, 250),
    art('banner-2-0', 20, 270, 508, 52),
    photo(2, 20, 322, 508, 250),
    text('title', lines.section, 44, 616, 350, 50),
    bizTypeArt('2-0', 408, 619, 96, 44),
    text('caption', lines.priceCaption, 44, 674, 90, 40),
    text('price', lines.price('元/月'), 134, 666, 370, 56),
    text('caption', '户型', 44, 724, 60, 40),
    text('value', lines.struct, 104, 724, 190, 40),
    text('caption', '面积', 304, 724, 60, 40),
    text('value', lines.area, 364, 724, 140, 40),
    text('desc', lines.desc, 44, 772, 300, 102),
    qrCode(377, 770, 96, 96),
    text('hint', '扫码了解房源详情', 325, 868, 200, 30),
    text('agent', lines.agent, 44, 902, 460, 40),
  ],
  '030': [
    art('vertical-3-0-bg', 0, 0, 548, 974),
    photo(1, 20, 20, 508, 320),
    photo(2, 20, 350, 249, 190),
    photo(3, 279, 350, 249, 190),
    bizTypeArt('3-0', 420, 32, 96, 44),
    text('title', lines.section, 44, 580, 460, 50),
    text('price', lines.labelledPrice('元/平'), 44, 636, 460, 56),
    text('caption', '户型', 44, 702, 60, 40),
    text('value', lines.struct, 104, 702, 190, 40),
    text('caption', '面积', 304, 702, 60, 40),
    text('value', lines.area, 364, 702, 140, 40),
    text('desc', lines.desc, 44, 752, 300, 136),
    qrCode(370, 746, 110, 110),
    text('hint', '扫码看房', 325, 860, 200, 30),
    text('agent', lines.agent, 44, 902, 460, 40),
  ],
};
