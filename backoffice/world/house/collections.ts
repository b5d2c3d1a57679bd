/*
 * Keeps the favourites as one row per user and listing. The table itself does not enforce this
 * pairing here; collect does, so new favourites should go through it.
 */
import { now } from '../../frame/dates';
import { table } from '../../frame/table';
import { houses } from './houses';

/** A listing that a user has marked as a favourite. */
interface Collection {
  id: number;
  userId: number;
  houseId: number;
  createTime: string;
}

/** Every user starts with a few. */
export const collections = table<Collection>('id', () =>
  houses
    .all()
    .filter(({ houseId }) => houseId % 23 === 0)
    .map(({ houseId, hangTime }, index) => ({ id: index + 1, userId: (index % 5) + 1, houseId, createTime: hangTime })),
);

export const collectedBy = (userId: number) => new Set(collections.find((entry) => entry.userId === userId).map(({ houseId }) => houseId));

/**
 * Marking a favourite twice changes nothing and keeps the first createTime.
 */
export function collect(userId: number, houseId: number) {
  if (!collectedBy(userId).has(houseId)) collections.add({ userId, houseId, createTime: now() });
}

/**
 * Removal needs the row's own id, hence the search. Without a match nothing happens.
 */
export function uncollect(userId: number, houseId: number) {
  for (const { id } of collections.find((entry) => entry.userId === userId && entry.houseId === houseId)) collections.remove(id);
}
