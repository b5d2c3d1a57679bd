/*
 * Turns the field settings of an entry into lists of validation rules, keyed by form field.
 * Built-in fields take their prompt and check from `fields`, while custom ones share a single
 * length check. The owner list has its own rule, which reads the whole form and the user's rights.
 */
import { required, type Rule } from '@/composables/form';
import { ownerErrors } from '@/services/house/ownerErrors';
import { longest } from './checks';
import type { Entry } from './entry';
import { fields, input, type Item } from './fields';
import type { ListingForm } from './form';

type Settings = Pick<Entry, 'fieldMap' | 'customFieldMap' | 'config'>;

/** Rows that the user cannot change are not reported as errors. */
const ownersRule =
  ({ fieldMap, config }: Settings): Rule<ListingForm> =>
  (_, { ownerList, houseId }) => {
    // A listing with a `houseId` may have no owners in the list; a new one may not.
    if (!ownerList.length && !houseId) return '名称号码错误';
    const settings = { fieldMap, enableOwnerTelLimit: config.enableOwnerTelLimit };
    // Goes owner by owner, name before number, and returns the first non-empty message.
    return ownerList
      .filter(({ ownerId }) => config.editHouseOwnerInfo || (config.addHouseOwnerInfo && !ownerId))
      .flatMap((owner) => [ownerErrors.ownerName(owner, settings), owner.protected ? '' : ownerErrors.tel(owner, settings)])
      .find(Boolean);
  };

/** The rules of the listing form and of the quick add, by field. */
export function rules(settings: Settings): Record<string, Rule<ListingForm>[]> {
  const { fieldMap, customFieldMap } = settings;

  // The text for a missing value joins prompt and label: '请选择' and '[level]' give '请选择[level]'.
  const rulesOf = ({ ask, check }: Item, { fieldName = '', required: isRequired = false } = {}) => [
    ...(ask && isRequired ? [required(ask + fieldName)] : []),
    ...(check ? [check(fieldName, fieldMap)] : []),
  ];

  // A field without settings gets an empty list. Later entries win, so a custom field replaces a
  // built-in one of the same name.
  return Object.fromEntries([
    ['ownerList', [ownersRule(settings)]],
    ...Object.entries<Item>(fields).map(([name, item]) => [name, fieldMap[name] ? rulesOf(item, fieldMap[name]) : []]),
    ...Object.entries(customFieldMap).map(([name, field]) => [name, rulesOf({ ...input, check: longest(100) }, field)]),
  ]);
}
