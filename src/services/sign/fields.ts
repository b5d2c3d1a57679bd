import type { Content, Filled, Identity, Item, ListKey, ListValues, Singles } from './content';
import { IDtypeMap, placeholderText } from './slots';

export type PopupName =
  | 'inputPopup'
  | 'numberKeyboard'
  | 'termsChoice'
  | 'datePopup'
  | 'identityPopup'
  | 'checkboxPopop'
  | 'multipleChoice'
  | 'furnitureChoice'
  | 'singleChoice'
  | 'sealPicker';

type Values = ListValues & Required<Singles>;

export interface FieldKind<Key extends keyof Values = keyof Values> {
  /** A field belongs to a kind if its key contains this keyword. */
  keyword: string;
  /** The member of the content that stores its value. */
  contentKey?: Key;
  /** The text that the paper shows in its field. A kind without it is drawn differently. */
  text?(value: Values[Key]): string | undefined;
  popup?: PopupName;
  /** Its stored items have a slot, which names the empty field. A save keeps the slot. */
  slotted?: boolean;
}

const kind = <Key extends keyof Values>(keyword: string, contentKey?: Key, more?: Partial<FieldKind<Key>>) =>
  ({ keyword, contentKey, ...more }) as FieldKind;

export const fieldKinds = [
  kind('title', 'titleArr'),
  kind('inputIDcard', 'IDcardArr', { text: ({ name }) => name, popup: 'identityPopup', slotted: true }),
  kind('inputText', 'textArr', { text: String, popup: 'inputPopup', slotted: true }),
  kind('inputCheckBox', 'checkBoxArr'),
  kind('inputAmount', 'amountArr', {
    text: ({ chineseValue = '', money }) => money && chineseValue + money,
    popup: 'numberKeyboard',
    slotted: true,
  }),
  kind('terms', 'terms', { text: ({ value }) => value, popup: 'termsChoice' }),
  kind('inputDate', 'dateArr', { text: String, popup: 'datePopup', slotted: true }),
  kind('inputBill', 'billArr', { text: ({ optionsStr }) => optionsStr, popup: 'multipleChoice' }),
  kind('furniture', 'furnitureInfo', { text: ({ optionsStr }) => optionsStr, popup: 'furnitureChoice' }),
  kind('inputRadio', 'radioArr', { text: ({ value }) => value, popup: 'singleChoice' }),
  kind('inputMultiple', 'multipleArr', { text: ({ value }) => value, popup: 'checkboxPopop' }),
  kind('contractNo', 'contractNo', { text: ({ value }) => value }),
  kind('pageSplit'),
  kind('inputAutograph'),
  kind('orgSeal', 'orgSeal', { popup: 'sealPicker' }),
];

export const kindsOf = (fieldKey: string) => fieldKinds.filter(({ keyword }) => fieldKey.includes(keyword));

const isList = (key?: string): key is ListKey => !!key?.endsWith('Arr') && key !== 'autographArr';
const isSlotted = (key: string) => fieldKinds.some(({ contentKey, slotted }) => slotted && contentKey === key);

export const valueOf = (filled: Filled, { contentKey }: FieldKind, fieldKey: string): unknown =>
  isList(contentKey) ? filled[contentKey][fieldKey] : contentKey && filled[contentKey];

export function textOf(filled: Filled, fieldKind: FieldKind, fieldKey: string) {
  const value = valueOf(filled, fieldKind, fieldKey);
  return (value ? fieldKind.text?.(value) : '') ?? '';
}

/** "公民身份证号码：". */
export const documentLabel = ({ IDtype = '' }: Identity = {}) => `${IDtypeMap[IDtype] ?? IDtypeMap.CRED_PSN_CH_IDCARD}号码：`;

type Level = Record<string, unknown>;

/** A key such as "seller-name-0" is also a path in `traderInfo`. It comes from the template, so it must not lead to any other object. */
function keepTrader(filled: Filled, fieldKey: string, value: unknown) {
  const [party = '', property = '', index = ''] = fieldKey.split('-');
  if ([party, property, index].some((step) => step in Object.prototype)) return;
  const below = (level: Level, step: string, fresh: object) =>
    (level[step] = typeof level[step] === 'object' && level[step] ? level[step] : fresh) as Level;
  const isPosition = /^\d{1,3}$/.test(index);
  const people = below((filled.traderInfo ||= {}) as Level, party, isPosition ? [] : {});
  if (isPosition || !Array.isArray(people)) below(people, index, {})[property] = value;
}

export function setValue(filled: Filled, { contentKey }: FieldKind, fieldKey: string, value: unknown) {
  if (/-(name|IDcard)-/.test(fieldKey)) keepTrader(filled, fieldKey, value);
  if (isList(contentKey)) Object.assign(filled[contentKey], { [fieldKey]: value });
  else if (contentKey) Object.assign(filled, { [contentKey]: value });
}

/** Everything that is saved, in this order. */
const contentKeys =
  `templateContent title traderInfo furnitureInfo signType terms corpSealKey headerTitle titlePageData textArr dateArr billArr
  amountArr radioArr IDcardArr multipleArr autographArr checkBoxArr titleArr contractNo orgSeal`.split(/\s+/) as (keyof Content)[];

export const initToObject = (content: Content, key: keyof Content) =>
  isList(key)
    ? Object.fromEntries((content[key] ?? []).map(({ id, value, billInfo }) => [id, key === 'billArr' ? billInfo : value]))
    : content[key];

export const initToArr = (map: object, bill = false) =>
  Object.entries(map).map(([id, value]) => (bill ? { id, billInfo: value, previewBillInfo: value } : { id, value }));

export const readContent = (content: Content) =>
  Object.fromEntries(contentKeys.map((key) => [key, initToObject(content, key)])) as object as Filled;

/**
 * Turns the filled-in values into the stored form. The template's data about a field is copied from the loaded content. For kinds
 * with slots, only fields that were in the loaded content are saved.
 */
export function writeContent(filled: Filled, loaded: Content): Content {
  function stored(key: ListKey) {
    const items = initToArr(filled[key], key === 'billArr');
    if (!isSlotted(key)) return items;
    return items.flatMap((item) => {
      const known = loaded[key]?.find(({ id }) => id === item.id);
      return known ? { ...known, ...item } : [];
    });
  }
  return {
    ...Object.fromEntries(contentKeys.map((key) => [key, isList(key) ? stored(key) : filled[key]])),
    orgSeal: filled.orgSeal && { ...loaded.orgSeal, id: filled.orgSeal.id, url: filled.orgSeal.url },
  };
}

/** The texts of empty fields, by field key. If several persons have the same slot, they are numbered from the second on. */
export function placeholdersOf(content: Content): Record<string, string | undefined> {
  const named = (items: Partial<Item<unknown>>[], counted = false) =>
    items.map(({ id, sub = '' }, position) => {
      const count = items.slice(0, position + 1).filter((other) => other.sub === sub).length;
      const name = placeholderText[sub] ?? '';
      return [id, counted && name && count > 1 ? name + count : name];
    });
  const lists = contentKeys.filter(isList).filter(isSlotted);
  return Object.fromEntries(lists.flatMap((key) => named(content[key] ?? [], key === 'IDcardArr')));
}
