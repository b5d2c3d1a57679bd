/*
 * Derives the two-level menu of approval types from the table of businesses. Apart from top, the
 * keys of typeMenu are areas, equal to the value of the entry that leads there.
 */
import { businesses } from '@/services/audit/businesses';
import { removeDuplicate } from '@/utils/emptiness';

interface TypeEntry {
  label: string;
  value: string;
  next?: boolean;
  /** The title of the menu after this type was chosen. */
  title: string;
  type: string;
  subType: string;
}

const all = Object.values(businesses);
const operationsOf = (area: string) => removeDuplicate(all.filter((business) => business.area === area).map(({ operation }) => operation));

const whole = (type: string, label = type): TypeEntry => ({ label, value: type, title: type, type, subType: '全部' });

/**
 * Filters like "全部", but the closed menu reads "类型".
 */
export const anyType = { ...whole('全部'), title: '类型' };

const areas = removeDuplicate(all.map(({ area }) => area));
/**
 * Only areas with at least two different operations get a level of their own; one with a single
 * operation is chosen as a whole.
 */
const parted = areas.filter((area) => operationsOf(area).length > 1);

const levelOf = (type: string): TypeEntry[] => [
  whole(type, '全部'),
  ...operationsOf(type).map((subType) => ({ label: subType, value: `${type}/${subType}`, title: subType, type, subType })),
];

export const typeMenu: Record<string, TypeEntry[]> = {
  top: [anyType, ...areas.map((area) => ({ ...whole(area), next: parted.includes(area) }))],
  ...Object.fromEntries(parted.map((area) => [area, levelOf(area)])),
};
