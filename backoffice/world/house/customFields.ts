/*
 * Holds the company's own listing fields in one table and each listing's values for them in
 * another, keyed by listing.
 */
import { table } from '../../frame/table';

/** A field that the company has added to its listings. */
interface CustomField {
  id: number;
  field: string;
  fieldName: string;
  enabled: boolean;
}

export const customFields = table<CustomField>('id', () => [
  { id: 7, field: 'custom7', fieldName: '窗外景观', enabled: true },
  { id: 3, field: 'custom3', fieldName: '看房停车', enabled: true },
]);

interface CustomValues {
  houseId: number;
  values: { field: string; value: string }[];
}

const views = ['小区花园', '河景', '街景'];

const customValues = table<CustomValues>('houseId');

/**
 * Saved values win, even an empty list. Otherwise odd ids get a sample view: 7 % 3 = 1 gives "河景",
 * and even ids get none.
 */
export const customValuesOf = (houseId: number) =>
  customValues.get(houseId)?.values ?? (houseId % 2 ? [{ field: 'custom7', value: views[houseId % views.length]! }] : []);

export const setCustomValues = (houseId: number, values: CustomValues['values']) => customValues.add({ houseId, values });
