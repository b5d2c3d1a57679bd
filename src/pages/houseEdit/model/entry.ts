import { inject, type InjectionKey } from 'vue';
import { isLocked, type Section } from '@/services/estate/records';
import type { EntryFieldMap, EntrySwitches, RepeatQuery } from '@/services/house/entry';
import { asPhone } from '@/utils/typed';
import type { ListingForm } from './form';

export interface EntryConfig extends EntrySwitches {
  /** A stored listing is edited: its owners and its door plate start hidden. */
  hideCoreInfo?: boolean;
  /** The listing came with owners whom the user may not change. */
  ownersLocked?: boolean;
}

/** The data of the listing form and of the quick add, which their items read and write. */
export interface Entry {
  form: ListingForm;
  fieldMap: EntryFieldMap;
  customFieldMap: EntryFieldMap;
  config: EntryConfig;
  /** The estate of `form.section`, as the dictionary knows it. */
  blockData: { section?: Section };
}

/** What the page provides for its items. */
interface HouseEdit {
  entry: Entry;
  /** Asks whether a colleague has entered the same house; the page shows the outcome. */
  validateRepeat(): unknown;
  /** Requires a follow-up, and runs the callback once it is saved. */
  toWriteFollow?(onSuccess: () => void): void;
}

export const houseEdit: InjectionKey<HouseEdit> = Symbol('houseEdit');

/** The items are drawn only after the entry is filled. From then on its records are never replaced. */
export function useEntry() {
  const { entry, ...operations } = inject(houseEdit)!;
  return { ...entry, ...operations };
}

export function repeatQuery({ form, blockData }: Entry): RepeatQuery {
  const { houseId, bizType, houseType, section, blockNo, unitNo, cell, district, zone, address } = form;
  return {
    houseId,
    bizType,
    houseType,
    section,
    blockNo,
    unitNo,
    cell,
    district,
    zone,
    address,
    blockRule: isLocked(blockData.section),
    tels: form.ownerList.map(({ tel = '' }) => asPhone(tel)).join(','),
  };
}
