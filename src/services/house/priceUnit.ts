interface Priced {
  priceUnit?: string | number | null;
  bizType?: string;
}

/** The unit of a listing's price; sales and rents have a usual one. */
export const priceUnit = ({ priceUnit: unit, bizType }: Priced) => String(unit || (bizType === 'sell' ? '万' : '元/月'));
