import { daysAgo } from '../../frame/dates';
import { table } from '../../frame/table';

/** A listing that nobody may change until a date, for example while its sale is being completed. */
interface Protection {
  houseId: number;
  until: string;
}

/** The README names these listings. */
export const protectedIds = [188, 199];

export const protections = table<Protection>('houseId', () =>
  protectedIds.map((houseId) => ({ houseId, until: daysAgo(-5).slice(0, 10) })),
);
