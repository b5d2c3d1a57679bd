import type { Cell } from '@/services/estate/records';

/** Rooms by floor, the highest first. Floors that are not a whole number from 0 up come before all others. */
export function floorsOf(cells: Cell[]) {
  const floors: Record<string, Cell[]> = Object.create(null);
  for (const cell of cells) (floors[cell.floor ?? '-'] ??= []).push(cell);
  return Object.entries(floors).reverse();
}
