/*
 * Tests the layouts as data, without drawing them: the texts that their pieces yield, the match
 * between gallery and layouts, the space around each code, and the fitting of long names.
 */
import { expect, test } from 'vitest';
import type { Poster } from '../poster';
import { codeOf, layouts, templatesOf } from './index';
import type { Box } from './pieces';
import { typeset, widthOf } from './typeset';

/**
 * A line may give one text or a list of parts, so both are joined to one string. The poster is
 * spread last and can replace the default bizType.
 */
const textsOf = (code: string, poster: Partial<Poster>) =>
  layouts[code]!.pieces.flatMap((piece) =>
    piece.kind === 'text' ? [piece.line({ tempImages: [], bizType: 'rent', ...poster })].flat().join('') : [],
  );

// Other texts of the layout are ignored; only the listed ones must occur.
test.each<[string, Partial<Poster>, string[]]>([
  ['010', { price: 5500, guide: true }, ['参考价:5500元/月']],
  ['010', { area: 0 }, ['-平', '-元/月', '经纪人：-·-']],
  ['020', { price: 5500, guide: true }, ['参考价', '5500元/月']],
  ['030', { price: 500, bizType: 'sell' }, ['500万元']],
  ['001', { price: 1_000_000, guide: true }, ['1,000,000元/月']],
  ['001', { price: '12345.6789' }, ['12345.6789元/月']],
  ['015', { struct: '3室2厅2卫1阳', area: 89 }, ['3室2厅  89m²']],
  ['0110', { price: '1,200', house: { paymode: '季付', rentType: '整租' } }, ['1200元/月', '季付', '整租']],
  ['099', { price: 300, priceUnit: '万', struct: '3室' }, ['300万元', '3室 ']],
  ['114', { redPacket: { type: '礼品券', content: '购物卡' } }, ['你的专属礼品券', '购物卡']],
  ['115', { redPacket: { content: 88 } }, ['你的专属', '￥88元']],
])('layout %s tells %o its own way', (code, poster, texts) => expect(textsOf(code, poster)).toEqual(expect.arrayContaining(texts)));

test('every template of the gallery has its layout', () => {
  // Sale and rent share the leading 0, so their codes repeat and the Set below merges them. '099'
  // is added by hand, as templatesOf does not yield it.
  const codes = ['sell', 'rent', 'new'].flatMap((bizType) => templatesOf(bizType).map(({ num, index }) => codeOf(bizType, num, index)));
  expect([...new Set([...codes, '099'])].sort()).toEqual(Object.keys(layouts).sort());
});

test('nothing is written over a code', () => {
  // Strict comparisons: boxes that only share an edge do not meet.
  const meet = ([x, y, width, height]: Box, [left, top, wide, high]: Box) =>
    x < left + wide && left < x + width && y < top + high && top < y + height;
  const covered = Object.entries(layouts).filter(([, layout]) => {
    const code = layout!.pieces.find(({ kind }) => kind === 'code')!;
    return layout!.pieces.some(({ kind, box }) => kind === 'text' && meet(box, code.box));
  });
  expect(covered.map(([code]) => code)).toEqual([]);
});

test.each([4, 14, 30, 50])('a name of %i characters is set whole', (length) => {
  const name = '苑'.repeat(length);
  const { size, lines } = typeset(name, 340, { size: 40, color: '' });
  // Characters per line times lines must hold the name. At size 20 and a character width of 1, 17
  // fit on a line, so two lines hold 34. The extra 0.01 absorbs rounding.
  expect(Math.floor(340.01 / (size * widthOf('苑'))) * lines).toBeGreaterThanOrEqual(length);
});
