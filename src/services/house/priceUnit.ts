interface Priced {
  priceUnit?: string | number | null;
  bizType?: string;
}

/** The unit of a listing's price. Sales and rents have a default unit. */
export const priceUnit = ({ priceUnit: unit, bizType }: Priced) => String(unit || (bizType === 'sell' ? '万' : '元/月'));
