/*
 * Converts listings between the service's shape and the records behind the form. Loading goes
 * through `entryOf`, preceded by `asCopy` when a stored listing is the source of a new one, or
 * through `quickEntryOf` for the quick add. Saving goes through `bodyOf`, which reverses what
 * `valuesOf` did to answers, workstations and rooms. A `houseId` on the form passed to `entryOf`
 * is what marks a listing as stored, so it must be set before the call.
 */
import type { ConvertInit, EntryFieldMap, EntryInit, ListingSave, QuickAddInit, StoredListing } from '@/services/house/entry';
import { isEmpty } from '@/utils/emptiness';
import { having } from '@/utils/lists';
import { asPhone } from '@/utils/typed';
import { wordsOf } from '@/utils/words';
import type { Entry } from './entry';
import { newOwner, type ListingForm, type OwnerRow, type RoomRow } from './form';

/** The service uses booleans, the form "1" and "0". */
const yesNoKeys = wordsOf('haveElevator loaning nearStreet canEnterTruck canDrive fireControl canInvoice canSplit');

/**
 * A right counts as granted unless the service's switches, which are spread over these, say
 * otherwise.
 */
const rightsByDefault = {
  editHouseCellInfo: true,
  editHouseLevel: true,
  editHouseMinPrice: true,
  editHouseOwnerInfo: true,
  addHouseOwnerInfo: true,
  editHousePrice: true,
  editHousePrivateRemark: true,
  editHouseSection: true,
};

/**
 * Pairs rooms and areas by position: "101,102,103" with "50,,30.5" gives "50", "" and "30.5".
 * Without `multiArea` the single area goes to the first room and the others get undefined, which
 * `bodyOf` relies on. An empty `cell` still gives one row, as the form needs at least one.
 */
function roomsOf({ cell = '', multiArea, area }: StoredListing): RoomRow[] {
  const areas = cell && multiArea ? multiArea.split(',') : [area];
  return cell.split(',').map((cellNo, position) => ({ cellNo, area: areas[position] }));
}

/** A stored listing may have no owner, and keeps its numbers as they are; a new one starts with a row to fill in. */
function ownersOf({ ownerList = [] }: StoredListing, isStored: boolean): OwnerRow[] {
  if (!ownerList.length && !isStored) return [newOwner()];
  return ownerList.map(({ tel = '', ...owner }) => ({ ...newOwner(), ...owner, tel: isStored ? tel : asPhone(tel) }));
}

function valuesOf(house: StoredListing = {}, isStored: boolean) {
  // Empty values are left out so that they don't overwrite the defaults of the blank form when
  // `entryOf` spreads the result over it.
  const given = Object.entries(house).filter(([, value]) => !isEmpty(value));
  // True and 1, also as text, become "1", and other filled values "0". An unanswered question gets
  // no key, so it isn't mistaken for a no.
  const answers = yesNoKeys
    .filter((key) => !isEmpty(house[key]))
    .map((key) => [key, ['true', '1'].includes(String(house[key])) ? '1' : '0']);
  return {
    ...(Object.fromEntries([...given, ...answers]) as Partial<ListingForm>),
    ...(house.houseType === '生意转让' && { houseType: '商铺' }),
    ownerList: ownersOf(house, isStored),
    seat: [house.seatMin ?? '', house.seatMax ?? ''],
    cellModel: roomsOf(house),
  };
}

/** Creates the records of the listing form from the service's data. */
export function entryOf(form: ListingForm, init: EntryInit): Entry {
  // Whatever is not picked out by name here ends up in `config`, so a new switch from the service
  // needs no change in this function.
  const { fieldMap, customFieldMap = {}, customFields = [], house, section, ...switches } = init;
  const config = { ...rightsByDefault, ...switches };
  // Only owners that exist can be locked. Their name and phone then become optional below, since
  // the user could not fill in what is missing.
  const ownersLocked = !!house?.ownerList?.length && !config.editHouseOwnerInfo;
  const optional = (name: string) => ({ [name]: { ...fieldMap?.[name], required: false } });
  // Later spreads win: stored values replace those of the given form, and custom fields come last.
  // In the field map it is the other way round for `loaningAmount`, which is only a fallback for
  // the company's own entry.
  return {
    form: {
      ...form,
      ...valuesOf(house, !!form.houseId),
      ...Object.fromEntries(having(customFields, 'field').map(({ field, value }) => [field, value])),
    },
    fieldMap: {
      loaningAmount: { enabled: true, fieldName: '抵押金额', required: false },
      ...fieldMap,
      ...(ownersLocked && { ...optional('ownerName'), ...optional('tel') }),
    },
    customFieldMap,
    config: { ...config, ownersLocked, hideCoreInfo: !!form.houseId },
    blockData: { section },
  };
}

