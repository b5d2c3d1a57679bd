import { table } from '../../frame/table';
import { custs } from './custs';

/** Customers who were moved to a broker together. The broker's message opens their list. */
interface CustTransfer {
  contentId: number;
  corpId: number;
  custIds: number[];
}

export const custTransfers = table<CustTransfer>('contentId', () => [
  {
    contentId: 1,
    corpId: 1,
    custIds: custs
      .find(({ status, serviceUserId }) => status === '有效' && serviceUserId === 3)
      .map(({ custId }) => custId)
      .slice(0, 14),
  },
]);
