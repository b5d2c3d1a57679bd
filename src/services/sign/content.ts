export interface Amount {
  /** Whole yuan, as digits. */
  number?: string | number;
  chineseValue?: string;
  money?: string;
}

export interface Identity {
  name?: string;
  IDcard?: string;
  /** A key of `IDtypeMap`. */
  IDtype?: string;
}

export interface Choice {
  options?: { value: string; text?: string; check?: boolean | number }[];
  value?: string;
}

/** For fees and furniture, `value` is what was typed besides the list, and `optionsStr` is the whole text on the paper. */
export interface Fees extends Choice {
  optionsStr?: string;
}

export interface Furniture {
  options?: { name: string; unit: string; num: number; icon: string }[];
  value?: string;
  optionsStr?: string;
}

export interface Terms {
  /** Ready-made clauses. */
  options?: string[];
  value?: string;
  /** The same with its line breaks. */
  previewValue?: string;
}

export interface Seal {
  /** The kind of seal that the template asks for. */
  alias?: string;
  /** The word at which the signing service stamps it. */
  key?: string;
  id?: number | string;
  url?: string;
}

/** `id` is the field's key in the template; `sub` its slot, a key of `placeholderText`. */
export interface Item<Value> {
  id: string;
  sub?: string;
  value?: Value;
}

/** The identities that sign at the word `key`. */
export interface SignatureArea extends Item<Item<never>[]> {
  key?: string;
}

/** Parts that a contract has only once. */
export interface Singles {
  templateContent?: string;
  title?: string;
  traderInfo?: object;
  furnitureInfo?: Furniture;
  signType?: unknown;
  terms?: Terms;
  corpSealKey?: string;
  headerTitle?: string;
  titlePageData?: { title?: string; subtitle?: string; bottom?: string };
  autographArr?: SignatureArea[];
  contractNo?: Partial<Item<string>>;
  orgSeal?: Seal;
}

/** The values of fields, by kind. */
export interface ListValues {
  textArr: string;
  dateArr: string;
  billArr: Fees;
  amountArr: Amount;
  radioArr: Choice;
  IDcardArr: Identity;
  multipleArr: Choice;
  checkBoxArr: boolean;
  titleArr: string;
}

export type ListKey = keyof ListValues;

/** `sign.content` as it is stored. The items of a fee list have `billInfo` instead of `value`. */
export type Content = Singles & { [Key in ListKey]?: (Item<ListValues[Key]> & { billInfo?: Fees; previewBillInfo?: Fees })[] };

/** The content as it is edited and drawn: each list is a map by field key. */
export type Filled = Singles & { [Key in ListKey]: Record<string, ListValues[Key] | undefined> };

export const itemIn = <Value>(items: Item<Value>[] | undefined, slot: string) => items?.find(({ sub }) => sub === slot);

/** Whether down payment and loan together are more than the price. False unless all three are filled in. */
export function isOverpaid({ amountArr }: Content) {
  const yuan = (slot: string) =>
    Math.trunc(Number(amountArr?.findLast(({ sub, value }) => sub === slot && value?.number)?.value?.number)) || 0;
  const [deal, down, loan] = [yuan('dealAmount'), yuan('downPayment'), yuan('loanAmount')];
  return !!(deal && down && loan) && deal < down + loan;
}

/** The persons who sign: those with complete identity data and at least one signature area, each with their areas. */
export const signingPersons = ({ IDcardArr = [], autographArr = [] }: Content) =>
  IDcardArr.flatMap(({ id, value: { name, IDcard, IDtype } = {} }) => {
    const areas = autographArr.filter((area) => area.value?.some((named) => named.id === id));
    return name && IDcard && areas.length ? [{ name, IDcard, IDtype, areas }] : [];
  });
