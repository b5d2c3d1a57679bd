/** An estate (小区) of the dictionary; one that was only typed has no `sectionId`. */
export interface Section {
  sectionId?: number;
  sectionName?: string;
  /** "1": buildings, units and rooms may only come from the dictionary. */
  blockRule?: string | number;
  district?: string;
  zone?: string;
  imgUrl?: string;
  /** 1 for an estate in the user's charge. */
  flag?: number;
  /** 元/㎡ */
  avgPrice?: number;
  buildYear?: number;
}

export interface SectionFacts extends Section {
  /** The uses found there, joined by ",". */
  sectionType?: string;
  remark?: string;
  totalBlock?: number;
  totalCell?: number;
  totalArea?: number;
  greenRate?: number;
  plotRate?: number;
  carport?: number;
  manageFee?: number | string;
  manageTel?: string;
  manageCorp?: string;
  developer?: string;
  address?: string;
  latitude?: number;
  longitude?: number;
  gcjLatitude?: number;
  gcjLongitude?: number;
}

export interface Block {
  blockId?: number;
  blockNo?: string;
  blockName?: string;
}

export interface Unit {
  unitId?: number;
  unitNo?: string;
  unitName?: string;
}

export interface Layout {
  room?: number;
  hall?: number;
  toilet?: number;
  balcony?: number;
  area?: number;
  towards?: string;
  layoutImg?: string;
  remark?: string;
}

export interface Cell extends Layout {
  id?: number;
  cellNo?: string;
  floor?: number;
  /** The listing that was entered for the room. */
  house?: { houseId: number; status?: string };
}

export interface CellFacts extends Cell, Block, Unit {
  section?: string;
  totalFloor?: number;
}

export interface Zone {
  zoneName?: string;
  district?: string;
}

/** A listing as its estate's page shows it. */
export interface SectionHouse {
  houseId: number;
  bizType?: string;
  houseImg?: string;
  img?: string | boolean;
  portalTitle?: string;
  price?: number;
  priceUnit?: string;
  unitPrice?: number;
  room?: number;
  hall?: number;
  area?: number;
  towards?: string;
  section?: string;
  isNew?: boolean;
  keyStatus?: string;
  period?: string;
  uniq?: string;
  trustType?: string;
  sellPoint?: string | string[];
}

export interface School {
  schoolId: number;
  name?: string;
  /** One of `schoolStages`. */
  type?: string;
  district?: string;
  address?: string;
  sectionCount?: number;
}

export const schoolStages = ['幼儿园', '小学', '中学'];

export const districtNameOf = ({ district, zone }: Section) => [district, zone].filter(Boolean).join('-');

export const isLocked = (section?: Section) => String(section?.blockRule) === '1';