/** A copy is a new listing, and a new listing cannot be free for all. A rent has other units than a sale. */
export function asCopy({ ownerList, cell, ...init }: ConvertInit): EntryInit {
  // Owners and rooms that come beside the house replace those inside it. Clearing `houseId` keeps
  // the source's id out of the new form, and `valuesOf` drops the cleared keys.
  const house = { ...init.house, ...(ownerList && { ownerList }), ...cell, houseId: undefined, priceUnit: undefined };
  return { ...init, house: { ...house, openType: house.openType === '抢盘' ? undefined : house.openType } };
}

/** The request to save the `values` of the fields that are on the form. */
export function bodyOf(
  { form, customFieldMap, config }: Entry,
  values: Partial<ListingForm>,
  editType: ListingSave['editType'],
): ListingSave {
  // The pair exists only in the form; the request carries it as `seatMin` and `seatMax`.
  const { seat, ...rest } = values;
  const all = rest as Record<string, string | undefined>;
  // Enabled custom fields travel as pairs in `customFields` and are removed from the top level at
  // the end, so none is sent twice.
  const custom = Object.keys(customFieldMap).filter((field) => customFieldMap[field]?.enabled);
  const { cellModel } = form;
  const [, ...otherRooms] = cellModel;
  const body: ListingSave = {
    houseId: form.houseId,
    gatherId: form.gatherId,
    subType: form.subType,
    copyHouseId: form.convertId,
    bizType: form.bizType,
    houseType: form.houseType,
    editType,
    customFields: custom.map((field) => ({ field, value: all[field] })),
  };
  // Reads from `rest`, not from the form, so a question that is not among the given values is not
  // answered in the request.
  for (const key of yesNoKeys) if (!isEmpty(rest[key])) body[key] = Number(rest[key]) === 1;
  if (seat) {
    body.seatMin = seat[0];
    body.seatMax = seat[1];
  }
  // If several rooms were entered as one, only their total area is known.
  const hasOwnAreas = config.enableMultiCell || otherRooms.some(({ area }) => area !== undefined);
  // Joining turns a null or undefined area into empty text, which keeps the later areas at the
  // positions of their rooms.
  if (otherRooms.length && hasOwnAreas) body.multiArea = cellModel.map(({ area }) => area).join(',');
  // `body` comes last so that its booleans replace the "1" and "0" still present among the values.
  return { ...Object.fromEntries(Object.entries(rest).filter(([key]) => !custom.includes(key))), ...body };
}

/**
 * These labels are also what the company's setting is compared with, so rewording one here stops
 * it from being recognised as required.
 */
const quickLabels = {
  openType: '盘别',
  ownerName: '业主称呼',
  tel: '业主电话',
  section: '小区',
  blockNo: '栋座',
  unitNo: '单元',
  cell: '房号',
};

const openTypes = [
  { mode: 'usePublicMode', name: '公盘' },
  { mode: 'usePrivateMode', name: '私盘' },
  { mode: 'useRushMode', name: '抢盘' },
] as const;

/** Creates the records of the quick add. There, the company's settings name the required fields by their labels. */
export function quickEntryOf(form: ListingForm, { config, fieldMap: given = {}, house = {}, openTypeAuth = {} }: QuickAddInit): Entry {
  // Splits at both kinds of comma. Without a setting the result is one empty label, which matches
  // no field.
  const demanded = (config?.quickAddHouseRequire ?? '').split(/[,，]/).map((label) => label.trim());
  const offered = openTypes.filter(({ mode }) => openTypeAuth[mode]).map(({ name }) => name);
  const own: EntryFieldMap = { blockNo: given.blockName, unitNo: given.unitName, openType: { optionList: offered } };
  const fields = Object.entries(quickLabels).map(([field, label]) => {
    const required = demanded.includes(label);
    // A required field shows the label by which the setting names it; an optional one prefers the
    // company's own name. The fixed properties follow the spread, so the company cannot disable a
    // field of the quick add.
    return [field, { ...own[field], field, enabled: true, required, fieldName: (!required && own[field]?.fieldName) || label }];
  });
  const { section = '', blockNo = '', blockName, unitNo = '', unitName, cell = '' } = house;
  const ownerList = house.ownerList?.map(({ ownerName = '', tel = '' }) => ({ ownerName, tel: asPhone(tel) }));
  return {
    form: {
      ...form,
      section,
      blockNo,
      blockName,
      unitNo,
      unitName,
      cell,
      cellModel: roomsOf({ cell }),
      ownerList: ownerList?.length ? ownerList : [newOwner()],
      openType: house.openType || (offered.length === 1 ? offered[0] : ''),
    },
    fieldMap: { ...given, ...Object.fromEntries(fields) },
    customFieldMap: {},
    config: { ...rightsByDefault, enableMultiCell: true, ...config },
    blockData: {},
  };
}
