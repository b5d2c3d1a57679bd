import { inject, type InjectionKey } from 'vue';
import { isLocked, type Section } from '@/services/estate/records';
import type { EntryFieldMap, EntrySwitches, RepeatQuery } from '@/services/house/entry';
import type { ListingForm } from './form';

export interface EntryConfig extends EntrySwitches {
  /** A stored listing is edited: its owners and its door plate start hidden. */
  hideCoreInfo?: boolean;
  /** The listing came with owners whom the user may not change. */
  ownersLocked?: boolean;
}

/** What the listing form and the quick add hold, and their items read and write. */
export interface Entry {
  form: ListingForm;
  fieldMap: EntryFieldMap;
  customFieldMap: EntryFieldMap;
  config: EntryConfig;
  /** The estate of `form.section`, as the dictionary knows it. */
  blockData: { section?: Section };
}

/** What the page offers to its items. */
interface HouseEdit {
  entry: Entry;
  /** Asks whether a colleague has entered the same house; the page shows the outcome. */
  validateRepeat(): unknown;
  /** Demands a follow-up, and calls back once it is saved. */
  toWriteFollow?(onSuccess: () => void): void;
}

export const houseEdit: InjectionKey<HouseEdit> = Symbol('houseEdit');

/** Items stand only once the entry is filled, and its records stay the same from then on. */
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
    tels: form.ownerList.map(({ tel }) => tel).join(','),
  };
}
