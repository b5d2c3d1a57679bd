/** What a poster tells of a listing. */
export interface Poster {
  /** "sell", "rent" or "new". */
  bizType: string;
  section?: string;
  /** The estate has a guide price, which stands in place of the asking price. */
  guide?: boolean;
  price?: number | string;
  priceUnit?: string;
  /** The layout: "3室2厅1卫". */
  struct?: string;
  area?: number | string;
  desc?: string;
  /** The agent. */
  name?: string;
  tel?: string;
  qrCode?: string;
  /** Photos in the order of the poster. */
  tempImages: string[];
}

const given = (value: unknown) => String(value || '-');

/** A rent without a unit of its own is told in that of the layout. */
const priceIn =
  (rentUnit: string) =>
  ({ price, priceUnit, bizType }: Poster) =>
    given(price) + (priceUnit || (bizType === 'sell' ? '万元' : rentUnit));

/** The lines of the posters, each with its own way to tell what is missing. */
export const lines = {
  section: ({ section }: Poster) => given(section),
  labelledPrice: (rentUnit: string) => (poster: Poster) => (poster.guide ? '参考价:' : '') + priceIn(rentUnit)(poster),
  price: priceIn,
  priceCaption: ({ guide }: Poster) => (guide ? '参考价' : '价格'),
  struct: ({ struct }: Poster) => given(struct),
  area: ({ area }: Poster) => `${given(area)}平`,
  desc: ({ desc }: Poster) => given(desc),
  agent: ({ name, tel }: Poster) => `经纪人：${given(name)}·${given(tel)}`,
};
