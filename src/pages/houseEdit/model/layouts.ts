/*
 * Decides for each business type and house type which fields the listing form has, in which order,
 * and where they differ from the common table. `sale` and `rent` wrap the particular fields of a
 * type in those that all sales or all rents share. Runs of fields and sets of overrides that
 * several types need are constants, so editing one changes every layout that uses it. `itemOf`
 * finally resolves one field of a layout into the item to draw.
 */
import { wordsOf as keys } from '@/utils/words';
import { fields, input, yesNo, type FieldName, type Item } from './fields';

type Overrides = Partial<Record<FieldName, Partial<Item>>>;

/** One kind of listing. "room", "floor" and "ti" are combined rows. */
export interface Layout {
  /** "commercial" uses an estate or an address, depending on the company's settings. */
  place: 'estate' | 'parking' | 'address' | 'commercial';
  /** The unit of the price if the company offers no choice. Without one, the form starts with the unit last picked for this use. */
  priceUnit?: string;
  basic: FieldName[];
  more: FieldName[];
  /**
   * Partial items, which `itemOf` lays over the entries of `fields`; properties not named here
   * keep their common value.
   */
  overrides: Overrides;
}

/**
 * What an entry has to state; `sale` and `rent` supply the rest. `sale` sets the price unit itself
 * and does not read one from the row.
 */
type Row = Pick<Layout, 'place' | 'basic'> & Partial<Layout>;

/**
 * The unit of `minPrice` comes before the row's overrides. These merge by field, so a row with its
 * own `minPrice` would have to repeat the unit.
 */
const sale = ({ basic, more = [], overrides, place }: Row): Layout => ({
  place,
  priceUnit: '万元',
  basic: [...keys('level openType price minPrice buyPrice'), ...basic, 'sellPoint'],
  more: [...keys('infoFrom situation'), ...more],
  overrides: { minPrice: { unit: '万元' }, ...overrides },
});

/**
 * `beforePrice` goes between the open type and the price: with `rentType` the form begins level,
 * openType, rentType, price. `rest` passes on a price unit only if the row has one, so its absence
 * keeps the meaning given in `Layout`.
 */
const rent = ({ basic, more = [], overrides = {}, ...rest }: Row, beforePrice: FieldName[] = []): Layout => ({
  ...rest,
  basic: [...keys('level openType'), ...beforePrice, ...keys('price paymode minPrice'), ...basic, 'sellPoint'],
  more: [...keys('infoFrom situation rentalExpiryTime minRentTerm checkInTime'), ...more],
  overrides,
});

const look = keys('houseSubType towards decoration');
const payment = keys('paymode loaning loaningAmount');
const deed = keys('propertyCert propertyDate');
/**
 * This run and the two after it already contain `floor`, so a layout that spreads one must not
 * list that field again.
 */
const villa = keys('hallStruct coverArea gardenArea basementType basementArea garage carport floor');
const office = keys('floor height manageLevel manageFee canRegist');
const plant = [
  ...keys('area inArea dormArea officeArea coverArea idleArea shareArea currentKva capableKva'),
  ...keys('height floor spanLength newDegree suitBiz fireControl canDrive haveElevator'),
];

/**
 * Changes only the component; the unit and the amount check of `area` stay in force.
 */
const oneArea: Overrides = { area: { kind: 'input' } };
const wholeFee: Overrides = { manageFee: { keypad: 'number' } };
/**
 * `yesNo` and `input` are complete items, so they replace kind, prompt and options alike.
 * `suitBiz` turns from a multiple choice into typed text, while the yes or no fields get other
 * labels but keep the values "1" and "0", so saving is unaffected.
 */
const works: Overrides = { ...oneArea, haveElevator: yesNo('有', '无'), canSplit: yesNo('可以', '不可以'), suitBiz: input };

/**
 * Serves both 商铺 and 生意转让, so a change here reaches both. `valuesOf` also loads a stored 生意转让 as
 * 商铺.
 */
