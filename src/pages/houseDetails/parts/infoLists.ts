/**
 * Lists, for each use and business, the fields that make up the rows of a listing, as strings of
 * names separated by spaces. `infoRows` builds the key from the two values, such as 住宅_sell, then
 * splits the strings into words, so the order of the words is the order of the rows. The constants
 * hold runs of names that several lists share, and a change to one reaches each list that includes
 * it. A name here only proposes a row: rights and the company's settings can still remove it.
 */
const start = 'section price lookType trust check papers minPrice';
/**
 * The same run as `start` without `section`, for shops, factories and warehouses. Parking spaces
 * and land spell out shorter runs of their own.
 */
const startByAddress = 'price lookType trust check papers minPrice';
/**
 * Goes into both villa lists. It shares `coverArea` with `works`, and no list takes both.
 */
const villa = 'hallStruct garage carport coverArea gardenArea basementType basementArea';
const ownership = 'propertyType propertyYears propertyCert propertyDate loaning paymode situation';
/**
 * Without `as const`, a template with substitutions has the plain type string, and the single
 * field names would be lost to the type checker.
 */
const homeForSale = `${ownership} struct buildYear haveElevator tihu infoFrom schools fitment` as const;
/**
 * `ownership` without `propertyType` and `propertyYears`. The list for rented factories takes it
 * too.
 */
const saleOf = 'propertyCert propertyDate loaning paymode situation';
/**
 * Part of each rent list. Offices show it at once, the other uses in their second string.
 */
const rentTerms = 'rentalExpiryTime minRentTerm checkInTime';
const works = 'dormArea officeArea coverArea idleArea shareArea newDegree';

/** The rows of a listing by use and business: those shown at once, and those behind "更多信息". */
export const infoLists = {
  住宅_sell: [`${start} decoration houseSubType buyPrice inArea period uniq`, homeForSale],
  住宅_rent: [
    `${start} decoration houseSubType rentType manageFee`,
    `${rentTerms} situation haveElevator tihu infoFrom priceDetail schools fitment`,
  ],
  别墅_sell: [`${start} decoration houseSubType buyPrice ${villa} inArea period uniq`, homeForSale],
  别墅_rent: [
    `${start} decoration houseSubType ${villa} manageFee`,
    `${rentTerms} situation haveElevator infoFrom priceDetail schools fitment`,
  ],
  写字楼_sell: [
    `${start} houseSubType buyPrice inArea period height manageLevel manageFee canRegist`,
    `${saleOf} struct buildYear haveElevator ti infoFrom fitment`,
  ],
  写字楼_rent: [
    `${start} houseSubType priceIncreace canSplit minSplitArea height manageLevel manageFee canRegist canInvoice seat compartment freeTerm ${rentTerms}`,
    'situation struct buildYear haveElevator ti infoFrom priceDetail fitment',
  ],
  商铺_sell: [
    `${startByAddress} suitBiz houseSubType buyPrice inArea width depth height nearStreet`,
    `${saleOf} buildYear infoFrom expectRevenue fitment`,
  ],
  商铺_rent: [
    `${startByAddress} suitBiz houseSubType priceIncreace transferFee inArea canSplit minSplitArea width depth height manageFee nearStreet`,
    `freeTerm ${rentTerms} situation infoFrom priceDetail fitment`,
  ],
  厂房_sell: [
    `${startByAddress} suitBiz currentKva capableKva buyPrice inArea ${works}`,
    `fireControl canDrive canEnterTruck ${saleOf} buildYear infoFrom fitment`,
  ],
  厂房_rent: [
    `${startByAddress} suitBiz currentKva capableKva inArea ${works}`,
    `fireControl canDrive canEnterTruck ${saleOf} ${rentTerms} canInvoice infoFrom priceDetail fitment`,
  ],
  仓库_sell: [`${startByAddress} buyPrice houseSubType newDegree haveElevator`, `fireControl ${saleOf} buildYear infoFrom`],
  仓库_rent: [
    `${startByAddress} houseSubType newDegree haveElevator`,
    `fireControl canInvoice ${rentTerms} situation buildYear infoFrom priceDetail`,
  ],
  车位_sell: ['section price trust check papers minPrice inArea', `${saleOf} infoFrom`],
  车位_rent: ['section price trust check papers minPrice', `${rentTerms} situation infoFrom priceDetail`],
  土地_sell: ['price trust check papers minPrice', 'propertyType propertyDate loaning paymode situation infoFrom'],
  土地_rent: ['price trust check papers minPrice', `${rentTerms} situation infoFrom priceDetail`],
} as const;
