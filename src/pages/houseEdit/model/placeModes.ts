import { isLocked, type Block, type Cell, type Section, type Unit } from '@/services/estate/records';

/** How the user enters a building, unit or room number. "either": picked from the dictionary, or typed on the picker's page. */
export type Mode = 'hidden' | 'typed' | 'either' | 'picked';

/** What the dictionary has for the chosen estate, building and unit. A list that was not loaded is undefined. */
export interface PlaceLists {
  blocks?: Block[];
  units?: Unit[];
  cells?: Cell[];
}

export function placeModes(section: Section | undefined, { blocks, units, cells }: PlaceLists, usesUnits: boolean) {
  if (section?.sectionId && isLocked(section)) {
    const hasUnit = units ? units.length > 0 : usesUnits;
    return { block: 'picked', unit: hasUnit ? 'picked' : 'hidden', cell: 'picked' } as const;
  }
  const modeOf = (list: unknown[] | undefined, without: Mode = 'typed') => (section?.sectionId && list?.length ? 'either' : without);
  return { block: modeOf(blocks), unit: modeOf(units, usesUnits ? 'typed' : 'hidden'), cell: modeOf(cells) } as const;
}