const rentShop = rent({
  place: 'commercial',
  basic: [
    ...keys('priceIncreace transferFee priceDetail area inArea canSplit minSplitArea floor width depth height'),
    ...look,
    ...keys('nearStreet freeTerm suitBiz fitment'),
  ],
  more: ['manageFee'],
  overrides: { ...oneArea, ...wholeFee },
});

/**
 * Either lookup may give undefined, and the type makes callers handle it: 生意转让, for example,
 * exists under `rent` but not under `sell`.
 */
export const layouts: Record<string, Record<string, Layout | undefined> | undefined> = {
  sell: {
    住宅: sale({
      place: 'estate',
      basic: [...keys('room area inArea floor'), ...look],
      more: [...keys('haveElevator ti period uniq struct buildYear propertyType propertyYears'), ...deed, ...payment, 'fitment'],
    }),
    别墅: sale({
      place: 'estate',
      basic: [...keys('room area inArea'), ...villa, ...look],
      more: [...keys('buildYear period uniq propertyType propertyYears'), ...deed, ...payment, 'fitment'],
    }),
    写字楼: sale({
      place: 'estate',
      basic: ['area', 'inArea', ...office, ...look],
      more: ['ti', 'buildYear', ...deed, ...payment, 'fitment'],
    }),
    商铺: sale({
      place: 'commercial',
      basic: [...keys('expectRevenue area inArea floor width depth height'), ...look, ...keys('nearStreet suitBiz fitment')],
      more: ['buildYear', ...deed, ...payment],
      overrides: oneArea,
    }),
    厂房: sale({
      place: 'commercial',
      basic: [...plant, 'fitment'],
      more: ['struct', 'buildYear', ...deed, ...payment, 'canEnterTruck'],
      overrides: works,
    }),
    仓库: sale({
      place: 'commercial',
      basic: keys('area height floor spanLength newDegree houseSubType fireControl haveElevator'),
      more: ['buildYear', ...deed, ...payment],
      overrides: works,
    }),
    车位: sale({ place: 'parking', basic: keys('area inArea houseSubType containCar'), more: ['propertyType', ...payment] }),
    土地: sale({
      place: 'address',
      basic: keys('area houseSubType transmode transyear'),
      more: ['propertyType', ...payment],
      overrides: oneArea,
    }),
  },
  rent: {
    住宅: rent(
      { place: 'estate', basic: [...keys('priceDetail room area floor'), ...look, 'fitment'], more: keys('manageFee haveElevator ti') },
      ['rentType'],
    ),
    别墅: rent({
      place: 'estate',
      priceUnit: '元/月',
      basic: [...keys('priceDetail room area'), ...villa, ...look, 'fitment'],
      more: ['manageFee'],
      overrides: wholeFee,
    }),
    写字楼: rent({
      place: 'estate',
      basic: [
        ...keys('priceIncreace priceDetail area canSplit minSplitArea'),
        ...office,
        ...look,
        ...keys('canInvoice seat compartment freeTerm fitment'),
      ],
      more: ['haveElevator'],
    }),
    商铺: rentShop,
    生意转让: rentShop,
    厂房: rent({
      place: 'commercial',
      basic: ['priceDetail', ...plant, ...keys('canInvoice canSplit fitment')],
      more: ['canEnterTruck'],
      overrides: works,
    }),
    仓库: rent({
      place: 'commercial',
      basic: keys('priceDetail area height floor spanLength houseSubType fireControl haveElevator newDegree canInvoice'),
      overrides: works,
    }),
    车位: rent({ place: 'parking', priceUnit: '元/月', basic: keys('area houseSubType containCar') }),
    土地: rent({ place: 'address', priceUnit: '元/月', basic: ['area'], overrides: oneArea }),
  },
};

/**
 * The order sets the priority: the common entry, then the layout's price unit, then its overrides.
 * For a 住宅 on sale, `price` gets 万元 from the second step and `minPrice` from the third.
 */
export const itemOf = ({ overrides, priceUnit }: Layout, name: FieldName): Item => ({
  ...fields[name],
  ...(name === 'price' && { unit: priceUnit }),
  ...overrides[name],
});
