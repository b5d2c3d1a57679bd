/*
 * Types the data that the house edit pages get when they are opened and the answers that they send
 * back, keyed by page path. It adds entries to a shared interface and has no behaviour of its own.
 */
import type { Section } from '@/services/estate/records';
import type { OwnedHouse } from '@/services/house/owners';

/** A building, unit or room; without a value the field is cleared. */
export interface PlaceChoice {
  label: string | null;
  value: string | null;
}

/**
 * The imports above make this a module, so the block merges into the existing `PageEvents`.
 * Without them it would declare the whole module anew and hide its real exports.
 */
declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/houseEdit/index': { answers: { save: void } };
    '/pages/houseEdit/simpleAddHouse/index': { answers: { save: void } };
    '/pages/houseEdit/houseInfoList/index': { gets: { initData: { list?: OwnedHouse[]; title: string; tip: string } } };
    '/pages/houseEdit/repeatHouse/index': {
      gets: { onSameHouse: { data: { sameHouse?: OwnedHouse[]; bizType: string; houseType: string } } };
    };
    '/pages/houseEdit/sectionSelect/index': {
      gets: { initData: { value?: string | null; sectionManual?: boolean } };
      answers: { save: Section };
    };
    '/pages/houseEdit/bucSelect/index': {
      gets: { initData: { list: { label: string; value: string }[]; manual?: boolean; placeholder?: string } };
      answers: { save: PlaceChoice };
    };
    '/pages/houseEdit/districtSelect/index': { gets: { initData: { value?: string } }; answers: { save: { districtName: string } } };
    '/pages/houseEdit/zoneSelect/index': {
      gets: { initData: { zone?: string; district?: string } };
      answers: { save: { zoneName: string } };
    };
  }
}
