/*
 * Builds six project posters from shared blocks: name, price, a row with the agent and the code,
 * and a red packet. Drawing runs once, as the module loads, so the pieces hold functions that read
 * the poster's data later. Later pieces cover earlier ones, so each backdrop, as large as the
 * poster, must come first.
 */
import { gifts, lines } from '../poster';
import { art, backdrop, fill, framed, layout, type Pen } from './pieces';

const name = (pen: Pen, top: number, size = 54) => pen.heading(lines.bareSection, [50, top, 448], { size });
const price = (pen: Pen, top: number) => pen.price(lines.projectPrice, [50, top, 448], { size: 66 });

/**
 * Text and code share a middle: the text is 25 × 1.45 = 36.25 high, and the 104 high code starts
 * 34 above it, so both centre near top + 18. The colour is spread in only when given, because an
 * undefined one would replace the pen's ink.
 */
const agentRow = (pen: Pen, top: number, color?: string) => [
  pen.text(lines.name, [44, top, 116], { bold: true, align: 'right', ...(color && { color }) }),
  pen.text(lines.tel, [208, top, 176], { align: 'left', ...(color && { color }) }),
  ...pen.code(400, top - 34, 104),
];
/**
 * The icon fits the gap between the name, which ends at 160, and the number, which starts at 208.
 */
const saleRow = (pen: Pen, top: number, color?: string) => [...agentRow(pen, top, color), art('houseNew-sale-icon', 169, top + 3, 30, 30)];

/**
 * With "-" as `missing` and no packet, the texts read "你的专属-" and "￥-元".
 */
const redPacket = (pen: Pen, top: number, missing: string) => [
  fill('#D9251C', [50, top, 448, 116], 16),
  fill('#FFDFA0', [262, top + 20, 1.5, 76]),
  pen.text('扫码领取', [72, top + 18, 180], { color: '#fff', bold: true, size: 28, align: 'left' }),
  pen.text(gifts.kind(missing), [72, top + 62, 180], { color: '#FFDFA0', size: 22, align: 'left' }),
  pen.price(gifts.value(missing), [278, top + 14, 206], { color: '#FFDFA0', align: 'center' }),
];

/**
 * In '112' the upper corners of 220 add up to the photo's width of 440, which rounds its top into
 * a half circle.
 */
export const projects = {
  '110': layout({ ink: '#F5E9CF', soft: '#BDB08F', accent: '#E9C47E', serif: true, align: 'center' }, (pen) => [
    backdrop('houseNew-1-0-bg'),
    framed(1, [0, 0, 548, 520]),
    name(pen, 596),
    price(pen, 680),
    saleRow(pen, 866),
  ]),

  '111': layout({ ink: '#123A63', soft: '#52779B', accent: '#F2683C', align: 'left' }, (pen) => [
    backdrop('houseNew-1-1-bg'),
    name(pen, 104, 58),
    price(pen, 190),
    framed(1, [40, 316, 468, 450], 36),
    saleRow(pen, 866),
  ]),

  '112': layout({ ink: '#17463C', soft: '#5B8478', accent: '#A9742B', serif: true, align: 'center' }, (pen) => [
    backdrop('houseNew-1-2-bg'),
    framed(1, [54, 110, 440, 450], [220, 220, 20, 20]),
    art('houseNew-1-2-banner', 24, 586, 500, 92),
    pen.heading(lines.bareSection, [76, 598, 396], { size: 46, color: '#FFF8E6' }),
    price(pen, 692),
    saleRow(pen, 866),
  ]),

  '113': layout({ ink: '#fff', soft: '#FFE0D6', accent: '#FFF0B8', align: 'center' }, (pen) => [
    backdrop('houseNew-1-3-bg'),
    name(pen, 104),
    price(pen, 184),
    fill('#ffffff66', [48, 300, 452, 416], 30),
    framed(1, [56, 308, 436, 400], 24),
    saleRow(pen, 876),
  ]),

  '114': layout({ ink: '#4A1B12', soft: '#96695A', accent: '#D9251C', align: 'center' }, (pen) => [
    backdrop('houseNew-1-4-bg'),
    framed(1, [30, 128, 488, 350], [24, 24, 0, 0]),
    name(pen, 494, 48),
    price(pen, 558),
    redPacket(pen, 668, '-'),
    agentRow(pen, 874, '#FFF1D0'),
  ]),

  '115': layout({ ink: '#6A1A10', soft: '#96695A', accent: '#D9251C', serif: true, align: 'center' }, (pen) => [
    backdrop('houseNew-1-5-bg'),
    framed(1, [50, 132, 448, 350], 28),
    redPacket(pen, 500, ''),
    name(pen, 632, 48),
    price(pen, 698),
    agentRow(pen, 874, '#FFF1D0'),
  ]),
};
