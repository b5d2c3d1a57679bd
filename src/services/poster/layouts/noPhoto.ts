/*
 * Lays out the posters for listings without a photo, where the backdrop and the texts fill the
 * whole sheet. The layouts share no helper, so each can be moved without touching another.
 */
import { lines, prices } from '../poster';
import { art, backdrop, facts, label, layout, rule } from './pieces';

/**
 * '001' takes its backdrop from the business type: its own for 'sell', the rent one for anything
 * else. '002' is offered for sale only; its height of 1186 is given to both layout and backdrop
 * and must agree. Codes on the centred posters are centred by hand: 204 + 140 / 2 = 274, half of
 * the width of 548.
 */
export const noPhoto = {
  '000': layout({ ink: '#1B2547', soft: '#6E7286', accent: '#B9772A', serif: true }, (pen) => [
    backdrop('vertical-0-0-bg'),
    label('*-0-0', 56, 408),
    pen.title([56, 464, 436]),
    pen.price(prices.labelled, [56, 524, 436]),
    pen.rows(facts.size, [56, 632, 290]),
    pen.desc([56, 724, 284], 3),
    pen.code(372, 690, 120),
    pen.text(lines.agent, [56, 834, 436]),
    art('tips-0-0', 28, 890, 492, 56),
  ]),

  '001': layout({ ink: '#fff', soft: '#ffffffd0', accent: '#FFEDB0', align: 'center' }, (pen) => [
    backdrop(({ bizType }) => (bizType === 'sell' ? 'vertical-0-1-bg' : 'vertical-0-1-rent-bg')),
    pen.title([44, 396, 460], { size: 46 }),
    pen.price(prices.grouped, [44, 462, 460], { size: 84 }),
    pen.text(lines.size, [44, 592, 460], { size: 28 }),
    pen.desc([54, 644, 440], 1),
    pen.code(214, 738, 120),
    pen.text(lines.contact, [44, 886, 460], { bold: true }),
  ]),

  '002': layout({ height: 1186, ink: '#3A2C1E', soft: '#8A7860', accent: '#A8291F', serif: true, align: 'center' }, (pen) => [
    backdrop('law-background-1-1', 1186),
    pen.title([60, 410, 428], { size: 46 }),
    pen.price(prices.short, [60, 480, 428], { size: 84 }),
    rule('#CDB88F', 60, 632, 428),
    pen.figures(facts.sale, [52, 658, 444]),
    rule('#CDB88F', 60, 748, 428),
    pen.note('联系电话', [60, 776, 428], { size: 21 }),
    pen.heading(lines.tel, [60, 806, 428], { size: 40 }),
    pen.code(204, 904, 140),
    pen.note(lines.checkNo, [60, 1062, 428]),
    pen.note('扫码看房', [60, 1092, 428]),
  ]),
};
