/*
 * Covers where a listing lies: its door number and its districts or zones. The filter holds
 * building and unit as comma-joined text, while a saved search holds them as lists; zones are
 * saved in the form the query gives them and get their display name back on restoring.
 */
import type { HouseCondition } from '@/services/houseList/condition';
import { commaList } from '@/utils/lists';
import { filled, type Kind } from './kinds';

/** Building, unit and room; several buildings or units are joined by commas. */
export interface Door {
  blockNo: string;
  unitNo: string;
  cell: string;
  exactBlockSearch: boolean;
}

const noDoor = (): Door => ({ blockNo: '', unitNo: '', cell: '', exactBlockSearch: false });

export const door: Kind<Door> = {
  empty: noDoor,
  query: (value): HouseCondition => ({ ...value }),
  // `exactBlockSearch` alone doesn't make a door worth saving; one of the three texts has to be
  // filled.
  save: ({ blockNo, unitNo, cell, exactBlockSearch }) => ({
    doorplate: filled({ blockNo, unitNo, cell }) && { blockNo: commaList(blockNo), unitNo: commaList(unitNo), cell, exactBlockSearch },
  }),
  // `String` joins a saved list with commas again, so ['3', '5'] returns as "3,5". `noDoor`
  // supplies keys that the saved door lacks.
  restore: ({ doorplate }) =>
    doorplate && { ...noDoor(), ...doorplate, blockNo: String(doorplate.blockNo ?? ''), unitNo: String(doorplate.unitNo ?? '') },
  text: ({ doorplate = {} }) =>
    [
      [String(doorplate.blockNo ?? ''), '栋'],
      [String(doorplate.unitNo ?? ''), '单元'],
      [doorplate.cell, '号'],
    ]
      .map(([number, unit]) => (number ? `${number}${unit}` : ''))
      .join(''),
};

/** A business zone, or without `zoneName` a whole district. */
export interface Place {
  name: string;
  districtName: string;
  zoneName?: string;
}

/**
 * The name is derived, never saved: a place without a zone is shown as '全部'.
 */
const asPlace = ({ districtName, zoneName }: Omit<Place, 'name'>): Place => ({ districtName, zoneName, name: zoneName || '全部' });

export const zones: Kind<Place[]> = {
  empty: () => [],
  query: (places): HouseCondition => ({
    positionIn: places.map(({ districtName, zoneName }) => ({ districtName, ...(zoneName && { zoneName }) })),
  }),
  // Takes the places from the query, where the display name is already gone.
  save: (_, { positionIn }) => ({ zone: positionIn }),
  restore: ({ zone }) => zone?.map(asPlace),
  text: ({ zone = [] }) => zone.map(({ zoneName, districtName }) => zoneName || `整个${districtName}`).join('、'),
};
