import type { EntryFieldMap } from '@/services/house/entry';
import type { ListingForm } from '../../model/form';

/** Sets the words after a building and a unit number to the first ones that the company offers. */
export function fillWords(form: ListingForm, { blockName, unitName }: EntryFieldMap) {
  form.blockName ||= (blockName?.optionList ?? ['栋'])[0];
  form.unitName ||= (unitName?.optionList ?? ['单元'])[0];
}
