import { table } from '../../frame/table';
import { houses } from './houses';

/** Listings that were moved to a broker together. The broker's message opens their list. */
interface BatchTransfer {
  contentId: number;
  corpId: number;
  houseIds: number[];
}

export const batchTransfers = table<BatchTransfer>('contentId', () => {
  const moved = houses.find((house) => house.corpId === 1 && house.status === '有效').map((house) => house.houseId);
  return [
    { contentId: 1, corpId: 1, houseIds: moved.slice(0, 23) },
    { contentId: 2, corpId: 1, houseIds: moved.slice(23, 33) },
  ];
});
