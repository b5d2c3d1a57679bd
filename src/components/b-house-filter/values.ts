import type { BizType } from '@/services/houseList';
import type { HouseCondition } from '@/services/houseList/condition';
import { isNotEmpty } from '@/utils/emptiness';
import type { FilterField, FilterMenu } from '@/composables/filter';
import { menuNames, table, type FieldName, type HouseValues } from './fields';
import type { Context, Saved } from './kinds';
import { createOrderBy } from './orders';

type Field = (typeof table)[number][1];

const collect = <Result extends object>(read: (name: FieldName, field: Field) => object | undefined) =>
  Object.assign({}, ...table.map(([name, field]) => read(name, field))) as Result;

export const defaultValues = (context: Context) => collect<HouseValues>((name, field) => ({ [name]: field.empty(context) }));

/** Keys that the service expects in every query, even if the bar has no value for them. */
const always: HouseCondition = {
  current: 1,
  size: 10,
  districtName: '',
  zoneName: '',
  xcxSearchStr: '',
  xcxSearchType: '',
  rentType: '',
  checkInTime: '',
  unitPriceBegin: '',
  unitPriceEnd: '',
  houseAgeRanges: [],
};

const words = (text: string) => text.split(' ');

/** Whether the chosen uses have this field. */
function fitsUses({ uses, only }: Field, { bizType, uses: chosen }: Context) {
  if (only && only !== bizType) return false;
  if (!uses) return true;
  const fitting = words(typeof uses === 'object' ? uses[bizType] : uses);
  return chosen.length ? chosen.some((use) => fitting.includes(use)) : fitting.includes('不限');
}

const isOffered = (field: Field, context: Context) => fitsUses(field, context) && (!field.key || !!context.fieldMap[field.key]?.enabled);
const isShown = ({ shown }: Field, values: HouseValues) => !shown || shown(values);

/** A field that no menu shows is left out of the query, whatever has set it: a customer, a saved search, or another status. */
function askedValues(values: HouseValues, context: Context) {
  const areFieldsKnown = Object.keys(context.fieldMap).length > 0;
  const fits = areFieldsKnown ? isOffered : fitsUses;
  return collect<HouseValues>((name, field) => {
    const isAsked = !field.menu || (fits(field, context) && isShown(field, values));
    return { [name]: isAsked ? values[name] : field.empty(context) };
  });
}

/** For the service, a self-built home is searched like a villa. */
function isSent({ only, sentFor }: Field, { bizType, uses, permittedUses }: Context) {
  const asked = (uses.length ? uses : permittedUses).map((use) => (use === '自建房' ? '别墅' : use));
  return (!only || only === bizType) && (!sentFor || words(sentFor).some((use) => asked.includes(use)));
}

export function conditionOf(wanted: HouseValues, context: Context): HouseCondition {
  const values = askedValues(wanted, context);
  const asked = collect<HouseCondition>((name, field) => (isSent(field, context) ? field.query(values[name], context) : {}));
  // A single "-" is a number that the user is still typing.
  const condition = Object.fromEntries(Object.entries(asked).map(([key, value]) => [key, value === '-' ? '' : value]));
  return {
    ...always,
    bizType: context.bizType,
    ...condition,
    // Only a valid listing has an open type and a level.
    ...(condition.status !== '有效' && { levelRanges: '', openTypeRanges: '' }),
  };
}

const withValues = (record: Saved): Saved => Object.fromEntries(Object.entries(record).filter(([, value]) => isNotEmpty(value)));

/** What a saved search keeps of the filter. */
export function savedForm(wanted: HouseValues, context: Context) {
  const values = askedValues(wanted, context);
  const condition = conditionOf(values, context);
  return withValues(collect<Saved>((name, field) => field.save(values[name], condition)));
}

/** The values of a saved search. What it doesn't contain gets its default. */
export const restoredValues = (saved: Saved, context: Context) =>
  collect<HouseValues>((name, field) => ({ [name]: field.restore(saved, context) ?? field.empty(context) }));

/** Menus whose title says what is chosen, not how many. */
const titles: Partial<Record<(typeof menuNames)[number], (values: HouseValues, context: Context) => string>> = {
  门牌: ({ door: { blockNo, unitNo, cell } }, { fieldMap }) =>
    [blockNo && `${blockNo}栋`, unitNo && `${unitNo}单元`, cell && cell + (fieldMap.cell?.fieldName ?? '')].join(''),
  区域: ({ zones }) => zones.map(({ districtName, name }) => `${districtName}-${name}`).join(),
  排序: ({ order }, { uses, bizType, enableHousePoint }) =>
    createOrderBy(uses, bizType, enableHousePoint).find(({ value }) => value === order[0])?.name ?? '',
};

/** The menus of the bar with the fields that they offer for some values. */
export const menusFor = (values: HouseValues, context: Context): FilterMenu<FieldName>[] =>
  menuNames.map((menu) => ({
    name: menu,
    title: titles[menu] && (() => titles[menu]!(values, context)),
    fields: table
      .filter(([, field]) => field.menu === menu && isOffered(field, context))
      .map(([name, { key, title, options, drawn, ...field }]): FilterField<FieldName> => ({
        ...field,
        name,
        hidden: !isShown(field, values),
        title: title ?? (key && context.fieldMap[key]?.fieldName),
        options: options?.(context),
        ...drawn?.(context),
      })),
  }));

const lines =
  'door uses status toilet scope tags trustType zones school suitBiz rooms area coverArea gardenArea price unitPrice propertyCert paymode ' +
  'rentType minRentTerm seat compartment checkInTime houseSubType hallStruct towards basementType floor totalFloor decoration houseAge ' +
  'fitment manageLevel openType level order';

const fieldOf = new Map<string, Field>(table);

function lineOf(name: string, saved: Saved, bizType: BizType) {
  if (name === 'school') return saved.school && `学校：${saved.school.map((school) => school.name).join('、')}`;
  const { line, text } = fieldOf.get(name)!;
  const content = text(saved, bizType);
  return content && `${typeof line === 'function' ? line(bizType) : line}：${content}`;
}

/** A saved search in words, a line for each of its conditions. */
export function formatJson(saved: Saved, bizType: BizType) {
  try {
    const { searchType = '', searchStr = '' } = saved;
    const search = (searchType || searchStr) && `${searchType}：${searchStr}`;
    return [search, ...words(lines).map((name) => lineOf(name, saved, bizType))].filter(Boolean).join('<br/>');
  } catch (error) {
    console.warn('搜索条件', error);
    return '解析异常';
  }
}
